/*
 * Animates a caged animal and its escape. `JumpAndPuff` runs blinking on its own, and beside it
 * one routine under the `state` key: shaking, the falling squash or the landing squash. The item's
 * falling signals switch between them, and landing leads back to shaking. An escape stops that
 * routine before it moves or destroys the object. `PortalRescue` instead plays a timed chain of
 * tweens on the holder, the portal and the animal.
 */
#include "board/obstacles/caged_animals.h"

#include "board/obstacles/item_models.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "engine/animation/animator.h"
#include "engine/draw/renderer.h"
#include "engine/time.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;

namespace {

constexpr std::string_view state = "state";
constexpr float timeBetweenShakes = 10;
/// In the order of their cries.
constexpr std::string_view animals[] = {"Bee", "Bear", "Fox", "Rabit", "Bird"};

} // namespace

void JumpAndPuff::onStart() {
    // One that is freed in the step in which it first appears has no item any more.
    WinCondition* item = object().findAbove<WinCondition>();
    if (!item) return;
    item->OnStartFalling.connect(*this, [this] { OnStartFall(); });
    item->OnEndFalling.connect(*this, [this] { OnEndFall(); });
    if (object().find<Animator>()) run(blinkCoroutine());
    // The random first delay keeps animals that appear together from shaking in step.
    ChangeState(shakeCoroutine(static_cast<float>(platform::decorRandom().integer(10, 16))));
}

void JumpAndPuff::ChangeState(Routine next) {
    // Stopping the old routine first leaves a single one writing the scale.
    stop(state);
    run(state, std::move(next));
}

void JumpAndPuff::OnStartFall() {
    // A tween still running would work against the squash, and one cut short could leave an odd
    // scale behind.
    tween::kill(object());
    object().setScale(1);
    ChangeState(PlayAnimation(&fall, true));
}

void JumpAndPuff::OnEndFall() {
    ChangeState(PlayAnimation(&endFall, false));
}

Routine JumpAndPuff::blinkCoroutine() {
    for (;;) {
        co_await seconds(platform::decorRandom().real(3, 8));
        object().get<Animator>().trigger("Blink");
    }
}

Routine JumpAndPuff::shakeCoroutine(float firstDelay) {
    co_await seconds(firstDelay);
    for (;;) {
        rattle(object(), {30, 0, 0});
        vfxPrisoner();
        co_await seconds(timeBetweenShakes);
        rattle(object(), {0, 30, 0});
        co_await seconds(timeBetweenShakes);
    }
}

Routine JumpAndPuff::PlayAnimation(const Squash* squash, bool loop) {
    // A looped squash goes on until `ChangeState` stops it. An unlooped one ends with the frame in
    // which `t` reaches 1, and that frame may read the curve slightly beyond 1.
    for (float t = 0; loop || t < 1;) {
        t += gameTime::delta() / squash->duration;
        // A multiplier of 0.2 and a curve value of 0.5 give a scale of 1.1; a multiplier of 0
        // leaves that side at 1.
        object().setScale(Vec3(1.f + squash->multiplier * squash->curve(loop ? wrap(t, 1.f) : t), 1));
        co_await nextFrame();
    }
    // After landing the animal shakes at once, with no first delay, and goes on under the same
    // key.
    co_await shakeCoroutine(0);
}

void JumpAndPuff::vfxPrisoner() const {
    const auto* animal = std::ranges::find(animals, object().name);
    // The position in `animals` picks the sound, so both lists must keep the same order. Any other
    // name stays silent.
    if (animal != std::end(animals)) audio::play(sounds().prisonersIdle[animal - animals], 0.5f);
}

void JumpAndPuff::jumpAndPuff(Vec3 position) {
    constexpr float time = 0.75f;
    // A squash still running would overwrite the scale that the tween below shrinks.
    stop(state);
    tween::moveWorld(object(), position, time);
    tween::scale(object(), 0.15f, time).onComplete([this] { destroyObject(); });
}

void JumpAndPuff::jumpAndPuff() {
    stop(state);
    object().get<Animator>().trigger("Escape");
    // The delay leaves the escape animation time to play.
    object().destroy(2.5f);
}

void JumpAndPuff::InstantiateReleaseParent(const Object& parent) {
    const Template holder{"ReleaseParent", [](Object&) {}};
    object().setParent(&instantiate(holder, parent.worldPosition(), parent.worldRotation()));
}

void JumpAndPuff::destroyObject() {
    sounds().destroyBlockSound();
    instantiate(vfx().particleOnDestroyBlock, object().worldPosition());
    object().destroy();
}

void PortalRescue::ExecuteSlip(int row) {
    constexpr float stepOut = 0.25f;
    constexpr float flip = 0.5f;
    Object& holder = *object().parent();
    portal->setActive(true);
    // The portal spins for 0.75 seconds, through both the step out and the flip.
    tween::turnBy(*portal, {0, 0, -540}, stepOut + flip).ease(Ease::Linear);
    tween::moveWorld(holder, holder.toWorld({0, 0.05f, -0.2f}), stepOut);
    tween::scale(holder, 1.5f, stepOut).ease(Ease::OutBack);
    // Row 0 turns the animal by 180 degrees and row 3 by 45. `row` must not be negative, as -1
    // would divide by zero.
    tween::turnBy(object(), {180.f / static_cast<float>(row + 1), 0, 0}, flip).delay(stepOut).ease(Ease::InCubic);
    // The portal and the animal sit under the holder, so they shrink with it and go when it is
    // destroyed.
    tween::scale(holder, 0.f, flip).delay(stepOut).ease(Ease::InBack).onComplete([&holder] { holder.destroy(); });
}
