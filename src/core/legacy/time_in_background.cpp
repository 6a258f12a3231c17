/*
 * When focus returns, parses the stored stamp, where unreadable text counts as 0, and adds the
 * current clock in seconds.
 */
#include "core/legacy/time_in_background.h"

#include "platform/clock.h"
#include "storage/save_format.h"

#include <cstdlib>

void timeInBackground::onFocus(bool focused) {
    if (!focused) return;
    const double stamp = std::strtod(saved::older::mapLeftAt.get().c_str(), nullptr);
    timeAux = stamp + TimeSpan{platform::clock().now().ticks}.totalSeconds();
}
