#pragma once

#include "engine/component.h"

class Animator;
class SpriteRenderer;

/// A banner that swings in and out. Its picture is one cell of a sheet of eight columns and two rows. Its object
/// carries the `Animator`, with the triggers "SendIn" and "SendOut".
class MapSignController : public Component {
public:
    Ref<SpriteRenderer> baner;

    void PlayIn(int level);
    void PlayIn() { PlayIn(currentLevel); }
    void PlayOut();
    void SetBaner(int level);
    /// Lets the next `PlayIn` play.
    void checkInAnim() { canPlayIn = true; }

private:
    void onCreate() override;
    void onStart() override;

    Ref<Animator> animator;
    int currentLevel = 0;
    bool canPlayIn = true;
};
