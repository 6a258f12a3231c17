// The operations of `WinCondition` that belong to single kinds.

#include "board/obstacles/caged_animals.h"
#include "board/obstacles/item_models.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "engine/animation/animator.h"
#include "engine/draw/world_text.h"
#include "level/effects/shakes.h"
#include "level/effects/surfaces.h"
#include "platform/random.h"

#include <algorithm>

using namespace surroundings;
using enum conditionType;

namespace {

constexpr int pleadingMew = 7;
constexpr float laserVolume = 0.25f;
/// By charge.
constexpr float blinkPeriods[] = {0, 1.4f, 0.7f, 0.7f};
/// The automatic laser's faces are a strip: one for each charge, and the last for firing.
constexpr int firingFace = 3;
constexpr std::string_view blinking = "blinking";

// Each face is a quarter of the strip: face 3 lies at offset -0.75.
void showFace(const Object& screen, int face) {
    auto& strip = screen.get<SetMaterialOffset>();
    strip.YOffset = -0.25f * static_cast<float>(face);
    strip.ChangeOffset(0, strip.YOffset);
}

} // namespace

void WinCondition::react() {
    sounds().playClipWithRandomPitch(sounds().tigerSounds[pleadingMew], sounds().tigerVolumen);
    model->get<CatButShake>().forceShake();
}

void WinCondition::setSecuencerGreen() {
    forcePin(1);
}

// The pin changes at once, so getMatch reports the new symbol while the cylinder is still turning.
// Symbols are 120 degrees apart, symbol 2 standing at -240, and a turn still under way is stopped
// so that it cannot pull against the new one.
void WinCondition::showSymbol(int symbol) {
    forcePin(symbol);
    tween::kill(*matchImgCilinder);
    tween::turnTo(*matchImgCilinder, {0, -120.f * static_cast<float>(symbol), 0}, 0.5f).ease(Ease::InOutSine);
}

// Any non-negative number will do, since it wraps at the number of pins: with three, 3 shows
// symbol 0.
int WinCondition::setMatch(int num) {
    showSymbol(num % static_cast<int>(pins.size()));
    return getMatch();
}

/// One of the two symbols that its column suggests, but not the last matcher's.
int WinCondition::setRandMatch(int lastMatch) {
    // With three pins, col 4 and step 0 suggest symbol 1. If the last matcher shows that, step 1
    // is used instead and gives symbol 2.
    const int step = platform::random().integer(0, 2);
    const bool taken = (col + step) % std::ssize(pins) == lastMatch;
    return setMatch(col + (taken ? 1 - step : step));
}

void WinCondition::match() {
    setMatch(getMatch() + 1);
    instantiate(vfx().particleBlockHit, carrier()->jumpPoint());
    sounds().destroyConditionSound(sounds().matcherChange);
}

// The clamp turns a negative result, when no pin shows, into symbol 0.
int WinCondition::getMatch() const {
    return std::max(firstShownPin(), 0);
}

void WinCondition::setJelly(int color) {
    forcePin(color);
    pins[color]->setEuler({0, 0, platform::decorRandom().real(0, 360)});
}

// One animal must be showing, as its pin number is used as an index unclamped. Its parent is
// detached before the rescue starts, so that the animal no longer moves with the item.
void WinCondition::releasePrisoner() {
    const int animal = firstShownPin();
    sounds().destroyConditionSound(sounds().prisoners[animal]);
    pins[animal]->parent()->setParent(nullptr);
    pins[animal]->get<PortalRescue>().ExecuteRescue();
}

void WinCondition::releasePool8() {
    sounds().destroyConditionSound(sounds().prisoners[0]);
    pins[0]->setParent(nullptr);
    pins[0]->get<JumpAndPuff>().jumpAndPuff(carrier()->jumpPoint() + axis::up * 0.5f);
}

// True means that the countdown goes on. From 2, a val of -1 leaves 1 and returns true; from 1 it
// writes 0 on the label and returns false. Other kinds and bombs already at 0 also return false,
// unchanged.
bool WinCondition::updateTimer(int val) {
    if (timerCounter < 1 || !is(bbomb)) return false;
    timerCounter += val;
    timerLabel->text = std::to_string(timerCounter);
    return timerCounter > 0;
}

// Can raise the countdown but not lower it: with minVal 5, 2 becomes 5 and 7 stays. Adding 0 just
// rewrites the label.
void WinCondition::normalizeTimerBy(int minVal) {
    timerCounter = std::max(timerCounter, minVal);
    updateTimer(0);
}

void WinCondition::startShake() {
    model->get<ShakeBomb>().shakeBomb();
    timerLabel->style.color = cube::colors[1];
}

void WinCondition::startFan() {
    sounds().destroyConditionSound(sounds().fan);
    fan->get<Fan>().speedUPFan(1000);
}

// Calls that come within a second of the last accepted one are dropped, so swings do not pile up.
void WinCondition::shakeSewing() {
    if (std::exchange(startShakeSewing, true)) return;
    tween::punchTurn(*model, {0, 0, 10}, 1.5f, 5);
    tween::after(*this, 1, [this] { startShakeSewing = false; });
}

void WinCondition::inflateBallon() {
    tween::scale(*model, 0.1f, 1.5f).from().ease(Ease::OutBounce);
}

// The count changes even when the range check then returns and leaves the looks alone. That check
// also guards the index into blinkPeriods, which needs an entry for each charge from 0 to
// laserTimeLimit. After laserReset(-1), a charge of 1 arrives at 0, which hides the beams and
// stops the blinking.
void WinCondition::laserCharge(int amount) {
    timerCounter += amount;
    if (timerCounter < 0 || timerCounter > ObstacleState::laserTimeLimit) return;
    laserTime = blinkPeriods[timerCounter];
    if (is(laserManual)) return ledOn->get<GargoyleController>().showState(timerCounter);

    if (timerCounter == 0) showBeams(false);
    // Charge 3 still shows face 2, since the last face is kept for fireLaser.
    showFace(*ledOn, std::min(timerCounter, firingFace - 1));
    sounds().playClipDelayed(sounds().laserBeep, 0, 1);
    // A routine already blinking picks up the new laserTime on its next round, so a second one is
    // not started.
    if (!isRunning(blinking)) run(blinking, laserBeep());
}

// Zeroing laserTime ends laserBeep after its current blink. The screen keeps its face until the
// next laserCharge.
void WinCondition::laserReset(int resetTo) {
    timerCounter = resetTo;
    laserTime = 0;
}

// The shot is a chain of callbacks: the model swells for 0.25 s, openLaser starts beams and
// sounds, and the beams go out when it has shrunk back 0.5 s later. The charge is not touched
// here; the caller resets it.
void WinCondition::fireLaser() {
    if (is(laserAuto)) showFace(*ledOn, firingFace);
    tween::scale(*model, 1.33f, 0.25f).ownedBy(*this).onComplete([this] { openLaser(); });
}

void WinCondition::openLaser() {
    if (is(laserAuto)) {
        showBeams(true);
        sounds().playClipDelayed(sounds().laserFire, 0, laserVolume);
        sounds().playClipDelayed(sounds().laserRafage, 0.1f, laserVolume);
    } else {
        object().get<LaserController>().FireLaser();
        sounds().playClipDelayed(sounds().dragonFire, 0, laserVolume);
        sounds().playClipDelayed(sounds().dragonRafage, 0, laserVolume);
    }
    tween::scale(*model, 1.f, 0.5f).ease(Ease::InCirc).ownedBy(*this).onComplete([this] { showBeams(false); });
}

void WinCondition::showBeams(bool on) {
    for (const Ref<Object>& beam : particles) beam->setActive(on);
}

Routine WinCondition::laserBeep() {
    while (laserTime > 0) {
        // The period is copied because laserTime may change during a wait. If it were read again
        // after a reset to 0, the dark wait would come out as 0 - 0.5. A period of 1.4 gives 0.5 s
        // lit and 0.9 s dark.
        const float period = laserTime;
        const float lit = period > 1 ? 0.5f : 0.25f;
        warningLight->setActive(true);
        co_await seconds(lit);
        warningLight->setActive(false);
        co_await seconds(period - lit);
    }
}

void WinCondition::hitCake() {
    animationRoot->play("cupcake_Idle");
    instantiate(vfx().particleBlockHit, carrier()->jumpPoint());
    sounds().destroyConditionSound(sounds().cupCake);
}

void WinCondition::hideAnimal() {
    // The waitTurn flag is used up even if hits is not 1. An animal that has it set therefore
    // skips one call and goes back to 2 hits on a later one.
    if (std::exchange(waitTurn, false) || hits != 1) return;
    hits = 2;
    sounds().destroyConditionSound(is(mole) ? sounds().turtleInOut : sounds().eggHatch);
    setPins();
}
