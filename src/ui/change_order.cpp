/*
 * Gives the tab canvas a sorting order of -1 or 1. No count of open windows is kept, so the latest
 * call decides, whatever the ones before it asked for.
 */
#include "ui/change_order.h"

#include "economy/take_time.h"
#include "engine/canvas/canvas.h"
#include "storage/save_format.h"

namespace {

constexpr int behindWindows = -1;
constexpr int inFront = 1;

} // namespace

void ChangeOrder::openWindow() {
    canvasTab->sortingOrder = behindWindows;
}

void ChangeOrder::closeWindow() {
    canvasTab->sortingOrder = inFront;
}

void ChangeOrder::openWindowStoreLifes() {
    const bool behind = saved::lives.get() < TakeTime::fullLives && saved::unlimitedLives.get() == 1;
    canvasTab->sortingOrder = behind ? behindWindows : inFront;
}
