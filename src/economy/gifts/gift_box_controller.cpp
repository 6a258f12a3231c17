/*
 * Switches a map's gift box between its closed marker and the parts that open, and passes opening
 * and closing on to the animator. Whether `top` is active tells if the box is open.
 */
#include "economy/gifts/gift_box_controller.h"

#include "engine/animation/animator.h"
#include "level/effects/shines.h"

void GiftBoxController::Open() {
    singleGift->setActive(false);
    for (const Ref<Object>& part : {top, buttom, inside}) part->setActive(true);
    object().get<Animator>().trigger("Open");
}

void GiftBoxController::Close() {
    object().get<Animator>().trigger("Close");
}

void GiftBoxController::showGift() {
    // The map refreshes its markers as it turns, also while one is opening.
    singleGift->setActive(!top->isActive());
}

// With `top` inactive again, a later showGift() brings the marker back.
void GiftBoxController::hideGift() {
    for (const Ref<Object>& part : {top, buttom, inside, singleGift}) part->setActive(false);
}

void GiftBoxController::StartFlaresAnimations() {
    for (FlareRotationController* flare : object().allBelow<FlareRotationController>()) flare->StartAnimations();
}
