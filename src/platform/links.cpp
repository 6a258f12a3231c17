#include "platform/links.h"

#include "platform/log.h"

namespace platform {

bool Links::open(const std::string& address) {
    // The desktop's opener would run programs and open local files just as readily.
    const bool allowed =
        address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
    if (allowed && launch(address)) return true;
    logWarning("Cannot open the address \"{}\"", address);
    return false;
}

} // namespace platform
