#include "tutorial/game_tutorial.h"

#include "board/surroundings.h"

using namespace surroundings;

void GameTutorial::onStart() {
    tutorialIndex = 1;
    allowAchievements = true;
    tutorialLevel = game().level;
    after(0.1f, [this] { disablePowerUps(); });
}

void GameTutorial::disablePowerUps() {
    if (game().currentMap() != MapKind::Story) return;
    for (const BoosterFacts& facts : boosters::all())
        if (game().maxLevel < facts.tutorialLevel) hud().lockBooster(facts.booster);
}

void GameTutorial::masckTower() {
    // LATER(tutorial): the tower's own mask, in place of the HUD's backdrop; the same in unMasckTower
    hud().alphaBackground->setActive(true);
    rig().doFreezeCamera();
}

void GameTutorial::unMasckTower() {
    hud().alphaBackground->setActive(false);
    rig().doReleaseCamera();
}

void GameTutorial::showTutorialDefend() {
    // LATER(tutorial): the start condition and the step script; a level without a lesson ends here
    disableTutorial = true;
}
