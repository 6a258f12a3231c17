// GameHuds: the pause window, the menu of switches, and the ways out of a level.

#include "core/global.h"
#include "economy/take_time.h"
#include "engine/canvas/toggle.h"
#include "level/hint.h"
#include "level/hud/common.h"
#include "level/hud_pieces.h"
#include "level/load_level.h"
#include "level/power_up_activation.h"
#include "level/set_conditions.h"
#include "platform/advertising.h"
#include "storage/save_format.h"
#include "ui/exit_script.h"

using namespace surroundings;

namespace {

/// From here on there are boosters to choose before a level.
constexpr int firstLevelWithReplayWindow = 7;
constexpr float goalsScaleInPause = 0.5f;

bool onEndlessLevel() {
    return game().level >= GameControll::endlessLevel;
}

} // namespace

void GameHuds::onBackKey() {
    const ExitScript& backKey = *game().exitScript;
    // Leaving on the way to a result would throw a win away.
    if (paused || !backKey.isEnabled() || isDecided(theBoard().phase())) return;
    // The key closes any other window first. The offer of extra moves wants an answer, and stays.
    // One that is already closing may be gone by the key's release, which would then ask about leaving the game.
    std::vector<Ref<WindowAnimation>> open = backKey.OpenWindows();
    std::erase_if(open, [](const Ref<WindowAnimation>& window) { return !window->isUp(); });
    if (open.empty() || &open.back()->object() == &moreMovesWindow->object()) openPause();
}

void GameHuds::openPause() {
    onCloseFloatMenu();
    if (!game().gameStarted) return;
    showBanner(true);
    paused = true;
    rig().fillPauseSummary();
    starRow->get<StarsCounterScript>().SetStars(game().stars);
    soundButton->setOnQuietly(game().gameSound);

    initialWindowConditions->setActive(false);
    Object& goals = initialContionManager->object();
    goals.setParent(initialConditionPosition.get(), Object::Keep::LocalPose);
    goals.setScale(goalsScaleInPause);
    pauseWindow->openWindow();
}

void GameHuds::closePause() {
    showBanner(false);
    pauseWindow->closeWindow();
    paused = false;
}

void GameHuds::closeOpenWindows() {
    if (paused) closePause();
    for (const Ref<WindowAnimation>& window : std::vector(game().exitScript->OpenWindows()))
        if (window->isUp()) window->HideWindow();
}

void GameHuds::onContinue() {
    if (waitingFB) return;
    // Under the pause the level may have stopped, and its offer be waiting.
    isDecided(theBoard().phase()) ? onHome() : closePause();
}

Routine GameHuds::waitingFBCoroutine() {
    constexpr int polls = 30;
    waitingFB = true;
    for (int poll = 0; poll < polls && !game().shareFlag; ++poll) co_await seconds(0.1f);
    waitingFB = false;
    onContinue();
}

void GameHuds::onHome() {
    if (theBoard().awaitsResult()) return;
    showBanner(false);
    if (onEndlessLevel() && !isDecided(theBoard().phase())) {
        run(exitFromEndlesCoroutine());
    } else {
        audio::play(sounds().closeWindow);
        rig().quitLevel();
    }
}

void GameHuds::onRepeat() {
    if (theBoard().awaitsResult()) return;
    const bool asks = TakeTime::lives() != 0 && game().maxLevel >= firstLevelWithReplayWindow && !onEndlessLevel();
    asks ? openReplayWindow() : onRepeatLevel();
}

void GameHuds::openReplayWindow() {
    refreshCoins();
    _replayWindowAnimation->ShowWindow();
    _setConditions->forceLevel();
    _setConditions->set();
    _setConditions->setStars(game().lastPlayStars);
    _powerUpActivation->checkActivations();
    _loadLevel->SetLevel();
}

void GameHuds::onRepeatLevel() {
    showBanner(false);
    audio::play(sounds().closeWindow);
    rig().onRepeat();
}

void GameHuds::onShare() {
    platform::advertising().hideBanner();
    game().ScreenShootShareProcess(0);
}

void GameHuds::onSkip() {
    rig().onSkip();
}

void GameHuds::showBanner(bool shown) {
    if (!shown)
        platform::advertising().hideBanner();
    else if (game().allowDataCollection && game().getPurchasesCount() == 0 &&
             game().maxLevel >= Global::MIN_LEVEL_FOR_BANNER)
        platform::advertising().showBanner();
}

void GameHuds::onSound() {
    rig().onSound(soundButton->isOn());
}

void GameHuds::onOpenFloatMenu() {
    floatMenu->ShowWindow();
}

void GameHuds::onCloseFloatMenu() {
    floatMenu->HideWindow();
}

void GameHuds::onSoundFloatMenu() {
    rig().onSound(!game().gameSound);
    onCloseFloatMenu();
}

void GameHuds::onMusicFloatMenu() {
    const bool wasOff = saved::musicOff.get() == 1;
    wasOff ? game().enableMusic() : game().disableMusic();
    xMusic->setActive(!wasOff);
    onCloseFloatMenu();
}
