#pragma once

#include "engine/animation/animator.h"

/// The mascot's entrance on the intro and loading screens: it jumps in, then idles.
class QiIntroAnimationSequence : public Component {
public:
    Ref<Animator> spineTiger;

private:
    void onStart() override {
        spineTiger->set(0, "Inicio_jump", false);
        spineTiger->queue(0, "Inicio_idel", true, 0.66f);
    }
};
