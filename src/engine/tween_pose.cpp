/*
 * Builds the tweens that move, turn and scale objects. Plain ones go through `toward`, which reads
 * the start value when the tween begins and then sets absolute values. Punches and shakes go
 * through `wobble`, which lays offsets over whatever value is there and shares a record between
 * all wobbles on the same channel of the same object, so they add up and can each be withdrawn.
 */
#include "engine/runtime/tween_state.h"
#include "engine/tween.h"
#include "platform/random.h"

#include <unordered_map>

namespace {

using tween::Apply;

/// One vector of an object's pose.
struct Channel {
    Vec3 (Object::*get)() const;
    Object& (Object::*set)(Vec3);
};

constexpr Channel position{&Object::position, &Object::setPosition};
constexpr Channel worldPosition{&Object::worldPosition, &Object::setWorldPosition};
constexpr Channel size{&Object::scale, &Object::setScale};
constexpr Channel angles{&Object::euler, &Object::setEuler};

constexpr Channel positionIn(tween::Space space) {
    return space == tween::Space::World ? worldPosition : position;
}

/// Moves only the axes that are set in `axes`, leaving the others to whoever else moves them.
Tween toward(Object& target, Channel channel, Vec3 to, float duration, glm::bvec3 axes = glm::bvec3(true)) {
    // The other axes are read again at every call and written back as they are, so `moveX` and
    // `moveY` can run on one object together. At the end `to` is set exactly, free of rounding
    // from the blend.
    return tween::start(target, duration, [=, it = &target]() -> Apply {
        return [=, from = (it->*channel.get)()](float t) {
            (it->*channel.set)(glm::mix((it->*channel.get)(), t == 1 ? to : blend(from, to, t), axes));
        };
    });
}

/// What all the wobbles on one channel of one object have laid over it.
struct Laid {
    // Tells a living object from a later one at the same address.
    Ref<Object> object;
    Vec3 (Object::*get)() const;
    // The value without any wobble. With base 1 and sum 0.2 the channel should read 1.2; if it
    // reads 3, something else has set it and 3 becomes the base. A new record starts at zero, so
    // the first call picks up the present value in the same way.
    Vec3 base{0};
    Vec3 sum{0};
};

// Finds the record for this object and channel, or makes one. The map holds it weakly: the
// wobbles' setters own it, and it goes with the last of them.
std::shared_ptr<Laid> laidOn(Object& target, Channel channel) {
    // A blast sets hundreds of cubes wobbling, so the spent entries are swept only now and then.
    static std::unordered_multimap<const Object*, std::weak_ptr<Laid>> known;
    static std::size_t sweepAt = 0;
    // The next sweep waits until the map has doubled and 64 more: with 100 entries left it comes
    // at 264. That keeps the cost per call low however many wobbles start.
    if (known.size() >= sweepAt) {
        std::erase_if(known, [](const auto& each) { return each.second.expired(); });
        sweepAt = 2 * known.size() + 64;
    }
    // An object can have several records, one for each channel, hence the multimap and the
    // comparison of getters.
    for (auto [each, end] = known.equal_range(&target); each != end; ++each)
        if (auto laid = each->second.lock(); laid && laid->object == &target && laid->get == channel.get) return laid;
    auto laid = std::make_shared<Laid>(Laid{target, channel.get});
    known.emplace(&target, laid);
    return laid;
}

/// Lays `offset(t)` over the channel. Overlapping wobbles add up, and leave nothing behind.
Tween wobble(Object& target, Channel channel, float duration, std::function<Vec3(float)> offset) {
    const std::shared_ptr<Laid> laid = laidOn(target, channel);
    const auto state = addTween(target, duration, [=, it = &target]() -> Apply {
        // `mine` is this wobble's present share of the sum, kept from call to call.
        return [=, mine = Vec3(0)](float t) mutable {
            // Someone else has set the value meanwhile: that is the new home.
            if (const Vec3 now = (it->*channel.get)(); now != laid->base + laid->sum) laid->base = now;
            // No offset at the end, whether the tween finishes or `cancel` calls the setter with
            // 1.
            const Vec3 next = t >= 1 ? Vec3(0) : offset(t);
            // Swaps the old share for the new: going from 0.2 to 0.5 raises the sum by 0.3 and
            // leaves other wobbles' shares alone.
            laid->sum += next - std::exchange(mine, next);
            // Adding and subtracting leaves rounding dust; clearing it brings the channel back to
            // exactly its base.
            if (glm::dot(laid->sum, laid->sum) < 1e-10f) laid->sum = Vec3(0);
            (it->*channel.set)(laid->base + laid->sum);
        };
    });
    // Makes `cancel` withdraw the offset when the tween is killed midway.
    state->returnsHome = true;
    // The offsets bring their own decay, which the default ease would distort.
    return Tween(state).ease(Ease::Linear);
}

Tween punch(Object& target, Channel channel, Vec3 amount, float duration, int swings) {
    // At least one swing, since the next lines divide by the count.
    const auto count = static_cast<float>(std::max(swings, 1));
    // The first swing is the one that reaches `amount`.
    const float firstPeak = (1 - 0.5f / count) * (1 - 0.5f / count);
    // With 4 swings the sine first peaks at t = 0.125, where the decay is 0.875 squared, about
    // 0.766. Dividing by that makes the offset exactly `amount` there; later swings alternate
    // sides and shrink.
    return wobble(target, channel, duration,
                  [=](float t) { return amount * (std::sin(t * count * pi) * (1 - t) * (1 - t) / firstPeak); });
}

Tween shake(Object& target, Channel channel, Vec3 amount, float duration) {
    Random& random = platform::decorRandom();
    // Random phases make each shake differ. They also mean that it usually starts off centre, not
    // at zero.
    const Vec3 phase{random.real(0, 2 * pi), random.real(0, 2 * pi), random.real(0, 2 * pi)};
    // Radians per second, since `t * duration` is the time in seconds: x swings nearly 10 times a
    // second however long the shake lasts. Unequal speeds keep the axes out of step.
    constexpr Vec3 speed{61, 73, 53};
    return wobble(target, channel, duration,
                  [=](float t) { return amount * glm::sin(phase + speed * (t * duration)) * (1 - t); });
}

} // namespace

namespace tween {

Tween move(Object& target, Vec3 to, float duration) {
    return toward(target, position, to, duration);
}

Tween move(Object& target, Vec2 to, float duration) {
    // The z of 0 is masked out, so the object keeps its depth.
    return toward(target, position, Vec3(to, 0), duration, {true, true, false});
}

Tween moveX(Object& target, float to, float duration) {
    // `to` fills all three axes, but only x is let through.
    return toward(target, position, Vec3(to), duration, {true, false, false});
}

Tween moveY(Object& target, float to, float duration) {
    return toward(target, position, Vec3(to), duration, {false, true, false});
}

Tween moveWorld(Object& target, Vec3 to, float duration) {
    return toward(target, worldPosition, to, duration);
}

Tween moveWorldY(Object& target, float to, float duration) {
    return toward(target, worldPosition, Vec3(to), duration, {false, true, false});
}

Tween scale(Object& target, Vec3 to, float duration) {
    return toward(target, size, to, duration);
}

Tween scale(Object& target, float to, float duration) {
    return toward(target, size, Vec3(to), duration);
}

Tween turnTo(Object& target, Vec3 degrees, float duration) {
    return start(target, duration, [=, it = &target]() -> Apply {
        const Vec3 from = it->euler();
        // From 350 to 10 degrees the turn is 20, not -340, so the angle runs through 360 up to
        // 370. The last call sets 10 itself.
        const Vec3 turn{angleBetween(from.x, degrees.x), angleBetween(from.y, degrees.y),
                        angleBetween(from.z, degrees.z)};
        return [=](float t) { it->setEuler(t == 1 ? degrees : from + turn * t); };
    });
}

Tween turnBy(Object& target, Vec3 degrees, float duration) {
    return start(target, duration, [=, it = &target]() -> Apply {
        // No shorter way is sought here: 720 degrees make two full turns.
        return [=, from = it->euler()](float t) { it->setEuler(from + degrees * t); };
    });
}

Tween turnWorld(Object& target, Quat to, float duration) {
    return start(target, duration, [=, it = &target]() -> Apply {
        return [=, from = it->worldRotation()](float t) { it->setWorldRotation(blend(from, to, t)); };
    });
}

Tween path(Object& target, std::vector<Vec3> points, float duration, Space space) {
    const Channel channel = positionIn(space);
    return start(target, duration, [=, it = &target]() mutable -> Apply {
        const Vec3 here = (it->*channel.get)();
        // The route must start where the object is. A first point already there is not doubled,
        // and with no points at all the route is just that place.
        if (points.empty() || points.front() != here) points.insert(points.begin(), here);
        return [=, route = Path(points)](float t) { (it->*channel.set)(route.at(t)); };
    });
}

Tween jump(Object& target, Vec3 to, float height, int jumps, float duration, Space space) {
    const Channel channel = positionIn(space);
    const auto begin = [=, it = &target]() -> Apply {
        return [=, from = (it->*channel.get)()](float t) {
            // Splits the progress into hops, each running from 0 to 1. With 2 jumps, t = 0.25 is
            // the middle of the first.
            const float within = wrap(t * static_cast<float>(std::max(jumps, 1)), 1.f);
            (it->*channel.set)(blend(from, to, t) + axis::up * (4 * height * within * (1 - within)));
        };
    };
    // Linear by default, so that all hops take equally long; a caller can still chain another
    // ease.
    return start(target, duration, begin).ease(Ease::Linear);
}

Tween punchScale(Object& target, Vec3 amount, float duration, int swings) {
    // The amount is added to the scale, not multiplied: 0.2 on a scale of 1 peaks at 1.2.
    return punch(target, size, amount, duration, swings);
}

Tween punchTurn(Object& target, Vec3 degrees, float duration, int swings) {
    return punch(target, angles, degrees, duration, swings);
}

Tween shakePosition(Object& target, Vec3 amount, float duration) {
    return shake(target, position, amount, duration);
}

Tween shakeScale(Object& target, Vec3 amount, float duration) {
    return shake(target, size, amount, duration);
}

} // namespace tween
