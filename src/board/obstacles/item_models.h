#pragma once

/// Components that move the models of items. None of them changes the board.

#include "engine/object.h"
#include "engine/template.h"

#include <array>

/// The swing that restless things share.
void rattle(Object& model, Vec3 degrees);

/// A countdown bomb that is about to go off.
class ShakeBomb : public Component {
public:
    void shakeBomb();

private:
    bool startShake = false;
};

/// The jailed voodie tries its bars now and then.
class voodieJailBehaviour : public Component {
    void onStart() override;

    /// Which of its two clips comes next.
    bool sound = false;
};

/// Turns idly in ice and jelly, and races when they spread.
class Fan : public Component {
public:
    Ref<Object> wind;

    void speedUPFan(float topSpeed) { run(race(topSpeed)); }

private:
    void onUpdate() override;
    Routine race(float topSpeed);

    float angle = 0;
    float speedUp = 0;
};

/// The face of the manual laser, a dragon. By charge it sleeps, wakes, smokes, and breathes fire until it is dizzy.
class GargoyleController : public Component {
public:
    Ref<Object> eyesClosed, eyesOpen, smokeVFX, flameVFX;
    std::array<Ref<Object>, 2> eyesDizzy;

    void showState(int charge);

private:
    void onCreate() override { showState(0); }
};

/// Flashes a laser's beams.
class LaserController : public Component {
public:
    Ref<Object> startBeamVFX;
    std::vector<Ref<Object>> lasersVFX;

    void FireLaser() { run(flash()); }

private:
    Routine flash();
};

/// Throws icing from a cupcake to the cubes that it repaints.
class CupcakeController : public Component {
public:
    /// Where the blobs' curves bulge to.
    Ref<Object> bezierPoint;
    Template frostingPrefab;

    void CreateFrostingBlob(Object& destination, Color color);
};

/// One blob of icing, which splashes at the end of its curve.
class FrostingBlobController : public Component {
public:
    Ref<Object> splash;

    void setEffectColor(Color color);

private:
    void onStart() override;
    void PlayParticle();
};
