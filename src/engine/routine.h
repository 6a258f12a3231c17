#pragma once

/// Routines: functions that wait across steps. `Component::run` starts one, which runs inside its caller up to its
/// first wait. Waits that fall due together resume in start order. `co_await other()` runs another routine to its end.
///
/// Take parameters by value, and never make a lambda with captures a routine: both would dangle at the first wait.

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <utility>

class [[nodiscard]] Routine {
public:
    struct promise_type {
        std::exception_ptr error;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }
    };
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle) handle.destroy();
    }

    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<>);
    void await_resume();

    Handle frame() const { return handle; }

private:
    explicit Routine(Handle frame) : handle(frame) {}

    Handle handle;
};

/// Names one started routine. The default names none.
enum class RoutineId : std::uint64_t { None };

struct [[nodiscard]] Wait {
    enum class Kind { Seconds, RealSeconds, EndOfFrame };

    Kind kind;
    float duration;

    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<>) const;
    void await_resume() const {}
};

/// Game seconds, which follow the time scale. Even a wait of 0 lasts until the next step.
inline Wait seconds(float duration) {
    return {Wait::Kind::Seconds, duration};
}
inline Wait realSeconds(float duration) {
    return {Wait::Kind::RealSeconds, duration};
}
inline Wait nextFrame() {
    return realSeconds(0);
}
/// After the frame has been drawn.
inline Wait endOfFrame() {
    return {Wait::Kind::EndOfFrame, 0};
}
/// Asks now and then once a step.
Routine until(std::function<bool()> condition);
