/*
 * Animates the lights and cages around a wheel. The lights controller runs endless routines that
 * switch its bulbs on and off, and starting one pattern stops the one before. A bulb keeps its own
 * colour index, so the controller never has to track colours. The cages turn in their own update
 * until the stop button sets their flag.
 */
#include "economy/roulette/decorations.h"

#include "engine/canvas/image.h"
#include "engine/object.h"
#include "engine/time.h"

namespace {

constexpr float swapTime = 0.5f;
constexpr float darkSpotTime = 0.07f;
/// Degrees a second, lost in every step.
constexpr float cageBraking = 0.3f;
constexpr float worldSpeed = 6;

} // namespace

std::vector<LightBehaviour*> LightsController::lights() const {
    return object().allBelow<LightBehaviour>();
}

void LightsController::onEnable() {
    for (LightBehaviour* light : lights()) light->ResetAll(0);
}

void LightsController::onStart() {
    if (startWithEffect) BlinkAlternate();
}

void LightsController::BlinkAlternate() {
    int place = 0;
    // This gives 0, 2, 0, 2 and so on, so neighbours start two colours apart and the sprites need
    // an index 2.
    for (LightBehaviour* light : lights()) light->ResetAll(place++ % 2 * 2);
    stopRoutines();
    run(InstantBlinkAlternate());
}

void LightsController::BlinkRow() {
    stopRoutines();
    run(InstantBlinkRow());
}

void LightsController::TurnLights(bool on) {
    for (LightBehaviour* light : lights()) light->object().setActive(on);
}

Routine LightsController::InstantBlinkAlternate() {
    // The phase is a member, so a pattern that is started again resumes it. While it is false, the
    // odd places are lit and the even ones go dark.
    for (;; alternate = !alternate) {
        int place = 0;
        for (LightBehaviour* light : lights()) light->InstantTurn((place++ % 2 == 0) == alternate);
        co_await seconds(swapTime);
    }
}

Routine LightsController::InstantBlinkRow() {
    const std::vector<LightBehaviour*> row = lights();
    // The check for an empty row also keeps the modulo from dividing by zero.
    for (std::size_t place = 0; !row.empty(); place = (place + 1) % row.size()) {
        row[place]->InstantTurn(false);
        co_await seconds(darkSpotTime);
        row[place]->InstantTurn(true);
    }
}

void LightBehaviour::ResetAll(int newColor) {
    colorPlace = newColor;
    auto& image = object().get<Image>();
    image.picture = lightscontroller->colorSprites.at(colorPlace);
    image.color.a = 0;
}

void LightBehaviour::InstantTurn(bool on) {
    if (on)
        object().get<Image>().color.a = 1;
    else
        ResetAll((colorPlace + 1) % static_cast<int>(lightscontroller->colorSprites.size()));
}

void RotationJail::onUpdate() {
    // From 100, at 0.3 a step, the cages turn for 333 more updates. The value goes on falling
    // below zero, and the next check keeps them from turning backwards.
    if (stopit) multiplier -= cageBraking;
    if (multiplier >= 0) object().rotate({0, 0, gameTime::delta() * multiplier});
}

Routine RotationJail::rotationJail() {
    for (int degrees = 0;; degrees = (degrees + 1) % 360) {
        object().rotate({0, 0, static_cast<float>(degrees)});
        co_await seconds(1);
    }
}

void StopRoulette::stopRoulette() {
    jaulas->get<RotationJail>().stop();
}

void nVideoRotatio::onUpdate() {
    if (rotationWorld)
        world->setWorldRotation(fromEuler({worldSpeed * gameTime::delta(), 0, 0}) * world->worldRotation());
}
