#pragma once

/// Components of effects that play once and remove themselves.

#include "engine/object.h"

#include <vector>

class DestroyWithDelay : public Component {
public:
    float delayToDestroy = 0;

private:
    void onStart() override { object().destroy(delayToDestroy); }
};

/// Lets an animation's event end its effect.
class DestroyOnComplete : public Component {
public:
    void DestroySystem(float delay = 0) { object().destroy(delay); }
};

/// The paw's effect lasts until just after its strike.
class airDrier : public DestroyWithDelay {
public:
    airDrier() { delayToDestroy = 2.33f; }
};

/// Swings a tool, and then removes the effect that it is part of.
class Shovel : public Component {
    void onStart() override;
};

/// A bomb that swells and vanishes.
class BombExplode : public Component {
    void onStart() override;
};

/// Throws pieces of cube out of a blast: first one, and then the rest, which shrink as they fly.
class tnt : public Component {
public:
    /// Inactive until they are thrown.
    std::vector<Ref<Object>> blocks;
    /// The way of each piece.
    std::vector<Ref<Object>> escapePoints;
    std::vector<Ref<Object>> escapePoints2;

private:
    void onStart() override;
    void expel(std::size_t piece);
};

/// Sets flags on the `Animator` beside it.
class ArrowBehaviour : public Component {
public:
    void SetBool(std::string_view key, bool value);
};
