#pragma once

#include "engine/component.h"

class Animator;

/// A second mascot, which waits off the screen and flies in to shout through the megaphone or to cheer.
class TigerHudControl : public Component {
public:
    Ref<Animator> spineTiger;
    Ref<Object> hidePosition;
    Ref<Object> megaphonePosition;
    Ref<Object> winPosition;

    void playTigerMegaphone();
    void roarTiger();
    void playTigerCelebration();

private:
    void appear();
    void leave();
};
