#pragma once

#include "engine/curve.h"
#include "engine/object.h"

/// The life of what a prisoner's cage or a pool-8 item holds. It blinks, now and then shakes and cries, and is squashed
/// while its cube falls and when it lands. Its object's name says which animal's cry it has.
class JumpAndPuff : public Component {
public:
    /// A change of width and height over time.
    struct Squash {
        Curve curve;
        Vec2 multiplier{0};
        float duration = 1;
    };

    Squash fall;
    Squash endFall;

    /// Jumps there, shrinks and vanishes in a puff.
    void jumpAndPuff(Vec3 position);
    /// Slips away where it sits.
    void jumpAndPuff();
    /// Moves it under a new object that stands where `parent` does, so that it outlasts its item.
    void InstantiateReleaseParent(const Object& parent);

private:
    void onStart() override;
    void OnStartFall();
    void OnEndFall();
    void ChangeState(Routine next);
    void vfxPrisoner() const;
    void destroyObject();

    Routine blinkCoroutine();
    Routine shakeCoroutine(float firstDelay);
    Routine PlayAnimation(const Squash* squash, bool loop);
};

/// A freed animal somersaults into a portal, which closes behind it. The portal and the animal share a holder.
class PortalRescue : public Component {
public:
    Ref<Object> portal;

    void ExecuteRescue() { ExecuteSlip(0); }
    /// The higher the row, the less it turns.
    void ExecuteSlip(int row);
};
