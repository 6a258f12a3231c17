#pragma once

#include "engine/object.h"
#include "engine/template.h"

/// The coin that a cube leaves in the path mode, for a character to walk into.
class Gem : public Component {
public:
    Template particleColect;
    /// Before the coin multiplier.
    int value = 1;

    /// Pays it out. The gem stays.
    void pickUpGem();

private:
    void onStart() override;
    void onTriggerEnter(Collider& other) override;
};

/// Spins a gem's picture.
class GemRotation : public Component {
    void onUpdate() override;
};
