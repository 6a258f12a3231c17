/*
 * Animates the items' models with timers, tweens and routines. Most calls switch child objects or
 * start a motion and return at once, while the rest plays out over later frames. Icing passes
 * through two components: the cupcake creates a blob, colours it and sets its curve, and the blob
 * itself waits out the flight, splashes and disappears.
 */
#include "board/obstacles/item_models.h"

#include "board/surroundings.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/time.h"
#include "level/effects/movement.h"
#include "level/effects/particle_looks.h"
#include "platform/random.h"

using namespace surroundings;

void rattle(Object& model, Vec3 degrees) {
    tween::punchTurn(model, degrees, 1, 5);
}

// The flag lets the first call alone start the repeating timer; further calls change nothing.
void ShakeBomb::shakeBomb() {
    if (!std::exchange(startShake, true)) every(1, [this] { rattle(object(), {0, 0, 20}); });
}

void voodieJailBehaviour::onStart() {
    sound = platform::decorRandom().chance(0.75f);
    const auto pause = static_cast<float>(platform::decorRandom().integer(10, 20));
    const auto tryBars = [this] {
        rattle(object(), {0, 0, 15});
        // The exchange flips the flag on each try, so the two clips alternate. Three times in four
        // jailMove comes first.
        sounds().execSound(std::exchange(sound, !sound) ? sounds().jailMove : sounds().jailMove2);
    };
    every(pause + 10, tryBars, pause);
}

// The fan idles at 100 degrees a second, and whatever race has put into speedUp comes on top.
// Wrapping keeps the angle within one turn.
void Fan::onUpdate() {
    constexpr float idleSpeed = 100;
    angle = wrap(angle + gameTime::delta() * (speedUp + idleSpeed), 360.f);
    object().setRotation(aroundAxis(axis::forward, angle));
}

// Speed changes by 100 each 0.1 s, so a top speed of 1000 takes about a second to reach and
// another to lose. The clamp lets a top speed that is no multiple of 100 still end at exactly 0.
Routine Fan::race(float topSpeed) {
    constexpr float step = 100;
    wind->setActive(true);
    for (; speedUp < topSpeed; speedUp += step) co_await seconds(0.1f);
    for (; speedUp > 0; speedUp = std::max(speedUp - step, 0.f)) co_await seconds(0.1f);
    wind->setActive(false);
}

void GargoyleController::showState(int charge) {
    const bool dizzy = charge == 3;
    eyesClosed->setActive(charge == 0);
    eyesOpen->setActive(charge == 1 || charge == 2);
    smokeVFX->setActive(charge == 2);
    flameVFX->setActive(dizzy);
    float turn = -360;
    for (const Ref<Object>& eye : eyesDizzy) {
        eye->setActive(dizzy);
        // The spin loops forever, so the old one is stopped on each change of state; otherwise
        // spins would add up. The sign flips per eye, which makes the two turn opposite ways.
        tween::kill(*eye);
        if (dizzy) tween::turnBy(*eye, {0, 0, turn}, 0.7f).ease(Ease::Linear).loops(Tween::forever);
        turn = -turn;
    }
}

Routine LaserController::flash() {
    startBeamVFX->setActive(true);
    co_await seconds(0.1f);
    for (const Ref<Object>& beam : lasersVFX) beam->setActive(true);
    co_await seconds(0.3f);
    for (const Ref<Object>& beam : lasersVFX) beam->setActive(false);
    startBeamVFX->setActive(false);
}

void CupcakeController::CreateFrostingBlob(Object& destination, Color color) {
    Object& blob = instantiate(frostingPrefab, object().worldPosition(), object().worldRotation());
    blob.get<FrostingBlobController>().setEffectColor(color);
    // Naming the middle point twice fills both inner control points of the curve, which bends it
    // more strongly that way.
    blob.get<BezierCurvesBehaviour>().bezierPoints = {object(), bezierPoint, bezierPoint, destination};
}

void FrostingBlobController::setEffectColor(Color color) {
    object().findBelow<SpriteRenderer>()->color = color;
    object().get<MaterialPropertyChanger>().NewColor(color);
}

void FrostingBlobController::onStart() {
    after(object().get<BezierCurvesBehaviour>().bezierDuration, [this] { PlayParticle(); });
}

void FrostingBlobController::PlayParticle() {
    splash->setActive(true);
    tween::scale(object().findBelow<SpriteRenderer>()->object(), 0.f, 0.15f);
    // The sprite is gone after 0.15 s, but the object stays for 2 s so that the splash can be
    // seen.
    object().destroy(2);
}
