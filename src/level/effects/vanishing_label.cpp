/*
 * One reusable label is placed where its whole flight fits on the screen, then rises, grows and
 * fades in three tweens of equal length.
 */
#include "level/effects/vanishing_label.h"

#include "engine/camera.h"
#include "engine/draw/world_text.h"
#include "engine/screen.h"
#include "engine/tween.h"

namespace {

constexpr float finalScale = 1.5f;
/// Of a letter's height.
constexpr float letterWidth = 0.7f;

/// The nearest point that has this much room to each side and above it, in world units, before the screen's edge.
Vec3 keptOnScreen(Vec3 point, Vec2 room) {
    const Camera& camera = *Camera::main();
    const Vec3 seen = camera.toScreen(point);
    // The world width of one pixel at the point's depth. At 0.01, a room of 0.5 units becomes 50
    // pixels.
    const float unitsPerPixel = glm::distance(camera.toWorld({0, 0}, seen.z), camera.toWorld({1, 0}, seen.z));
    // Capped at half the screen, so the lower bound of the clamp below cannot pass the upper one.
    const Vec2 margin = glm::min(room / unitsPerPixel, screen::size() / 2.f);
    return camera.toWorld(glm::clamp(Vec2(seen), Vec2(margin.x, 0), screen::size() - margin), seen.z);
}

} // namespace

void VanishingLabel::playVanishingLabel(Vec3 showPosition, int labelValue) {
    constexpr float time = 1;
    if (labelValue < 1) return;
    // An earlier flight must stop before position, scale and alpha are reset, or its tweens would
    // overwrite them.
    tween::killBelow(*textContainer);
    textLabel->text = "X " + std::to_string(labelValue);
    const float height = textLabel->style.size * finalScale;
    // Measured at the final scale: "X 12" has 4 characters, so a size of 1 gives a height of 1.5
    // and a width of 4.2.
    const float width = height * letterWidth * static_cast<float>(textLabel->text.size());
    object().setWorldPosition(keptOnScreen(showPosition, {width / 2, finalPos->position().y + height / 2}));
    textContainer->setWorldPosition(originPos->worldPosition()).setScale(1);
    textLabel->color.a = 1;

    tween::moveWorld(*textContainer, finalPos->worldPosition(), time).ease(Ease::Linear);
    tween::scale(*textContainer, finalScale, time).ease(Ease::Linear);
    tween::fade(*textLabel, 0, time).ease(Ease::InCubic);
}
