#pragma once

/// How many times the engine has been shut down in this process.
int launchNumber();

/// A static that has its first value again whenever the game is launched. Tests launch it many times in one process.
///
///     static inline PerLaunch<bool> greeted{false};
///     if (!*greeted) greeted = true;
template <class T>
class PerLaunch {
public:
    PerLaunch() = default;
    explicit PerLaunch(T first) : initial(first), value(first) {}

    T& operator*() {
        if (launch != launchNumber()) {
            launch = launchNumber();
            value = initial;
        }
        return value;
    }
    T* operator->() { return &**this; }
    PerLaunch& operator=(T next) {
        **this = static_cast<T&&>(next);
        return *this;
    }

private:
    T initial{};
    T value{};
    int launch = 0;
};
