#include "tutorial/game_tutorial.h"

#include "core/game_controll.h"

void GameTutorial::onStart() {
    tutorialIndex = 1;
    allowAchievements = true;
    tutorialLevel = GameControll::instance->level;
}

void GameTutorial::showTutorialDefend() {
    // LATER(tutorial): the start condition and the step script; a level without a lesson ends here
    disableTutorial = true;
}
