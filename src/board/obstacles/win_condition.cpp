/*
 * Gives an item its visible parts and its answer to hits, from placing to removal. The hits and
 * colour stored in the item decide which pins setPins shows and, through isValid, which colours
 * may hit it. For each hit updateHits lowers the count and plays sound and particles, and
 * updatePins takes off a part. updatePins works with the lowered count, so it has to come second.
 * At the end the item is removed either with an animation or at once.
 */
#include "board/obstacles/win_condition.h"

#include "board/surroundings.h"
#include "engine/canvas/text.h"
#include "engine/draw/sprite_renderer.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;
using enum conditionType;

namespace {

/// Long enough for a thrown part to fly out of sight.
constexpr float lingerTime = 1;
// Shorter than lingerTime, so a part thrown by the last hit finishes its flight before
// deleteCondition's delayed destroy.
constexpr float throwTime = 0.9f;
constexpr float peepTime = 0.25f;
/// An egg's lid, which shrinks to a cap on the chick.
constexpr Vec3 lidOpen{0.84f, 0.5f, 1};

/// How a kind answers a hit.
struct Feedback {
    conditionType kind;
    Sound SoundControl::* clip;
    Template VFXControll::* particle;
    /// The last hit has the sound of the item's end instead.
    bool quietAtLast = false;
};

using S = SoundControl;
using V = VFXControll;

// A kind without an entry still has its hits counted, but makes no sound and no particles.
constexpr Feedback feedbacks[] = {
    {ball, &S::yarnNeddleExpeled, &V::particleOpenBall, true},
    {jail, &S::safetyPinBurst, &V::particleSafetyPinHit},
    {lego, &S::pinBurst, &V::particleBlockHit},
    {colorLego, &S::pinBurst, &V::particleBlockHit},
    {moneyBox, &S::glassBoxHit, &V::particleOnDestroyBar, true},
    {randBlock, &S::openRandBlock, &V::particleOpenRandBlock},
    {randObject, &S::openRandObject, &V::particleOpenRandObject},
    {randBObject, &S::openRandObject, &V::particleOpenRandObject},
    {voodieJail, &S::jailBreak, &V::particleOnDestroyBar},
    {sandClock, &S::clockOpen, &V::particleOnSandClock},
    {matcher, &S::yarnOpen, nullptr},
    {mole, &S::turtleInOut, &V::particleTurtle, true},
    {clam, &S::eggHatch, &V::particleChiken, true},
    {target, &S::pinBurst, &V::particleBlockHit, true},
    {honeyComb, &S::candyChomp, &V::particleBlockHit, true},
    {lightSerie, &S::spotLightBreak, &V::particleBlockHit, true},
};

// Only the renderers are switched and not the active state, because shows() reads that state to
// tell which pins are left.
void draw(const Object& part, bool on) {
    if (Renderer* renderer = part.find<Renderer>()) renderer->visible = on;
    for (const Object* child : part.children()) draw(*child, on);
}

} // namespace

Block* WinCondition::carrier() const {
    Block* cube = object().findAbove<Block>();
    // Both links must agree. A cube that has since been given another item does not count as this
    // one's carrier.
    return cube && cube->winConditionInstance == this ? cube : nullptr;
}

bool WinCondition::shows(int pin) const {
    // An index out of range, a pin already thrown off and an inactive pin all give false. Callers
    // can therefore pass -1 or a raw colour unchecked.
    return pin >= 0 && pin < std::ssize(pins) && pins[pin] && pins[pin]->isActive();
}

int WinCondition::firstShownPin() const {
    for (int pin = 0; pin < std::ssize(pins); ++pin)
        if (shows(pin)) return pin;
    return -1;
}

bool WinCondition::showsRed() const {
    return isAmong(typeCondition, {secuencer, randomSecuencer}) && shows(0);
}

bool WinCondition::showsGreen() const {
    return isAmong(typeCondition, {secuencer, randomSecuencer}) && shows(1);
}

bool WinCondition::isValid(int colorB) const {
    // With a forced colour, only a colour whose pin still shows may hit: a jail with forceColorHit
    // 3 shows pin 2 and takes colour 2 alone. A negative value means that no colour is asked for.
    if (forceColorHit >= 0) return forceColorHit <= std::ssize(pins) && shows(colorB);
    return !isAmong(typeCondition, {prisoner, moneyBox, pool8, ballon, ballonGenerator, laserAuto, voodieBallon,
                                    voodieBallonGenerator});
}

void WinCondition::setDrawn(bool on) {
    draw(*model, on);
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

void WinCondition::forcePin(int pin) {
    // An index that no pin has, such as -1, hides them all. No pin may have been expelled yet, as
    // the entries are read without a null test.
    for (int i = 0; i < std::ssize(pins); ++i) pins[i]->setActive(i == pin);
}

void WinCondition::showFirstPins(int count) {
    for (int i = 0; i < std::ssize(pins); ++i) pins[i]->setActive(i < count);
}

void WinCondition::randomizePins() {
    for (const Ref<Object>& pin : pins) {
        Object& other = *platform::decorRandom().pick(pins);
        const Vec3 position = other.position();
        const Quat rotation = other.rotation();
        // Only the places are swapped and not the entries, so pins still come off by index but
        // from varying spots.
        other.setPosition(pin->position()).setRotation(pin->rotation());
        pin->setPosition(position).setRotation(rotation);
    }
}

void WinCondition::setPins() {
    const int count = static_cast<int>(pins.size());
    switch (typeCondition) {
    case ball:
    // One pin fewer than hits, because the last hit takes the item itself: 3 hits show 2 pins.
    case moneyBox: randomizePins(); return showFirstPins(hits - 1);
    case target:
    case honeyComb:
    case lightSerie: return showFirstPins(hits);
    case lego:
        randomizePins();
        showFirstPins(hits);
        // With a hit for every pin, each pin waits for its own colour, and forceColorHit makes
        // isValid check that. With fewer hits the pins share one neutral picture, and
        // forceColorHit stays as it was.
        if (hits >= count)
            forceColorHit = count;
        else
            for (const Ref<Object>& pin : pins) pin->get<SpriteRenderer>().picture = modifierMaterial;
        return;
    case jail:
    case colorLego:
    case poolColor:
    case randObject:
    case randBObject: return forcePin(forceColorHit - 1);
    case prisoner: return forcePin(platform::decorRandom().integer(0, count));
    case mole: tween::scale(*pins[0], 0.f, peepTime).ease(Ease::InBack); return;
    case clam: tween::scale(*pins[0], 1.f, peepTime).ease(Ease::OutBack); return;
    default: return;
    }
}

void WinCondition::updateHits(int /*color*/) {
    const bool last = --hits == 0;
    const Feedback* feedback = std::ranges::find(feedbacks, typeCondition, &Feedback::kind);
    Block* cube = carrier();
    // The count has already dropped by now, so a surplus hit takes it below zero and ends here
    // without a second round of effects.
    if (hits < 0 || feedback == std::end(feedbacks) || !cube) return;

    if (!(last && feedback->quietAtLast)) sounds().destroyConditionSound(sounds().*feedback->clip);
    if (is(jail)) cube->punchBlockScale();
    if (is(ball) || is(lego) || is(colorLego)) tween::punchScale(object(), {0.05f, -0.25f, 0.05f}, 1);
    if (feedback->particle && !(last && is(moneyBox))) instantiate(vfx().*feedback->particle, cube->jumpPoint());
    if (is(conditionType::sandClock))
        vfx().flyToHud(cube->jumpPoint(), hud().timeText->object().worldPosition(), GameHuds::delayForUpdate / 2);
}

void WinCondition::updatePins(int color) {
    switch (typeCondition) {
    // A ball with 3 hits shows pins 0 and 1. The first hit leaves 2 and throws pin 1, the second
    // leaves 1 and throws pin 0, and the last asks for pin -1, which is ignored.
    case ball: return expelPin(hits - 1);
    case moneyBox: return deletePin(hits - 1);
    case target:
    case honeyComb:
    // Here pins equal hits: with 2 hits, the first leaves 1 and removes pin 1. The last passes -1,
    // so pin 0 goes together with the item.
    case lightSerie: return deletePin(hits > 0 ? hits : -1);
    case jail:
    case lego:
    // Without a forced colour the highest shown pin goes: 4 hits show pins 0 to 3, and a hit that
    // leaves 3 throws pin 3. Otherwise the pin of the hit colour goes, or the first one left if
    // that colour has none.
    case colorLego: return expelPin(forceColorHit < 0 && shows(hits) ? hits : shows(color) ? color : firstShownPin());
    case mole:
    case clam:
        if (hits < 1) return;
        // An earlier scaling of this part may still be running and would pull against the new one.
        tween::kill(*pins[0]);
        tween::scale(*pins[0], is(mole) ? Vec3(1) : lidOpen, peepTime).ease(Ease::OutBack);
        waitTurn = true;
        return;
    default: return;
    }
}

void WinCondition::deletePin(int pin) {
    if (shows(pin)) pins[pin]->setActive(false);
}

/// The part leaves its entry at once, so that a quick second hit cannot take it again.
void WinCondition::expelPin(int pin) {
    if (!shows(pin)) return;
    Object& part = *std::exchange(pins[pin], nullptr);
    // Drawn on top, the part is not covered by the tower while it flies.
    for (Renderer* renderer : part.allBelow<Renderer>()) renderer->onTop = true;
    tween::turnBy(part, {0, 0, is(ball) ? 580 : 180}, throwTime);
    tween::path(part, expelPath, throwTime, tween::Space::Local)
        .ease(is(ball) ? Ease::Linear : Ease::InSine)
        .onComplete([&part] { part.setActive(false); });
}

void WinCondition::deleteCondition() {
    // inmediateDeleteCondition counts the item as well, so an item must go through only one of the
    // two.
    game().challengeCounter(typeCondition);
    // The cube behind it is back in play at once, and must be seen.
    if (is(ballon) || is(voodieBallon))
        tween::move(*model, model->position() + Vec3(0, 1.5f, -0.3f), lingerTime).ease(Ease::InSine);
    else
        tween::scale(*model, 0.f, peepTime).ease(Ease::InBack);
    // The delay outlasts both animations above, which need the model until they end.
    object().destroy(lingerTime);
}

void WinCondition::inmediateDeleteCondition() {
    game().challengeCounter(typeCondition);
    object().destroy();
}

void WinCondition::destroyCondition(Vec3 partSpawnPoint) {
    // The goal is credited here, while the challenge is counted by the call at the end.
    levelData().updateWinCondition(goalKeyOf(typeCondition), 1);
    sounds().destroyConditionSound(sounds().bubblePop);
    instantiate(vfx().particleOnDestroyRope, partSpawnPoint);
    inmediateDeleteCondition();
}
