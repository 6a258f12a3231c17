#pragma once

/// Components that carry an object along a way.

#include "engine/curve.h"
#include "engine/object.h"

#include <array>
#include <vector>

class ParticleSystem;
class Renderer;
class SpriteRenderer;

/// One trip between two markers, or there and back.
class LerpAB : public Component {
public:
    Ref<Object> startPoint;
    Ref<Object> endPoint;
    Ref<Object> target;
    float duration = 1;
    /// Comes back mirrored; otherwise it jumps back.
    bool returnToStart = false;

private:
    void onStart() override;
    void Move(const Object& movePoint);
    void RestartPos();
};

/// Mirrors a picture so that it faces the way it moves along the world's z.
class FlipOnTurn : public Component {
    void onUpdate() override;

    float prevFrame = 1;
    bool isLeft = false;
};

/// A sprite that fades in, travels along markers, rests, fades out and begins again. Ranges are (least, most).
class ParticlePath : public Component {
public:
    std::vector<Ref<Object>> pathPoints;
    Vec2 startDelayRange{0};
    Vec2 systemDurationRange{6, 12};
    Vec2 endZRotationRange{0};
    float pathDuration = 6;
    float fadeDuration = 0.25f;
    Curve timeCurve{{0, 0}, {1, 1}};
    /// Added height, by the number of markers passed.
    Curve yPosCurve;
    Curve zRotationCurve;
    bool loop = false;

private:
    void onStart() override;
    Routine BaseCorrutine();
    void SpriteAnimations(float particleTime);

    float endZRotation = 0;
};

/// Flies along the cubic curve of four markers, turning as they are turned. It waits until the last one is set.
class BezierCurvesBehaviour : public Component {
public:
    std::array<Ref<Object>, 4> bezierPoints;
    float bezierDuration = 6;
    Curve timeCurve{{0, 0}, {1, 1}};
    bool loop = false;
    /// From one start to the next, counted in flights.
    float systemDuration = 6;
    /// A trail, cleared at each new start.
    Ref<ParticleSystem> particleSys;

private:
    void onUpdate() override;
    Vec3 GetPointOnBezierCurve(float u, Vec3 (Object::*of)() const) const;

    float particleTime = 0;
    bool currLoop = false;
};

/// Takes a sprite up a spiral, once each time that it becomes active.
class SpriteCircle : public Component {
public:
    /// From the spiral's axis to the sprite.
    Vec3 offset{0};
    float rotSpeed = 1;
    float yGrowSpeed = 1;
    /// Spirals a second.
    float timerMult = 1;
    /// Repeats without end.
    bool isTest = false;
    Ref<ParticleSystem> spiral;
    Ref<Object> particlePivot;

private:
    void onCreate() override;
    void onEnable() override;
    void onUpdate() override;
    void rest();

    Ref<SpriteRenderer> spriteRenderer;
    Vec3 originalPos{0};
    float timer = 0;
    bool isPlaying = true;
};
