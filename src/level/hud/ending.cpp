// GameHuds: from the end of play, through the celebration of a win, to the result window.

#include "core/global.h"
#include "economy/cat_celebration_gift.h"
#include "engine/canvas/toggle.h"
#include "level/crown_box.h"
#include "level/hint.h"
#include "level/hud/common.h"
#include "level/qi_end_game_sprite_switch.h"
#include "map/side_maps.h"

using namespace surroundings;

namespace {

// The show and the wait for the window run under separate names, so that `startWinShow` can stop
// both. A loss uses only the second.
constexpr std::string_view winShow = "winShow";
constexpr std::string_view resultWait = "resultWait";

TowerControll& board() {
    return *game().towerControll;
}

} // namespace

void GameHuds::doPellorPop() {
    run(doPellorPopCoroutine());
}

Routine GameHuds::doPellorPopCoroutine() {
    gameLogo->setActive(true);
    tween::scale(*gameLogo, game().extraLargeDevice ? 0.5f : 0.7f, 1).ease(Ease::OutBounce);
    audio::play(sounds().doPellorPop);
    co_await seconds(0.25f);
    audio::play(sounds().voicePellorPop);
    instantiate(vfx().doPellorPop, rig().slowIstance->worldPosition());
    // The logo starts to shrink 0.25 + 1.75 = 2 seconds after it began to grow, so it stands at
    // full size for about one second.
    co_await seconds(1.75f);
    tween::scale(*gameLogo, 0.f, 1).ease(Ease::InElastic);
}

void GameHuds::loadReward() {
    // Only the story's levels have a collectible each.
    if (game().currentMap() != MapKind::Story) return;
    initialConditionPosition->setActive(false);
    objectivesLabel->text = texts::game("yourReward");
    rewardReader->setActive(true);
}

void GameHuds::showTapToSkipEnding() {
    skipButton->object().setActive(true);
    tapToSkipTxt->text = texts::game("tapSkip");
}

void GameHuds::skipEnding() {
    // The first tap normally fails this test and only raises `skipEndingSecuenceFlag` below. A
    // later one gets in, and only once, since the celebration flag then bars the way.
    if (board().skipEndingSecuenceFlag && !board().skipEndingCelebrationFlag) {
        board().skipEndingCelebrationFlag = true;
        skipButton->interactable = false;
        // Before `onWin` there is no show to cut short: it will find the flag.
        if (celebrating) startWinShow();
    }
    board().skipEndingSecuenceFlag = true;
    tapToSkipTxt->text.clear();
}

void GameHuds::onWin() {
    celebrating = true;
    rig().bookStars();
    titleText->text = texts::game("victory");
    for (const Ref<Object>& each : {unpauseButon, repeatButon, exitButon, closeButon}) each->setActive(false);
    winOptions->setActive(true);
    mapOption->setActive(!onNewestLevel());
    fbOptions->setActive(!inPathMode() && game().allowDataCollection && onNewestLevel() &&
                         game().maxLevel >= Global::MIN_LEVEL_FOR_SHARE);
    if (inPathMode()) game().dataBase->reviewRequerimentsForNextLevel();
    // Overrides the choice of buttons above: with no next level open, the map takes the place of
    // Next, even on the newest level.
    if (inPathMode() && !game().dataBase->nextLevelAvalible) {
        winOptions->child("Next").setActive(false);
        mapOption->setActive(true);
        gameTutorial->tutorialExplainNoNPC();
    }
    startWinShow();
}

/// Replaces a show that is running, so that the result comes once.
void GameHuds::startWinShow() {
    stop(winShow);
    // The wait runs apart from the show, so stopping the show alone would leave an old six-second
    // wait to open the window a second time.
    stop(resultWait);
    run(winShow, divideTimeForWinSecuence());
}

Routine GameHuds::divideTimeForWinSecuence() {
    // A replay of an older level gets the brief show even if nobody taps.
    if (game().level < game().maxLevel) board().skipEndingCelebrationFlag = true;
    const bool brief = board().skipEndingCelebrationFlag;
    if (!brief || onNewestLevel()) gameTutorial->masckTower();
    // The window is timed to follow the show: a full one takes 3.75 + 1.25 = 5 seconds of the 6, a
    // brief one 1.25 of the 2.
    run(resultWait, waitForWindow(brief ? 2 : 6));
    if (!brief) {
        CrownControll::box().winSecuence();
        celebrationGift->catIn();
        tigerControl->playBlank();
        tigerControl->playWinSound();
        co_await seconds(3.75f);
    }
    // Needed in a brief show too, since a skip may have replaced a full one after the cat had come
    // in.
    celebrationGift->catOut();
    co_await seconds(1.25f);
    gameTutorial->unMasckTower();
}

void GameHuds::onLoose() {
    closeOpenWindows();
    if (inEndlessMode()) calcGoldCoins();
    game().calcStarsBonus();
    unpauseButon->setActive(false);
    closeButon->setActive(false);
    titleText->text = texts::game("defeat");
    run(resultWait, waitForWindow(0.5f));
}

// `condition` is only a view, so the delayed call takes its own copy of the text.
void GameHuds::showLossCause(std::string_view condition) {
    if (inEndlessMode()) return;
    spriteSwitch->object().setActive(true);
    // The figure takes its plain pose when it wakes, which is after the window has opened.
    after(0, [this, cause = std::string(condition)] { spriteSwitch->SwitchSprites(cause); });
}

// Wins and losses both end here, and `celebrating` tells them apart. The result reuses the pause
// window, so what differs from a plain pause is set around `openPause`.
Routine GameHuds::waitForWindow(float wait) {
    co_await seconds(wait);
    CrownControll::box().winWindowSecuence();
    skipButton->object().setActive(false);
    // Comes before the window opens, so that saving is under way before its buttons offer a way
    // out.
    rig().saveData();
    soundButton->object().setActive(false);
    messageText->object().setActive(true);
    openPause();
    for (const Ref<Object>& each : winDecorations) each->setActive(celebrating);
    board().verdictShown = true;
    run(triggerStars(0.5f));
}

Routine GameHuds::triggerStars(float delay) {
    testParent->setActive(false);
    starsBG->setActive(!inEndlessMode());
    resultPoints->text = texts::game("hScoreLabel") + " " + std::to_string(game().actualPoints);
    resultPoints->object().setActive(true);
    co_await seconds(delay);
    // A loss has none to show, and nothing to cheer.
    if (!celebrating) co_return;
    for (int star = 1; star <= std::ssize(starAnims); ++star) {
        if (game().stars >= star) {
            tween::scale(*starAnims[star - 1], 1.f, 1).ease(Ease::OutElastic);
            instantiate(starSparkles, starAnims[star - 1]->parent());
            sounds().playStarSound(star);
        }
        // The pause stands outside the test, so the rhythm does not depend on the stars won. With
        // two stars they appear at 0.5 and 0.9 seconds, and the closing sound still comes at 0.5 +
        // 3 × 0.4 = 1.7.
        co_await seconds(0.4f);
    }
    tigerControl->playStarSound(game().stars);
}

// Path mode goes straight on even from the newest level, while a box that is due on the event map
// leads to `onHome` even after an older one.
void GameHuds::onNext() {
    showBanner(false);
    // Stars won in one replay after another could carry the player past the event's first box.
    const bool boxWaits = game().currentMap() == MapKind::Event && PrograssSE::boxDue() != 0;
    (onNewestLevel() && !inPathMode()) || boxWaits ? onHome() : rig().onNext();
}
