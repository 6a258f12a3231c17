#include "board/obstacles/win_condition.h"

#include "core/game_controll.h"
#include "engine/draw/renderer.h"
#include "engine/object.h"

using enum conditionType;

namespace {

/// Long enough for a thrown part to fly out of sight.
constexpr float lingerTime = 1;

bool shows(const std::vector<Ref<Object>>& parts, int index) {
    return index >= 0 && index < std::ssize(parts) && parts[index] && parts[index]->isActive();
}

void draw(const Object& part, bool on) {
    if (Renderer* renderer = part.find<Renderer>()) renderer->visible = on;
    for (const Object* child : part.children()) draw(*child, on);
}

} // namespace

void WinCondition::onStart() {
    originalScale = object().scale().x;
    gravityOff = isAmong(typeCondition, {ice, jail, lego, colorLego, mole, jelly, honeyComb, lightSerie});
}

bool WinCondition::showsRed() const {
    return isAmong(typeCondition, {secuencer, randomSecuencer}) && shows(pins, 0);
}

bool WinCondition::showsGreen() const {
    return isAmong(typeCondition, {secuencer, randomSecuencer}) && shows(pins, 1);
}

bool WinCondition::isValid(int colorB) const {
    if (forceColorHit >= 0) return forceColorHit <= std::ssize(pins) && shows(pins, colorB);
    return !isAmong(typeCondition, {prisoner, moneyBox, pool8, ballon, ballonGenerator, laserAuto, voodieBallon,
                                    voodieBallonGenerator});
}

void WinCondition::setDrawn(bool on) {
    if (model) draw(*model, on);
    for (const Ref<Object>& pin : pins)
        if (pin) draw(*pin, on);
}

void WinCondition::show() {
    setDrawn(true);
}

void WinCondition::hide() {
    setDrawn(false);
}

void WinCondition::showParts() {
    for (const Ref<Object>& part : partToHide)
        if (part->isActive()) draw(*part, true);
}

void WinCondition::hideParts() {
    for (const Ref<Object>& part : partToHide)
        if (part->isActive()) draw(*part, false);
}

void WinCondition::updateHits(int /*color*/) {
    // LATER(obstacles): the hit's sound, squash and particle
    --hits;
}

void WinCondition::deleteCondition() {
    GameControll::instance->challengeCounter(typeCondition);
    object().destroy(lingerTime);
}

void WinCondition::inmediateDeleteCondition() {
    GameControll::instance->challengeCounter(typeCondition);
    object().destroy();
}

// LATER(obstacles): the bodies from here on, and the rest of the class (setPins, throws, destroyCondition, timers)
void WinCondition::updatePins(int) {}
void WinCondition::react() {}
void WinCondition::setSecuencerGreen() {}
void WinCondition::setRandomSecuencerGreen() {}
void WinCondition::match() {}
void WinCondition::laserCharge(int amount) {
    timerCounter += amount;
}
void WinCondition::shakeSewing() {}
void WinCondition::hitCake(int) {}
void WinCondition::prisonerStartFall() {}
void WinCondition::prisonerGoDown() {}
void WinCondition::releasePrisoner() {}
void WinCondition::releasePool8() {}
