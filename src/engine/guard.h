#pragma once

/// The edge between the engine and the game's code: an error in a hook, a routine or a callback is logged there, and
/// the game goes on.

#include <exception>

class Tracked;

void reportError(const Tracked* culprit, const char* where, const std::exception& error);

template <class Call>
void guarded(const Tracked* culprit, const char* where, Call&& call) {
    try {
        call();
    } catch (const std::exception& error) {
        reportError(culprit, where, error);
    }
}
