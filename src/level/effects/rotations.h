#pragma once

/// Components that keep their object turning. Speeds are degrees a second.

#include "engine/object.h"

#include <vector>

/// About the world's vertical.
class Rotate : public Component {
    void onUpdate() override;
};

/// About its own up axis.
class RotateParticle : public Component {
public:
    float speed = 300;

private:
    void onUpdate() override;
};

/// A slowly turning decoration, shown only on the first level and every fifth.
class CrystalRotation : public RotateParticle {
public:
    CrystalRotation() { speed = 20; }

private:
    void onStart() override;
};

/// Turns rays behind something.
class RadialEffectBehaviour : public Component {
public:
    std::vector<Ref<Object>> backgroundParts;
    float rotationSpeed = 0;

private:
    void onUpdate() override;
};

/// Rocks gently from side to side.
class RotationPingPong : public Component {
public:
    /// The first swing is anticlockwise, and all are a little slower.
    bool initialDir = false;

    /// `speed` is the seconds of one swing.
    void rotatePP(bool dir, float speed);

private:
    void onStart() override { rotatePP(initialDir, initialDir ? 5 : 4); }
};

/// Rises to a height of 2 in three turns.
class HelixAnimation : public Component {
    void onStart() override;
};
