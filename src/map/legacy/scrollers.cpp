/*
 * Scrolls an object up and down under the pointer. ScrollMap places it by its distance from the
 * press. InertialScroll works step by step: ScrollController refreshes the bounds, then handles
 * the wheel, a held drag or the glide after release, and hands any overshoot to a tween that
 * brings the object back.
 */
#include "map/legacy/scrollers.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/control.h"
#include "engine/input.h"
#include "engine/time.h"
#include "engine/tween.h"

#include <algorithm>

using FS::Handlers::InertialScroll;

void ScrollMap::onStart() {
    area->pressed.connect(*this, [this] {
        startMousePosY = input::pointer().y;
        startPosY = object().position().y;
    });
}

void ScrollMap::onUpdate() {
    if (!area->isHeld()) return;
    // Measured from the press, not from the last step, so no error adds up. Dividing by the scale
    // turns screen pixels into canvas units.
    const float dragged = (input::pointer().y - startMousePosY) / canvas::scale();
    object().setPosition(Vec2(object().position().x, startPosY + dragged));
}

void InertialScroll::setupBounds() {
    // The order matters, as each value builds on the one before: a view of 1920 and a content of
    // 5000 give an overflow of 3080. Values other than 0 are kept until Reset.
    if (viewHeight == 0) viewHeight = canvas::size().y;
    if (contentHeight == 0) contentHeight = viewHeight;
    if (contentOverflowY == 0) contentOverflowY = contentHeight - viewHeight;
    // Content shorter than the view would give a negative limit, and std::clamp in SpringToEdge
    // needs an upper bound of at least 0.
    contentOverflowY = std::max(0.f, contentOverflowY);
}

bool InertialScroll::ScrollController() {
    constexpr float wheelStep = 400;
    setupBounds();
    if (input::wheel() != 0) {
        // A running spring-back would otherwise keep moving the object against the player.
        tween::kill(object());
        shift(-input::wheel() * wheelStep);
        SpringToEdge();
        return true;
    }

    // The old and new state together tell a press, a drag, a release and a free glide apart.
    const bool wasTouching = std::exchange(touching, area->isHeld());
    if (touching && wasTouching) return follow(input::pointerDelta().y / canvas::scale());
    if (touching) {
        tween::kill(object());
        scrollVelocity = 0;
    } else if (wasTouching) {
        timeTouchPhaseEnded = gameTime::now();
        SpringToEdge();
    } else if (scrollVelocity != 0) {
        glide();
    }
    return touching;
}

void InertialScroll::shift(float distance) {
    object().setPosition(object().position() + Vec3(0, distance, 0));
}

bool InertialScroll::follow(float movement) {
    constexpr float smallestScroll = 3;
    if (movement == 0) return false;
    const float height = object().position().y;
    if (height < 0) shift(-height / SCROLL_RESISTANCE_COEFFICIENT);
    if (height > contentOverflowY) shift(-SCROLL_RESISTANCE_COEFFICIENT);
    shift(movement);
    scrollVelocity = blend(scrollVelocity, movement / gameTime::stepLength, 0.8f);
    // Smaller movements are applied too, but not reported as scrolling.
    return std::abs(movement) >= smallestScroll;
}

void InertialScroll::glide() {
    const float t = static_cast<float>(gameTime::now() - timeTouchPhaseEnded) / inertiaDuration;
    // scrollVelocity itself stays the same here, so the speed falls evenly: halfway through it is
    // half.
    shift(blend(scrollVelocity, 0.f, clamp01(t)) * gameTime::delta());
    if (t >= inertiaDuration) scrollVelocity = 0;
    SpringToEdge();
}

void InertialScroll::SpringToEdge() {
    const float height = object().position().y;
    const float target = std::clamp(height, 0.f, contentOverflowY);
    if (target == height) return;
    // With the velocity at 0 ScrollController no longer glides, which would work against the
    // tween.
    scrollVelocity = 0;
    tween::moveY(object(), target, elasticSpringBackTime).ease(Ease::OutCubic);
}
