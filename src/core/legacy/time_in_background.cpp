#include "core/legacy/time_in_background.h"

#include "platform/clock.h"
#include "platform/preferences.h"

#include <cstdlib>

void timeInBackground::onFocus(bool focused) {
    if (!focused) return;
    const double stamp = std::strtod(platform::prefs().getString("tiempoJuego").c_str(), nullptr);
    timeAux = stamp + TimeSpan{platform::clock().now().ticks}.totalSeconds();
}
