/*
 * Steps a level's lesson forward. showTutorialDefend is the way in for each advance: it looks up
 * the step at tutorialIndex, runStep performs it, and tutorialIndex then already names the step
 * that follows. A pause step calls it again by itself after a second; otherwise the call comes
 * from outside, through the dialog's button or a drag, for instance. finish sets disableTutorial,
 * after which a further call only blanks the mascot and finishes again.
 */
#include "tutorial/game_tutorial.h"

#include "board/surroundings.h"
#include "data/texts.h"
#include "engine/canvas/button.h"
#include "engine/canvas/text.h"
#include "tutorial/lesson_script.h"

#include <fmt/format.h>

using namespace surroundings;
using namespace lessons;

namespace {

constexpr float raisedBy = 100;

/// The texts are written to the first cat, and are read to whichever came along.
std::string addressedTo(std::string text, const std::string& catName) {
    constexpr std::string_view firstCat = "Tobrin";
    // The search goes on behind the inserted name, so a name that contains the first cat's is not
    // replaced again without end.
    for (auto at = text.find(firstCat); at != std::string::npos; at = text.find(firstCat, at + catName.size()))
        text.replace(at, firstCat.size(), catName);
    return text;
}

} // namespace

void GameTutorial::onStart() {
    tutorialIndex = 1;
    allowAchievements = true;
    tutorialLevel = game().level;
    // The HUD starts after this.
    after(0, [this] { disablePowerUps(); });
    if (skipText) skipText->text = texts::game("tapSkip");
}

void GameTutorial::onLateUpdate() {
    // A cube that has left the tower comes back as another.
    std::erase_if(enlarged, [](const Block* cube) { return cube->open && !cube->winConditionInstance; });
    placeMarks();
}

void GameTutorial::disablePowerUps() {
    if (game().currentMap() != MapKind::Story) return;
    for (const BoosterFacts& facts : boosters::all())
        if (game().maxLevel < facts.tutorialLevel) hud().lockBooster(facts.booster);
}

bool GameTutorial::isFirstPlay() const {
    return game().level == game().maxLevel && game().currentMap() == MapKind::Story;
}

void GameTutorial::showTutorialDefend() {
    // The script is about tapping groups, which the older modes do not do.
    if (disableTutorial || !isFirstPlay() || game().typeGameplay != GameControll::gamplayType::Defend) {
        mascot().forceBlank();
        return finish();
    }
    mascot().forceIdle();
    disablePowerUps();
    if (const Step* step = stepOf(game().maxLevel, tutorialIndex)) {
        runStep(*step);
    } else {
        cleanTutorialDefend();
        finish();
    }
    if (!disableTutorial) theBoard().disableConditionLimbs();
    game().GA_tutorial(game().maxLevel, tutorialIndex);
    if (disableTutorial) mascot().playCheers();
}

void GameTutorial::runStep(const Step& step) {
    // The set-ups count their columns from the one facing the player, so the first step turns
    // column 0 to the front.
    if (step.number == 1) rig().faceColumn(0);
    if (step.does(StopHudHand)) stopHand();
    if (step.does(StopTowerHand) || step.does(Pause)) stopHand3d();
    // The order of these checks matters: clearing takes down the dialog, the mask and both hands,
    // so it has to come before whatever the same step masks, says or points at.
    if (step.does(Clean)) cleanTutorialDefend();
    if (step.does(Unmask)) unMasckTower();
    if (step.does(Mask)) masckTower();
    if (step.does(Say)) showTextOf(step);
    for (const BoosterFacts& facts : boosters::all())
        if (step.does(OfferBooster) && facts.tutorialLevel == game().level) {
            hud().forceThreePowerUps(facts.booster);
            pointToDown(hud().buttonOf(facts.booster).button->object());
        }
    if (step.does(PointAtMoves)) pointToLeft(*timeCounter);
    if (step.does(PointAtGoals)) pointToLeft(*conditions);
    if (step.does(ShowDrag)) markDragTower(0.1f);
    if (step.setUp > 0) tutorialDefend(step.setUp);
    // The routine waits a second first, so the index below is in place before it asks for the next
    // step.
    if (step.does(Pause)) run(pause, waitForTutorial(1));
    if (step.does(End)) finish();
    tutorialIndex = step.next;
}

Routine GameTutorial::waitForTutorial(float timeToWait) {
    co_await seconds(timeToWait);
    showTutorialDefend();
}

void GameTutorial::showTextOf(const Step& step) {
    std::string text = texts::tutorial(fmt::format("{}_{}", game().level, step.text));
    // The wand is named after the first cat.
    if (game().level != GameControll::tutorialWandOnLevel) text = addressedTo(text, game().getCurrentCatName());
    showDialogWindow(step.does(Ok), text, "", step.does(Centred), step.does(Raised) ? raisedBy : 0);
}

void GameTutorial::finish() {
    disableTutorial = true;
    theBoard().enableConditionLimbs();
}

// A drag counts only while the step due next is 3 on level 1 or 4 on level 3; any other drag
// leaves the lesson where it is.
void GameTutorial::disableTutorialDragDefend() {
    const int level = game().level;
    if ((level == 1 && tutorialIndex == 3) || (level == 3 && tutorialIndex == 4)) showTutorialDefend();
}

void GameTutorial::cleanTutorialDefend() {
    hideDialogWindow();
    unMasckTower();
    stopHand3d();
    stopHand();
}
