#pragma once

#include "engine/ref.h"

/// A callback for a service's reply, which is dropped if `owner` has been destroyed by then.
template <class Call>
auto whileAlive(const Tracked& owner, Call call) {
    return [alive = Ref<const Tracked>(owner), call](const auto&... reply) {
        if (alive) call(reply...);
    };
}
