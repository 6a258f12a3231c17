#pragma once

#include "engine/component.h"

/// The tutorial controller of a level scene. On a level's first play it walks the player through that level's lesson,
/// if it has one. The board calls for the next step after its intro and after every move.
class GameTutorial : public Component {
public:
    /// The current step. It is 0 before the controller has started, and the tower cannot be turned until then.
    int tutorialIndex = 0;
    int tutorialLevel = 0;
    /// No further steps in this level.
    bool disableTutorial = false;
    /// False once a lesson has arranged the board.
    bool allowAchievements = false;

    void showTutorialDefend();
    /// Locks the boosters whose lessons lie ahead on the story map.
    void disablePowerUps();
    /// Veils the tower, and keeps it from being turned.
    void masckTower();
    void unMasckTower();

private:
    void onStart() override;
};
