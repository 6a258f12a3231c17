/*
 * Decides whether a level may start, and starts it from the level window or the endless window.
 * Both ways ignore a repeated press, ask the foreground for admission and offer lives to a player
 * who has none. Only then do they mark themselves as starting, disarm lapsed boosters and load. A
 * video press runs its advertisement first and then goes through the plain click, so the same
 * checks apply to it.
 */
#include "level/load_level.h"

#include "core/game_controll.h"
#include "economy/life_show_get.h"
#include "economy/take_time.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "level/power_up_activation.h"
#include "level/set_conditions.h"
#include "map/screen_shape.h"
#include "online/account/login_displays.h"
#include "online/internet_class.h"
#include "platform/advertising.h"
#include "platform/connectivity.h"
#include "storage/level_template.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"
#include "ui/change_order.h"
#include "ui/foreground.h"
#include "ui/side_menus.h"
#include "ui/window_animation.h"

namespace {

bool hasALife() {
    return TakeTime::isUnlimited() || TakeTime::lives() > 0;
}

void offerLives() {
    if (auto* window = scenes::findComponent<LifeShowGet>(scenes::Among::All)) {
        window->ShowWindow();
        window->activeVideoAd();
    }
}

} // namespace

bool canOfferVideo() {
    // The instance comes first because the next test reads through it.
    return GameControll::instance && GameControll::instance->allowDataCollection &&
           platform::connectivity().reachable() && InternetClass::hasConnection() &&
           platform::advertising().rewardedVideoReady();
}

std::optional<PreLevelBooster> boosterForVideo(int lives) {
    if (lives == 2) return PreLevelBooster::FiveMoves;
    if (lives == 3) return PreLevelBooster::ArrowsAndBombs;
    return std::nullopt;
}

// A click outside a running level checks and loads this number, so the title has to be read before
// the press.
void LoadLevel::SetLevel() {
    numberLvl = levelOfTitle(txtLvl->text);
}

void LoadLevel::click() {
    if (starting || !foreground::admitsLevel()) return;
    StackSQL::YesAvailable("LevelWindow");
    GameControll& game = *GameControll::instance;
    const MapKind map = game.currentMap();
    // With a camera controller present the press repeats the current level, and the checks on
    // reach and level file are skipped.
    const bool replay = static_cast<bool>(game.cameraControll);
    // One level past the highest is open: with a maximum of 7, level 8 passes and level 9 does
    // not.
    const bool inReach = numberLvl <= SqlQuery::getMaxLevel(map) + 1;
    if (!replay && !(inReach && levelFiles::exists(levelFiles::nameOf(map, numberLvl)))) return;
    if (!hasALife()) return offerLives();

    // Nothing here resets the flag, so it is set only after the last check that can refuse.
    starting = true;
    preLevel::disarmLapsed();
    if (replay)
        game.cameraControll->gameHuds->onRepeatLevel();
    else
        game.loadLevelAsync(numberLvl, "Defend");
}

void LoadLevel::clickByVideo() {
    if (starting || watching) return;
    // Without a video the press still starts the level, only without the gift.
    if (!canOfferVideo()) return click();

    watching = true;
    GameControll::pauseAudioOnVideo();
    // The button may be gone when the video ends, hence the checked reference. The audio is
    // restored before that check, so that it returns in either case.
    platform::advertising().showRewardedVideo([self = Ref(this)](platform::AdResult result) {
        GameControll::restoreAudioAfterVideo();
        if (!self) return;
        self->watching = false;
        if (result == platform::AdResult::Failed) return self->click();
        // This video stands in the way of playing, so closing it early earns the booster too.
        GameControll::instance->afView("PLAYBOOSTERBYVIDEO", true);
        self->clickByVideoSuccess();
    });
}

void LoadLevel::clickByVideoSuccess() {
    // A life may have grown back since the button was shown.
    if (const auto gift = conditions->videoGift) {
        // The gift is added to the stock and armed before the click, which may begin loading at
        // once.
        preLevel::factsOf(*gift).stockKey().set(preLevel::stock(*gift) + 1);
        preLevel::setArmed(*gift, true);
    }
    click();
}

void LoadEndlessMode::clickEndless() {
    if (starting || !foreground::admitsLevel()) return;
    // Stored before the check for lives, so a press that only leads to the store counts as a try
    // too.
    saved::endlessTried.set(1);
    if (!hasALife()) {
        offerLives();
        if (auto* send = scenes::findComponent<BtnSocialActivation>()) send->checkConnection();
        tabMenu->openWindowStoreLifes();
        tabBtn->clickOpenTab2();
        return;
    }
    starting = true;
    preLevel::disarmLapsed();
    GameControll::instance->loadEndlessMode();
}

void LoadEndlessMode::closeWindow() {
    window->HideWindow();
    saved::endlessTried.set(1);
}

void ShowEndless::showEndless() {
    boosters->loadItems();
    // The scale has to be set before the window is shown, and the window needs at least one
    // animated section.
    windowEndless->animatedSections.front().overrideTargetScale = screenShape::isTall() ? eLDlScale : normalScale;
    windowEndless->ShowWindow();
}

void PlayGame::beatCoroutine() {
    tween::punchScale(object(), {0.06f, 0.06f, 0}, 1, 1).delay(1).loops(Tween::forever);
}

// The beat loops forever, so it must be killed here, or the next enabling would add a second one.
void PlayGame::onDisable() {
    tween::kill(object());
}
