/*
 * Writes its six counts into the saved stocks when it starts, replacing whatever numbers were
 * stored there before.
 */
#include "level/legacy/default_counter_power_ups.h"

#include "storage/save_format.h"

void DefaultCounterPowerUps::onStart() {
    saved::older::freezes.set(Freeze);
    saved::older::destroyers.set(DestroyPower);
    saved::older::swaps.set(Swap);
    saved::older::wildcards.set(Comodin);
    saved::older::slowdowns.set(SlowMotion);
    saved::older::reversals.set(Reverse);
}
