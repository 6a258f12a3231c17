#pragma once

#include "engine/component.h"
#include "engine/curve.h"

class Animator;
class Graphic;

/// The celebration of a new highest level: the cat jumps out of a portal and dances; when it has left, a gift box
/// grows in its place and opens in a flash. It is all show, and grants nothing. It plays once in a scene's life.
class CatCelebrationGift : public Component {
public:
    Ref<Animator> spineCat;
    Ref<Object> spinePortal;
    /// The whole box, the part of it that grows, and its open lid.
    Ref<Object> giftBox, boxPivot, boxTop;
    /// The lid that shows until the box opens.
    Ref<Object> closedLid;
    Curve boxAppear;
    Ref<Graphic> flash;

    void catIn() { run(catInCoroutine()); }
    /// Does nothing unless the cat has come in.
    void catOut() { run(catOutCoroutine()); }
    void forceRewardAnimation() { catIn(); }

private:
    static constexpr int currentCelebNumber = 20;

    Routine catInCoroutine();
    Routine catOutCoroutine();

    bool catInStart = false;
};
