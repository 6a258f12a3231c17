#include "economy/video_cat.h"

#include "core/game_controll.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/life_show_get.h"
#include "economy/rewarded_video.h"
#include "economy/time_marks.h"
#include "engine/camera.h"
#include "engine/canvas/button.h"
#include "engine/object.h"
#include "engine/screen.h"
#include "engine/time.h"
#include "platform/clock.h"
#include "platform/connectivity.h"
#include "platform/preferences.h"
#include "storage/sql_query.h"

using platform::prefs;

namespace {

constexpr int firstCatLevel = 9;
constexpr int freeCoinUses = 10;
constexpr int freeCoinRestHours = 12;

} // namespace

void VideoCatControlller::onStart() {
    const std::optional<DateTime> mark = timeMarks::readPacked("VCatDate");
    if (!mark || *mark < platform::clock().now()) setNextCatVideo();

    GameControll& game = *GameControll::instance;
    if (prefs().getInt("VideoCatAvailable") != 1 || gameTime::now() < minutesToWait * game.videoCatCount * 60) return;
    if (SqlQuery::getMaxLevel() < firstCatLevel || !game.allowDataCollection || !platform::connectivity().reachable())
        return;
    ++game.videoCatCount;
    run(ShowCatVideo());
}

void VideoCatControlller::setNextCatVideo() const {
    timeMarks::storePacked("VCatDate", platform::clock().now().addHours(hoursToWait));
    prefs().setInt("VideoCatAvailable", 1);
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
    prefs().setInt("VideoCatAvailable", 0);
    Gift coins = gift::coins(coinsToGive);
    coins.icon = coins.boxIndex = 1;
    coins.desText = "x" + std::to_string(coinsToGive);
    GiftsManager::Instance->award({coins}, GiftsManager::Source::FlyingCat);
    object().setActive(false);
}

void CatFlight::onEnable() {
    flown = 0;
    onUpdate();
}

void CatFlight::onUpdate() {
    constexpr float distance = 5, heightShare = 0.2f;
    const Camera* camera = Camera::main();
    if (!camera) return;
    flown += gameTime::delta() / VideoCatControlller::flightTime;
    const float swing = std::sin(glm::pi<float>() * flown);
    const Vec2 view = screen::size();
    const Vec2 feet = view * Vec2(-0.25f + swing, 0.5f + 0.07f * std::sin(7 * flown));
    const Vec3 place = camera->toWorld(feet, distance);
    const float height = heightShare * std::min(view.x, view.y);
    object().setPosition(place).setScale(glm::distance(place, camera->toWorld(feet + Vec2(0, height), distance)));
}

void CheckTimeFreeCoins::click() {
    const int uses = prefs().getInt("clickFreeCoins") + 1;
    if (uses >= freeCoinUses) prefs().setString("timeFreeCoins", platform::clock().now().toString());
    prefs().setInt("clickFreeCoins", uses);
}

void CheckTimeFreeCoins::checkFreecoins() {
    if (prefs().getInt("clickFreeCoins") < freeCoinUses) return;
    const std::optional<DateTime> lastUse = DateTime::parse(prefs().getString("timeFreeCoins"));
    const bool rested = !lastUse || platform::clock().now() >= lastUse->addHours(freeCoinRestHours);
    setUsable(btnVideoCoins->get<Button>(), rested);
    if (rested) prefs().setInt("clickFreeCoins", 0);
}
