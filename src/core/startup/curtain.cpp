#include "core/startup/curtain.h"

void curtain::open(std::function<void()> then) {
    // LATER(core): hide the splash's logo and fade its background out
    if (then) then();
}

void curtain::close() {}
