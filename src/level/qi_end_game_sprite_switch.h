#pragma once

#include "engine/component.h"
#include "engine/draw/picture.h"

#include <string>
#include <vector>

class Animator;

/// The mascot in the window of a lost level. Its pose, and the prop in its paw, show what went wrong.
class QiEndGameSpriteSwitch : public Component {
public:
    enum Prop { PoolBall = 1, Handkerchief, Bomb, WhiteFlag };

    Ref<Animator> skeletonAnimation;
    /// Indexed by `Prop`.
    std::vector<Picture> props;
    Ref<Object> balloons;
    Ref<Object> voodie;
    /// The lose key that `TestSwitchSprites` shows.
    std::string test;

    /// `condition` is the key of the lose counter that ran out.
    void SwitchSprites(std::string_view condition);
    void TestSwitchSprites() { SwitchSprites(test); }

private:
    void onEnable() override { SwitchSprites(""); }
};
