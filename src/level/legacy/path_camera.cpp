/*
 * Turns and raises the camera in path mode, and spends the stocks of the player's powers.
 * cameraRotation returns the turn for one frame, lifts the camera on the way, and notes whether
 * the player drags, which the stamina timer reads. Powers pass through `use`, which takes one from
 * the stock, and then start a named routine or set a flag in the game. Freezing, pushing and
 * swapping share one countdown, tmpFreezeCoolDown.
 */
#include "level/legacy/path_camera.h"

#include "board/tower_controll.h"
#include "core/controller_access.h"
#include "core/data_base.h"
#include "engine/screen.h"
#include "engine/time.h"
#include "level/camera_controll.h"
#include "platform/window.h"
#include "storage/legacy/sqlite_queries_class.h"

#include <algorithm>

using surroundings::game;
using surroundings::sounds;

namespace {

constexpr float degreesPerDraggedPixel = 6;
constexpr float slowmoAmount = 3;
constexpr float creep = 0.001f;
constexpr std::string_view freezing = "freezing";
constexpr std::string_view slowmo = "slowmo";

void takeFromStock(int& stock, const char* storedAs) {
    SQLiteQueriesClass::insertPower(--stock, storedAs);
}

/// False when the level is over or none is left.
bool use(int& stock, const char* power, const char* storedAs) {
    // Success costs one from the stock, so callers test their own conditions before they call.
    if (game().stop || stock < 1) return false;
    game().GA_powerUpUsed(power);
    takeFromStock(stock, storedAs);
    return true;
}

} // namespace

void PathCamera::onStart() {
    rig = &object().get<CameraControll>();
    rotationSpeed = DataBase::rotationSpeed;
    actualStamina = game().maxStamina;
    every(0.1f, [this] { spendStamina(); }, game().delayStartGame);
}

float PathCamera::cameraRotation(bool cameraDrag, float deltaDirection) {
    dragging = cameraDrag;
    // Returns before climb, so a frozen camera neither turns nor rises.
    if (game().stop || rig->freezeCamera) return 0;
    const float push = dragging && actualStamina > 1 ? deltaDirection : 0;
    // Dragging changes the climb as well as the turn: a push of 0.5 halves the creep, and after a
    // reversal the same push makes it 1.5 times as fast.
    climb(1 - push * upDirection);
    const float speed =
        rotateCameraAuto ? degreesPerDraggedPixel * push - rotationSpeed : degreesPerDraggedPixel * deltaDirection;
    return speed * gameTime::delta();
}

Routine PathCamera::reduceDeltaDirection() {
    constexpr float loss = 0.1f;
    do {
        co_await seconds(0.1f);
        // The clamp takes no more than what is left, so the value lands exactly on zero and the
        // loop can end: 0.25, 0.15, 0.05, 0. It works the same from below zero.
        rig->deltaDirection -= std::clamp(rig->deltaDirection, -loss, loss);
    } while (rig->deltaDirection != 0);
}

void PathCamera::climb(float hurry) {
    const float overLimit = game().towerControll->maxCharHeight() - rig->toleranceLimit->worldPosition().y;
    // Under the limit the camera creeps with time. Once the highest character is above it, the
    // camera rises by the whole excess at once, whatever the frame time.
    const float rise = overLimit < 0 ? creep * hurry * DataBase::upSpeed * gameTime::delta() : overLimit;
    object().setWorldPosition(object().worldPosition() + axis::up * rise);
}

void PathCamera::spendStamina() {
    if (dragging && actualStamina > 0)
        actualStamina -= game().staminaConsumByDeciSecond;
    else if (actualStamina < game().maxStamina)
        actualStamina += game().staminaRegenByDeciSecond;
}

void PathCamera::onFreeze() {
    if (!rig->freezeCamera && use(game().freezeCount, "Freeze", "Freeze")) freeze();
}

void PathCamera::freeze() {
    // A freeze already running gets the new countdown instead of a second routine beside it.
    tmpFreezeCoolDown = game().freezeCoolDown;
    if (!isRunning(freezing)) run(freezing, freezeCoroutine());
}

Routine PathCamera::freezeCoroutine() {
    rig->freezeCamera = true;
    audio::play(sounds().freezeSound);
    frost->setActive(true);
    // Counts whole seconds after each wait: 3 lasts three seconds, and 0 or less still lasts one.
    do co_await seconds(1);
    while (--tmpFreezeCoolDown > 0);
    audio::play(sounds().unFreezeSound);
    frost->setActive(false);
    rig->freezeCamera = false;
}

/// A free freeze, for as long as the player needs to use the power just armed.
void PathCamera::holdFrozen() {
    freeze();
    run(keepFreezeCoroutine());
}

Routine PathCamera::keepFreezeCoroutine() {
    do {
        // Renewed ten times a second, while freezeCoroutine takes off one a second, so the
        // countdown cannot run out as long as a power is armed.
        tmpFreezeCoolDown = 2;
        co_await seconds(0.1f);
    } while (game().executeAllTiles || game().executeOneTile || game().allowOnePush);
    // Lets the freeze end at its next tick, up to a second later.
    tmpFreezeCoolDown = 0;
}

void PathCamera::onPush() {
    if (game().executeOneTile || !use(game().oneTileCount, "Push", "Destroy")) return;
    game().allowOnePush = true;
    holdFrozen();
}

void PathCamera::onSwap() {
    if (game().executeAllTiles || !use(game().allTilesCount, "Swap", "Swap")) return;
    game().executeAllTiles = true;
    holdFrozen();
}

void PathCamera::onSlow() {
    if (!isRunning(slowmo) && use(game().slowmoCounter, "Slow", "Slow")) run(slowmo, slowmoCoroutine());
}

Routine PathCamera::slowmoCoroutine() {
    // The cast comes before the division, so that 5 seconds split into two halves of 2.5.
    const float half = static_cast<float>(game().slowmoCoolDown) / 2;
    rotationSpeed /= slowmoAmount;
    rig->slowIstance->setActive(true);
    audio::play(sounds().slowDownSound);
    co_await seconds(half);
    audio::play(sounds().speedUpSound);
    co_await seconds(half);
    // Multiplies back instead of restoring a stored speed, so a reversal made meanwhile survives:
    // 30 becomes 10, is reversed to -10, and ends at -30.
    rotationSpeed *= slowmoAmount;
    rig->slowIstance->setActive(false);
}

void PathCamera::onReverse() {
    if (!use(game().inverseCount, "Reverse", "Reverse")) return;
    rotationSpeed = -rotationSpeed;
    // Flips along with the speed, so that cameraRotation lets a drag act on the climb the other
    // way round. A second use undoes both.
    upDirection = -upDirection;
    audio::play(sounds().reverseSound);
    instantiate(rotationSpeed > 0 ? forwardParticle : backwardParticle, rig->slowIstance->worldPosition());
}

void PathCamera::onChain() {
    // While chain selections remain, another press costs nothing and does not refill them.
    if (game().actualChainCounter > 0 || !use(game().chainSelectionCounter, "Chain", "Comodin")) return;
    audio::play(sounds().chainSound);
    game().actualChainCounter = game().maxChainCounter;
}

void PathCamera::onZoom() {
    platform::window().turnUpright();
}

float PathCamera::DeviceDiagonalSizeInInches() {
    return glm::length(screen::size()) / platform::window().pixelsPerInch();
}
