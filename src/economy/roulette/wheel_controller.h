#pragma once

#include "engine/audio.h"
#include "engine/component.h"
#include "engine/curve.h"

/// A window with a wheel: the sounds of a spin, on one player so that each cuts off the one before.
class SpinSounds : public Component {
public:
    Ref<AudioSource> m_audioSource;
    Sound m_audioStart, m_audioSpinning, m_audioDecelerate;

    void PlayAudioStart() { PlayClip(m_audioStart, false); }
    void PlayAudioSpin() { PlayClip(m_audioSpinning, true); }
    void PlayAudioStop() { PlayClip(m_audioDecelerate, false); }

protected:
    void onDisable() override;

private:
    void PlayClip(const Sound& clip, bool loop);
};

/// Whoever drives a `WheelController`.
class WheelOwner : public SpinSounds {
public:
    /// The wheel has come to rest.
    virtual void ActivateGift() = 0;
};

/// A wheel of eight slots that speeds up, spins until it is told a slot, and comes to rest on the middle of that one.
/// It knows nothing of prizes.
class WheelController : public Component {
public:
    static constexpr int slots = 8;
    static constexpr float slotWidth = 360.f / slots;

    Curve accelerationCurve, decelerationCurve;
    float startDuration = 1, stopDuration = 1;
    /// The steady spin covers `speed` degrees in `spinDuration` seconds.
    float speed = 80;
    float spinDuration = 1;
    /// The extra travel of a stop, in units of `speed`. It must come to whole turns.
    float turnsBeforeStop = 0;
    bool clockwise = false;
    /// Shown while it moves.
    Ref<Object> OuterEffect, InnerEfect;
    /// The first that is set is called back.
    Ref<WheelOwner> rouletteController, dailyController;

    void StartSpin();
    /// The same, for a button or an animation.
    void startsp() { StartSpin(); }
    void StopSpin(int prizeIdx);

    /// The turn of any wheel in the plane of the screen, from 0 up to 360 degrees.
    static float angleOf(const Object& wheel);

private:
    Routine spinUntilStopped();
    Routine StartSpinCorrutine();
    Routine IdleSpin();
    Routine StopSpinCorrutine();

    WheelOwner* driver() const;
    float direction() const { return clockwise ? -1 : 1; }
    void turnTo(float degrees);
    void showEffects(bool on);

    int prizeIndex = 0;
    bool spin = true;
};
