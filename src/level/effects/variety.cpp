/*
 * Random draws, the level number or a chosen skin decide how scenery looks, mostly once as an
 * object starts or is enabled; `Pulsar` alone keeps running as a routine.
 */
#include "level/effects/variety.h"

#include "core/game_controll.h"
#include "engine/animation/animator.h"
#include "platform/random.h"

#include <algorithm>

void ActiveRandomGameObject::onEnable() {
    platform::decorRandom().pick(gameObjectList)->setActive(true);
}

void RandomAnimState::onStart() {
    animator->setNumber("AnimationIdle", platform::decorRandom().integer(2, 4));
}

Routine Pulsar::pulsarCoroutine() {
    while (particleElectric) {
        particleElectric->setActive(false);
        co_await seconds(static_cast<float>(platform::decorRandom().integer(2, 6)));
        // Checked again because the effect may have gone during the pause; the loop's condition
        // does the same after the second wait.
        if (particleElectric) particleElectric->setActive(true);
        co_await seconds(1);
    }
}

void DisableVFX::onStart() {
    const int lastDigit = GameControll::instance->level % 10;
    // Levels 11 to 15 hide the object, while 10 and 16 to 20 keep it.
    if (lastDigit >= 1 && lastDigit <= 5) object().setActive(false);
}

void BeeController::SetSkin(int index) {
    Animator* skeleton = object().find<Animator>();
    if (!skeleton || skinNames.empty()) return;
    currentSkin = index;
    // With 12 skins, an index of 20 gives 11 here, while `currentSkin` keeps 20. The check for an
    // empty list above keeps the upper bound from becoming -1.
    worldIndex = std::clamp(index, 0, static_cast<int>(skinNames.size()) - 1);
    skeleton->setSkin(skinNames[worldIndex]);
    // These two outfits cover the eyes.
    skeleton->setSlotColor("Ojos", worldIndex == 6 || worldIndex == 11 ? Color::clear() : Color::white());
}
