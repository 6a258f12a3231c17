#pragma once

#include "engine/component.h"
#include "engine/curve.h"
#include "engine/template.h"

#include <string>
#include <vector>

class Animator;

/// A reward that flies to a place on the screen, makes it pulse and is gone. Its animator leads: the trigger "Travel"
/// brings a state that calls `TravelToTarget`, and the flight ends in the trigger "Finish", whose state starts the
/// arrival. A pickup is reused: hiding it puts it back to rest.
class CurveAnimation : public Component {
public:
    /// The destination. Set it before the pickup is activated, or it will not pulse.
    Ref<Object> finalPosGO;
    /// Over the flight: the share of the way, and the size.
    Curve timeCurve{{0, 0}, {0.45f, 0.22f}, {1, 1}};
    Curve scaleCurve{{0, 1}, {1, 0.35f}};
    Curve finalDestinationScalecurve{{0, 0}, {0.25f, 0.6f}, {1, 0}};
    float travelDuration = 1.5f;
    float finalDestinationScaleDuration = 0.6f;
    /// Made at the destination on arrival.
    std::vector<Template> particlePrefabs;
    /// It ends hidden rather than destroyed.
    bool disableInstead = false;
    /// The caption, which has an animator of its own.
    Ref<Object> titleGO;
    /// It rests where it stood in its first step, at that size, rather than in the middle of its parent.
    bool overrideScale = false;

    /// A skipped pickup does everything at double speed.
    void IsSkipped(bool skipped);
    /// True until a star has arrived.
    bool IsPlaying() const { return isPlaying; }
    void IsPlaying(bool playing) { isPlaying = playing; }

    void AddText(const std::string& desText);
    /// Makes room under the caption.
    void RaiseText();

    void TriggerTravel();
    virtual void TravelToTarget();
    /// The arrival.
    virtual Routine GetAnimationCoRoutine(Vec3 targetPos, bool destroySystem);
    /// Starts the arrival at the destination, after which the pickup ends.
    virtual void GetPowerUpAnimation();
    void DestroySystem();
    void StopPSystem();

protected:
    void onCreate() override;
    void onStart() override;
    void onEnable() override;
    void onDisable() override;

    virtual void PlaySFX() {}
    /// Plays the level's star clip; false in a scene without a clip bank.
    static bool playStarClip();

    Ref<Animator> animator;
    /// Within the parent, so that it holds when the window is resized.
    Vec3 startPos{0};

private:
    Routine TravelCoRoutine(Vec3 finalPos);

    float startScale = 1;
    float timeScale = 1;
    bool isPlaying = true;
    bool restKnown = false;
};

/// The pulse of a pickup's destination. A pickup adds it, and it removes itself when it has pulsed.
class VFXDestinationController : public Component {
public:
    void ScalePickup(float newTimeScale, float newDuration, Curve newScaleCurve);

private:
    void onCreate() override;
    Routine pulse(float timeScale, float duration, Curve scaleCurve);

    float currentScale = 1;
};
