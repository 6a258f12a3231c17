/*
 * Shows the mesh of the target colour, switches between the single and the combined look, and
 * starts a beat every two seconds. A beat lasts one second, so it is over before the next begins.
 */
#include "board/block_power_up.h"

#include "engine/tween.h"

namespace {

constexpr float beatPeriod = 2;
constexpr float beatTime = 1;
constexpr int beatSwings = 5;

} // namespace

void blockPowerUp::setMeshByTarget() {
    for (int i = 0; i < std::ssize(meshByTarget); ++i) meshByTarget[i]->setActive(i == colorTarget);
}

void blockPowerUp::showCombo(bool on) {
    individualPart->setActive(!on);
    comboPart->setActive(on);
}

void blockPowerUp::onStart() {
    originalScale = object().scale().x;
    every(beatPeriod, [this] { beatPowerUp(); });
}

/// Arrows are squeezed along their length and bombs all round; the colour power-up twists.
void blockPowerUp::beatPowerUp() {
    if (powerUpType == 4) {
        tween::punchTurn(object(), {0, 30, 0}, beatTime, beatSwings);
        return;
    }
    // With a scale of 0.9 the strong squeeze is -0.3: kind 1 gets it in x, kind 2 in y and kind 3
    // in both.
    const float hard = -originalScale / 3;
    const float soft = -0.1f;
    const bool upright = powerUpType == 2;
    const bool round = powerUpType == 3;
    tween::punchScale(object(), {upright ? soft : hard, upright || round ? hard : soft, 0}, beatTime, beatSwings);
}
