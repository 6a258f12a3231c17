/*
 * Flies the object from one point to the other by way of a raised midpoint, then spawns two
 * effects there and destroys itself.
 */
#include "level/effects/watermelon.h"

#include "engine/tween.h"

void VFX_Watermelon::onStart() {
    const Vec3 from = startPoint->worldPosition();
    const Vec3 to = endPoint->worldPosition();
    object().setWorldPosition(from);
    tween::path(object(), {blend(from, to, 0.5f) + axis::up * height, to}, duration)
        .ease(animCurve)
        .onComplete([this, to] {
            instantiate(watermelonExplosion, to);
            instantiate(wenniCrash, to);
            object().destroy();
        });
}
