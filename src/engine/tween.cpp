/*
 * Runs the tweens. `addTween` puts a state into a shared list, `phase::advanceTweens` moves each
 * one on by a step, and `Tween` handles reach the same state through a weak pointer. Ending a
 * tween only marks it; the entry is removed after the pass, so callbacks may start, kill or
 * complete tweens while the list is being walked.
 */
#include "engine/tween.h"

#include "engine/guard.h"
#include "engine/runtime/lifecycle.h"
#include "engine/runtime/phases.h"
#include "engine/runtime/tween_state.h"
#include "engine/time.h"

#include <algorithm>

namespace {

// In seconds. Summed steps can fall slightly short of a delay or an end, which would otherwise
// come a step late.
constexpr double tolerance = 1e-4;

std::vector<std::shared_ptr<TweenState>> running;

void show(TweenState& state, float linear) {
    // `begin` waits for the first value to be shown, which is how the start is read only after the
    // delay.
    if (!state.apply) state.apply = state.begin();
    const float eased = state.curve.empty() ? applyEase(state.ease, linear) : state.curve(linear);
    state.apply(state.backwards ? 1 - eased : eased);
}

void finish(TweenState& state) {
    // Marked first, so that a completion callback finds the tween ended and cannot finish it
    // again.
    state.ended = true;
    // An even number of yoyo ways ends back at the start: 2 loops rest at 0, 3 at 1.
    show(state, state.loopKind == Tween::Loop::Yoyo && state.loops % 2 == 0 ? 0 : 1);
    if (state.onComplete) state.onComplete();
}

void advance(TweenState& state) {
    state.elapsed += gameTime::delta();
    const double time = state.elapsed - state.delay;
    if (time + tolerance < 0) return;
    if (!std::exchange(state.started, true) && state.onStart) state.onStart();
    // `onStart` may have killed the tween or destroyed its target.
    if (!state.alive()) return;
    if (state.loops != Tween::forever && time + tolerance >= static_cast<double>(state.duration) * state.loops)
        return finish(state);

    // The tolerance can let a slightly negative time through, hence the lower bound. The least
    // duration avoids dividing by zero in an endless tween of no length.
    const double cycles = std::max(time, 0.0) / std::max(state.duration, 1e-4f);
    const auto cycle = static_cast<std::int64_t>(cycles);
    const auto within = static_cast<float>(cycles - static_cast<double>(cycle));
    // With a duration of 0.5 and a time of 0.6, `cycles` is 1.2: the second way, 0.2 into it. A
    // yoyo shows 0.8 there, a restart 0.2.
    show(state, state.loopKind == Tween::Loop::Yoyo && cycle % 2 == 1 ? 1 - within : within);
}

void cancel(TweenState& state) {
    // Progress 1 takes a punch or shake back. One that has shown nothing yet has no setter and
    // nothing to undo.
    if (state.alive() && state.returnsHome && state.apply) state.apply(1);
    state.ended = true;
}

// Does nothing to a tween that has ended, but still returns the handle, so a chain of calls works
// either way.
template <class Change>
Tween with(const std::weak_ptr<TweenState>& handle, Change change) {
    if (const auto state = handle.lock(); state && state->alive()) change(*state);
    return Tween(handle);
}

} // namespace

Tween Tween::ease(Ease shape) const {
    return with(state, [&](TweenState& it) { it.ease = shape; });
}

Tween Tween::ease(Curve shape) const {
    return with(state, [&](TweenState& it) { it.curve = std::move(shape); });
}

Tween Tween::delay(float duration) const {
    return with(state, [&](TweenState& it) { it.delay = duration; });
}

Tween Tween::loops(int count, Loop kind) const {
    return with(state, [&](TweenState& it) {
        // Any negative count means forever, and 0 is raised to 1.
        it.loops = count < 0 ? forever : std::max(count, 1);
        it.loopKind = kind;
    });
}

Tween Tween::from() const {
    return with(state, [](TweenState& it) {
        it.backwards = true;
        // Calls `begin` now instead of after the delay, so the target's present value is the one
        // it returns to.
        show(it, 0);
    });
}

Tween Tween::onStart(std::function<void()> call) const {
    return with(state, [&](TweenState& it) { it.onStart = std::move(call); });
}

Tween Tween::onComplete(std::function<void()> call) const {
    return with(state, [&](TweenState& it) { it.onComplete = std::move(call); });
}

Tween Tween::ownedBy(const Tracked& owner) const {
    return with(state, [&](TweenState& it) { it.owner = &owner; });
}

bool Tween::isRunning() const {
    const auto locked = state.lock();
    return locked && locked->alive();
}

void Tween::kill() const {
    with(state, cancel);
}

void Tween::complete() const {
    // Works during the delay too: `show` calls `begin` if need be. `onStart` is not called.
    with(state, finish);
}

std::shared_ptr<TweenState> addTween(const Tracked& target, float duration, std::function<tween::Apply()> begin) {
    auto state = std::make_shared<TweenState>();
    state->target = state->owner = &target;
    state->begin = std::move(begin);
    state->duration = std::max(duration, 0.f);
    // Lets `advanceTweens` pass over the tween for the rest of this step.
    state->madeInStep = gameTime::stepCount();
    return running.emplace_back(std::move(state));
}

Tween tween::start(const Tracked& target, float duration, std::function<Apply()> begin) {
    return Tween(addTween(target, duration, std::move(begin)));
}

Tween tween::after(const Tracked& target, float delay, std::function<void()> call) {
    // The delay serves as the duration of a tween that sets nothing, so its completion is the
    // call.
    return start(target, delay, []() -> Apply { return [](float) {}; }).onComplete(std::move(call));
}

void tween::kill(const Tracked& target) {
    for (const auto& state : running)
        if (state->target.get() == &target) cancel(*state);
}

void tween::killBelow(const Object& root) {
    kill(root);
    for (const Component* component : root.components()) kill(*component);
    for (const Object* child : root.children()) killBelow(*child);
}

void tween::complete(const Tracked& target) {
    // The count is fixed beforehand, so tweens that a completion callback starts on the same
    // target are left running.
    for (std::size_t i = 0, count = running.size(); i < count; ++i)
        if (running[i]->alive() && running[i]->target.get() == &target) finish(*running[i]);
}

bool tween::isRunning(const Tracked& target) {
    return std::ranges::any_of(running,
                               [&](const auto& state) { return state->target.get() == &target && state->alive(); });
}

void phase::advanceTweens() {
    // By index and with the size read anew, since callbacks may add to the list. The states live
    // on the heap, so `state` stays valid when the list grows.
    for (std::size_t i = 0; i < running.size(); ++i) {
        TweenState& state = *running[i];
        // Like a wait, a tween counts from the step after the one that made it, so the two agree on when they end.
        if (!state.alive() || state.madeInStep == gameTime::stepCount()) continue;
        try {
            advance(state);
        } catch (const std::exception& error) {
            // An exception ends this tween alone; the others still advance.
            state.ended = true;
            reportError(state.target.get(), "a tween", error);
        }
        Lifecycle::settle();
    }
    std::erase_if(running, [](const auto& state) { return !state->alive(); });
}

void phase::resetTweens() {
    running.clear();
}
