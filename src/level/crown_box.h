#pragma once

/// The top of the tower: its music, its finish line for the climbers, and its fireworks.

#include "engine/audio.h"
#include "engine/component.h"
#include "engine/template.h"

#include <vector>

class Renderer;

/// Plays the level's music from the `AudioSource` on its object, tells a climber that enters its trigger that it has
/// reached the top, and marks the end of the level, once, with fireworks or with the losing tune.
class WinBox : public Component {
public:
    std::vector<Ref<Object>> winSpawnPoints;
    Template winFireWorkPrefab;
    Sound winFireworkSound;
    Sound loseSound;

    /// From the start of the current tune, unless music is switched off.
    void playMusic();
    void winSecuence();
    /// Stops the music.
    void winWindowSecuence();
    void looseSecuence();

private:
    void onCreate() override;
    void onStart() override;
    void onTriggerEnter(Collider& other) override;

    Routine musicCoroutine();
    Routine fireworks();

    Ref<AudioSource> music;
    bool executeOnce = false;
};

/// On the board's `crownInstance`.
class CrownControll : public Component {
public:
    /// Carries the `WinBox`.
    Ref<Object> winBox;
    /// At the camera's height for the view of a win.
    Ref<Object> winCameraPosition;

    /// The crown box of the level that is being played.
    static WinBox& box();

    void disableWinBox();
};

/// A box of nine rockets, which burst in four volleys; then it removes itself.
class CajaFuegos : public Component {
public:
    Ref<Object> CoheteR1, CoheteR2, CoheteR3;
    Ref<Object> CoheteM1, CoheteM2, CoheteM3;
    Ref<Object> CoheteL1, CoheteL2, CoheteL3;
    Template Explosion;
    /// From 0 to 5; any other leaves `coheteColor` untinted.
    int newColor = 0;
    std::vector<Ref<Renderer>> coheteColor;

private:
    void onStart() override;
    Routine burst();
};
