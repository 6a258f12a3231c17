#pragma once

/// Tweens change a value over time. Each belongs to a target and dies with it, without completing; it goes on while the
/// target is merely inactive. The start value is read when the delay is over. The default ease is `OutQuad`.
///
///     tween::scale(star, 1.f, 0.4f).ease(Ease::OutBack).delay(0.2f).onComplete([this] { ring(); });

#include "engine/curve.h"
#include "engine/object.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

struct TweenState;

/// A handle on a running tween. It may be dropped at once, or kept beyond the tween's end.
class Tween {
public:
    enum class Loop { Restart, Yoyo };
    static constexpr int forever = -1;

    Tween() = default;
    explicit Tween(std::weak_ptr<TweenState> running) : state(std::move(running)) {}

    Tween ease(Ease shape) const;
    Tween ease(Curve shape) const;
    Tween delay(float duration) const;
    /// Each way of a yoyo counts as one.
    Tween loops(int count, Loop kind = Loop::Restart) const;
    /// Runs backwards: from the value given to the value that the target has now, jumping there at once.
    Tween from() const;
    Tween onStart(std::function<void()> call) const;
    Tween onComplete(std::function<void()> call) const;
    /// For callbacks that use something other than the target: the tween also dies with `owner`.
    Tween ownedBy(const Tracked& owner) const;

    bool isRunning() const;
    void kill() const;
    /// Jumps to the end and calls the completion.
    void complete() const;

private:
    std::weak_ptr<TweenState> state;
};

namespace tween {

/// Sets the tweened thing for an eased progress, 0 at the start and 1 at the end.
using Apply = std::function<void(float)>;

/// The root of all tweens: `begin` is called when the delay is over, reads the start and returns the setter.
Tween start(const Tracked& target, float duration, std::function<Apply()> begin);

template <class T, class Set>
Tween value(const Tracked& target, T from, std::type_identity_t<T> to, float duration, Set set) {
    return start(target, duration, [=]() -> Apply { return [=](float t) { set(blend(from, to, t)); }; });
}

/// `field` must belong to `target`.
template <class T>
Tween field(const Tracked& target, T& field, std::type_identity_t<T> to, float duration) {
    return start(target, duration,
                 [at = &field, to]() -> Apply { return [at, from = *at, to](float t) { *at = blend(from, to, t); }; });
}

/// For any component with a `color`.
template <class Painted>
Tween color(Painted& target, Color to, float duration) {
    return field(target, target.color, to, duration);
}

/// For any component with an `alpha` or a `color`.
template <class Painted>
Tween fade(Painted& target, float alpha, float duration) {
    if constexpr (requires { target.alpha; })
        return field(target, target.alpha, alpha, duration);
    else
        return field(target, target.color.a, alpha, duration);
}

enum class Space { Local, World };

/// Within the parent, which on the canvas is the anchored position.
Tween move(Object& target, Vec3 to, float duration);
Tween move(Object& target, Vec2 to, float duration);
Tween moveX(Object& target, float to, float duration);
Tween moveY(Object& target, float to, float duration);
Tween moveWorld(Object& target, Vec3 to, float duration);
Tween moveWorldY(Object& target, float to, float duration);
Tween scale(Object& target, Vec3 to, float duration);
Tween scale(Object& target, float to, float duration);
/// To these local angles, each the shorter way round.
Tween turnTo(Object& target, Vec3 degrees, float duration);
/// Adds to the local angles, past 360 degrees too.
Tween turnBy(Object& target, Vec3 degrees, float duration);
Tween turnWorld(Object& target, Quat to, float duration);

/// From where the object is, through `points`, at an even speed before the ease.
Tween path(Object& target, std::vector<Vec3> points, float duration, Space space = Space::World);
Tween jump(Object& target, Vec3 to, float height, int jumps, float duration, Space space = Space::Local);

/// Punches swing out by `amount` and die down; shakes jitter. Both end where they began, also when several overlap.
Tween punchScale(Object& target, Vec3 amount, float duration, int swings = 4);
Tween punchTurn(Object& target, Vec3 degrees, float duration, int swings = 4);
Tween shakePosition(Object& target, Vec3 amount, float duration);
Tween shakeScale(Object& target, Vec3 amount, float duration);

/// A call that, unlike `Component::after`, still comes when the target has been deactivated.
Tween after(const Tracked& target, float delay, std::function<void()> call);

/// Ends the tweens of exactly this target, without completing them. A killed punch or shake is taken back.
void kill(const Tracked& target);
/// The same for an object, its components and everything under it.
void killBelow(const Object& root);
void complete(const Tracked& target);
bool isRunning(const Tracked& target);

} // namespace tween
