/*
 * Logs an exception with the hook it came from and the place in the scene it belongs to.
 */
#include "engine/guard.h"

#include "engine/object.h"
#include "platform/log.h"

#include <cxxabi.h>

#include <cstdlib>
#include <typeinfo>

namespace {

// Null fails both casts and so reads as "the game".
std::string describe(const Tracked* culprit) {
    if (const auto* object = dynamic_cast<const Object*>(culprit)) return object->path();
    const auto* component = dynamic_cast<const Component*>(culprit);
    if (!component) return "the game";
    const char* mangled = typeid(*component).name();
    // The demangler allocates with malloc, hence `free`. It returns null on failure, and the
    // mangled name is printed then.
    const std::unique_ptr<char, decltype(&std::free)> type(abi::__cxa_demangle(mangled, nullptr, nullptr, nullptr),
                                                           &std::free);
    return fmt::format("{} on {}", type ? type.get() : mangled, component->object().path());
}

} // namespace

void reportError(const Tracked* culprit, const char* where, const std::exception& error) {
    logError("{} (in {} of {})", error.what(), where, describe(culprit));
}
