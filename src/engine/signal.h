#pragma once

#include "engine/guard.h"
#include "engine/ref.h"

#include <functional>
#include <vector>

/// An event with any number of listeners. Each listener has an owner, and is forgotten when the owner is destroyed.
///
///     button.clicked.connect(*this, [this] { buy(); });
template <class... Args>
class Signal {
public:
    using Handler = std::function<void(Args...)>;

    void connect(const Tracked& owner, Handler handler) {
        std::erase_if(listeners, [](const Listener& listener) { return !listener.owner; });
        listeners.push_back({&owner, std::move(handler)});
    }
    void disconnect(const Tracked& owner) {
        std::erase_if(listeners, [&](const Listener& listener) { return listener.owner.get() == &owner; });
    }
    void clear() { listeners.clear(); }
    bool empty() const { return listeners.empty(); }

    void emit(Args... args) const {
        if (listeners.empty()) return;
        // A copy, since a handler may connect or disconnect.
        for (const Listener& listener : std::vector<Listener>(listeners))
            if (listener.owner) guarded(listener.owner.get(), "a handler", [&] { listener.handler(args...); });
    }
    void operator()(Args... args) const { emit(args...); }

private:
    struct Listener {
        Ref<const Tracked> owner;
        Handler handler;
    };
    std::vector<Listener> listeners;
};
