#pragma once

/// References between objects. A `Ref` reads as absent once its target is destroyed; using an absent one throws, and
/// the engine catches that at the edge of the hook, logs it and goes on.

#include <cstddef>
#include <stdexcept>
#include <type_traits>
#include <utility>

struct AbsentReference : std::logic_error {
    using std::logic_error::logic_error;
};

[[noreturn]] void throwAbsent(const char* what);

/// What a target and the references to it share. The last of them frees it.
struct Lifeline {
    int holders = 1;
    bool alive = true;

    static void release(Lifeline* line);
};

/// The base of everything that a `Ref` can point at.
class Tracked {
public:
    Tracked() = default;
    Tracked(const Tracked&) = delete;
    Tracked& operator=(const Tracked&) = delete;
    virtual ~Tracked();

    Lifeline* lifeline() const { return line; }

private:
    Lifeline* line = new Lifeline;
};

/// `T` may be only declared wherever the reference is merely stored, copied or tested.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* pointer) : Ref(pointer, pointer ? pointer->lifeline() : nullptr) {}
    Ref(T& object) : Ref(&object) {}
    Ref(const Ref& other) : Ref(other.target, other.line) {}
    Ref(Ref&& other) noexcept : target(other.target), line(std::exchange(other.line, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) : Ref(other.get()) {}
    ~Ref() {
        if (line) Lifeline::release(line);
    }

    Ref& operator=(Ref other) noexcept {
        std::swap(target, other.target);
        std::swap(line, other.line);
        return *this;
    }

    /// Null when absent.
    T* get() const { return line && line->alive ? target : nullptr; }
    explicit operator bool() const { return line && line->alive; }
    T& operator*() const { return *operator->(); }
    T* operator->() const {
        if (!line || !line->alive) throwAbsent(__PRETTY_FUNCTION__);
        return target;
    }

    bool operator==(const Ref& other) const { return get() == other.get(); }
    bool operator==(const T* other) const { return get() == other; }

private:
    Ref(T* pointer, Lifeline* shared) : target(pointer), line(shared) {
        if (line) ++line->holders;
    }

    T* target = nullptr;
    Lifeline* line = nullptr;
};
