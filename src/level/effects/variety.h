#pragma once

/// Components that keep scenery from looking the same every time.

#include "engine/object.h"

#include <string>
#include <vector>

class Animator;

/// Activates one of its objects each time that it becomes active. It deactivates none.
class ActiveRandomGameObject : public Component {
public:
    std::vector<Ref<Object>> gameObjectList;

private:
    void onEnable() override;
};

/// Picks idle 2 or 3 through the animator's number "AnimationIdle".
class RandomAnimState : public Component {
public:
    Ref<Animator> animator;

private:
    void onStart() override;
};

/// Shows an effect for a second, after pauses of a few.
class Pulsar : public Component {
public:
    Ref<Object> particleElectric;

private:
    void onStart() override { run(pulsarCoroutine()); }
    Routine pulsarCoroutine();
};

/// Leaves its object out of the levels that end in 1 to 5.
class DisableVFX : public Component {
    void onStart() override;
};

/// Dresses a bee for a world, through the `Animator` beside it.
class BeeController : public Component {
public:
    std::vector<std::string> skinNames;
    int currentSkin = 0;

    /// The index is clamped to the skins that there are.
    void SetSkin(int index);
    void SetSkin() { SetSkin(currentSkin); }
    int WorldIndex() const { return worldIndex; }

private:
    int worldIndex = 0;
};
