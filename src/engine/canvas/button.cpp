/*
 * Turns the times of press and release into a squash amount, which is scaled into the inherited
 * distortion and so leaves the object's own transform alone.
 */
#include "engine/canvas/button.h"

#include "engine/curve.h"
#include "engine/object.h"
#include "engine/time.h"

#include <glm/gtc/matrix_transform.hpp>

namespace {

constexpr Vec2 squashedBy{0.05f, 0.1f};
constexpr float pressSeconds = 0.06f;
constexpr float springSeconds = 0.45f;

float since(double moment) {
    return static_cast<float>(gameTime::realNow() - moment);
}

} // namespace

void Button::onPress(Vec2) {
    pressedAt = gameTime::realNow();
}

void Button::onRelease() {
    releasedAt = gameTime::realNow();
}

void Button::onClick() {
    if (sound) audio::play(sound);
}

float Button::squash() const {
    if (isHeld()) return clamp01(since(pressedAt) / pressSeconds);
    const float progress = since(releasedAt) / springSeconds;
    return progress >= 1 ? 0 : 1 - applyEase(Ease::OutElastic, progress);
}

void Button::affect(CanvasState& state) const {
    if (!interactable && greysWhenOff) state.grey = 1;
    const float amount = squashes ? squash() : 0;
    if (amount == 0) return;
    const Vec3 middle(object().worldMatrix() * Vec4(widget().placedRect().center(), 0, 1));
    const Mat4 scaled = glm::scale(glm::translate(state.distortion, middle), Vec3(1.f - squashedBy * amount, 1));
    state.distortion = glm::translate(scaled, -middle);
}
