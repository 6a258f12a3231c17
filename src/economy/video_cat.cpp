/*
 * Flies a cat over the map that pays coins for a video, and limits the free coins. The controller
 * starts a flight if the saved flag, the play time, the level, the consent and the connection
 * allow it, and a watched video clears that flag until the next mark. `CatFlight` uses the
 * controller's `flightTime`, so its path ends about when the cat is switched off.
 */
#include "economy/video_cat.h"

#include "core/game_controll.h"
#include "economy/cooldown.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/life_show_get.h"
#include "economy/rewarded_video.h"
#include "engine/camera.h"
#include "engine/canvas/button.h"
#include "engine/object.h"
#include "engine/screen.h"
#include "engine/time.h"
#include "platform/connectivity.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"

namespace {

constexpr int firstCatLevel = 9;
constexpr int freeCoinUses = 10;

} // namespace

void VideoCatControlller::onStart() {
    // Renews the flag before the check below reads it.
    if (nextCat().isOver()) setNextCatVideo();

    GameControll& game = *GameControll::instance;
    // After two flights the third needs 5 * 2 * 60 = 600 seconds of play.
    if (saved::flyingCatAvailable.get() != 1 || gameTime::now() < minutesToWait * game.videoCatCount * 60) return;
    if (SqlQuery::getMaxLevel() < firstCatLevel || !game.allowDataCollection || !platform::connectivity().reachable())
        return;
    // Counts the flight as it starts, whether or not its video is watched.
    ++game.videoCatCount;
    run(ShowCatVideo());
}

Cooldown VideoCatControlller::nextCat() const {
    return {saved::flyingCatAgainAt, Cooldown::Noted::EndPacked, double(hoursToWait)};
}

void VideoCatControlller::setNextCatVideo() const {
    nextCat().begin();
    saved::flyingCatAvailable.set(1);
}

Routine VideoCatControlller::ShowCatVideo() {
    if (appearingSound) audio::play(appearingSound);
    catVideo->setActive(true);
    co_await seconds(flightTime);
    catVideo->setActive(false);
}

void VideoCatAd::ShowAd() {
    rewardedVideo::show(*this, noConnectionWin, [this] { sawVideoSucessfully(); });
}

void VideoCatAd::sawVideoSucessfully() {
    GameControll::instance->afView("INFLYINGADD", true);
    saved::flyingCatAvailable.set(0);
    Gift coins = gift::coins(coinsToGive);
    coins.icon = coins.boxIndex = 1;
    coins.desText = "x" + std::to_string(coinsToGive);
    GiftsManager::Instance->award({coins}, GiftsManager::Source::FlyingCat);
    object().setActive(false);
}

void CatFlight::onEnable() {
    flown = 0;
    // Places the cat at once, so that it does not show where its last flight ended.
    onUpdate();
}

void CatFlight::onUpdate() {
    constexpr float distance = 5, heightShare = 0.2f;
    const Camera* camera = Camera::main();
    if (!camera) return;
    flown += gameTime::delta() / VideoCatControlller::flightTime;
    // Goes from 0 to 1 and back to 0, which takes the cat from a quarter of the width outside the
    // view to three quarters across, and out again on the same side.
    const float swing = std::sin(glm::pi<float>() * flown);
    const Vec2 view = screen::size();
    const Vec2 feet = view * Vec2(-0.25f + swing, 0.5f + 0.07f * std::sin(7 * flown));
    const Vec3 place = camera->toWorld(feet, distance);
    const float height = heightShare * std::min(view.x, view.y);
    // The distance between two points a fifth of the shorter side apart on screen gives the scale
    // for an object one unit tall.
    object().setPosition(place).setScale(glm::distance(place, camera->toWorld(feet + Vec2(0, height), distance)));
}

void CheckTimeFreeCoins::click() {
    const int uses = saved::freeCoinsTaken.get() + 1;
    // The tenth use starts the rest.
    if (uses >= freeCoinUses) cooldowns::freeCoins.begin();
    saved::freeCoinsTaken.set(uses);
}

void CheckTimeFreeCoins::checkFreecoins() {
    if (saved::freeCoinsTaken.get() < freeCoinUses) return;
    const bool rested = cooldowns::freeCoins.isOver();
    setUsable(btnVideoCoins->get<Button>(), rested);
    // The count is cleared only after the rest; earlier, the next check would see fewer than ten
    // uses and leave at its first line.
    if (rested) saved::freeCoinsTaken.set(0);
}
