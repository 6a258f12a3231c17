/*
 * Remembers the screen's size and orientation, compares them on a repeating timer and signals a
 * difference.
 */
#include "core/device_change.h"

#include <utility>

void DeviceChange::onStart() {
    resolution = screen::size();
    orientation = screen::orientation();
    every(CheckDelay, [this] { check(); });
}

void DeviceChange::check() {
    // `exchange` stores the new value before any listener runs.
    if (std::exchange(resolution, screen::size()) != screen::size()) OnResolutionChange(resolution);
    if (std::exchange(orientation, screen::orientation()) != screen::orientation()) OnOrientationChange(orientation);
}
