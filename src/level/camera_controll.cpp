/*
 * Runs the camera rig of a level. The start lays out the view and stores the visit; each update
 * lays it out again after a change of window or rows, turns the rig and refreshes the HUD. The
 * gesture handlers only note a drag in dragTurns and deltaDirection, and the update makes a
 * rotation of it. Turning goes through turnBy, so drags, drift and tweens add up. With
 * overrideFreeCamera the drag turns the rig directly; without it PathCamera supplies the angle.
 */
#include "level/camera_controll.h"

#include "board/block.h"
#include "board/legacy/swap_selection.h"
#include "board/tower_controll.h"
#include "core/controller_access.h"
#include "engine/camera.h"
#include "engine/input.h"
#include "engine/screen.h"
#include "level/crown_box.h"
#include "level/legacy/path_camera.h"
#include "level/tiger_control.h"
#include "level/tower_framing.h"
#include "storage/save_format.h"
#include "tutorial/game_tutorial.h"

#include <algorithm>

using surroundings::game;

namespace {

/// What is left of a drag is divided by this in every step.
constexpr float manualSlowmoAmount = 1.3f;
constexpr float smallestDrift = 0.01f;
constexpr int pathModeRowsInView = 10;
constexpr float degreesPerGearClick = 18;

} // namespace

void CameraControll::onStart() {
    overrideFreeCamera = game().typeGameplay != GameControll::gamplayType::Conquer;
    originalPosition = object().worldPosition();
    listenToGestures();
    after(game().delayStartGame, [] { game().gameTutorial->tutorialMarkPowerUp(); });
    layOutCamera();
    saved::levelVisit.set(saved::LevelVisit::Entered);
    // The path mode and the endless level store the visit only, and leave the map's last level and
    // win mark as they were.
    if (!overrideFreeCamera || game().level == GameControll::endlessLevel) return;
    const MapKind map = game().currentMap();
    saved::lastStartedOn(map).set(game().level);
    saved::justWonOn(map).set(0);
}

void CameraControll::onUpdate() {
    if (screen::size() != framedScreen || game().towerControll->getRen() != framedRows) layOutCamera();

    const Ref<GameTutorial>& tutorial = game().gameTutorial;
    // A drag before this point is still noted in deltaDirection, but turns nothing yet.
    if (game().gameStarted && tutorial && tutorial->tutorialIndex != 0) {
        if (overrideFreeCamera)
            freeCameraRotation();
        else
            turnBy(object().get<PathCamera>().cameraRotation(dragTurns, deltaDirection));
        refreshHealthBar();
    }
    refreshBoosterCounters();
    mapWinConditions();
    mapLooseConditions();
    killBoxRow = roundToInt(killBox->worldPosition().y / game().towerControll->colHeight);
}

/// The step's last cubes have been counted by now, and may have won the level.
void CameraControll::onLateUpdate() {
    if (quitScene) leaveLevel();
}

void CameraControll::layOutCamera() {
    framedScreen = screen::size();
    framedRows = game().towerControll->getRen();
    // The path mode's towers are higher than the view, which climbs them.
    const int rowsInView = overrideFreeCamera ? framedRows - 1 : std::min(framedRows - 1, pathModeRowsInView);
    // With 15 rows the free camera frames 14 and the path mode 10; with 8 rows both frame 7.
    const TowerFraming framing = frameTower(rowsInView, framedScreen);

    // The shake moves the same camera object whose position is set next, so it has to end first.
    shake.kill();
    mainCam->object().setPosition(framing.position).setEuler({framing.pitch, 0, 0});
    mainCam->fieldOfView = framing.fieldOfView;
    mainCam->lensShift = framing.lensShift;
    wallScale = framing.wallScale;
    game().isExtraLargeDevice();
    if (screen::isLandscape())
        tigerControl->MoveTigerHorizontal();
    else
        tigerControl->MoveTigerVertical();
}

void CameraControll::listenToGestures() {
    // Each event is tested anew until one counts as a turn; from then on each overwrites
    // deltaDirection, and the update uses the latest.
    gestures().drag.connect(*this, [this](const Gesture& gesture) {
        if (!dragTurns) beginTurn(gesture);
        if (dragTurns) deltaDirection = gesture.delta.x;
    });
    gestures().dragEnd.connect(*this, [this](const Gesture&) {
        if (dragTurns) endTurn();
    });
}

void CameraControll::beginTurn(const Gesture& gesture) {
    dragTurns = gesture.sideways && (overrideFreeCamera || !gesture.picked || !gesture.picked->find<Block>());
    if (!dragTurns) return;
    if (!overrideFreeCamera) return game().gameTutorial->tutorialCleanDragTower();
    TowerControll& board = *game().towerControll;
    // A locked board keeps its selection, but the turn goes on, since dragTurns is already set.
    if (board.isLocked()) return;
    if (auto* swaps = board.object().find<SwapSelection>())
        swaps->resetMatch();
    else
        board.resetSelection();
}

void CameraControll::endTurn() {
    dragTurns = false;
    // The free camera keeps its last movement, which freeCameraRotation lets die down.
    if (!overrideFreeCamera) deltaDirection = 0;
    if (!freezeCamera) game().gameTutorial->disableTutorialDragDefend();
    game().towerControll->resetHelpSystem(true);
}

void CameraControll::freeCameraRotation() {
    const bool turns = !freezeCamera && game().towerControll->phase() < LevelPhase::Offer;
    // The first lesson says "scrolling", so the wheel is a short drag: about a column a notch.
    if (input::wheel() != 0 && turns && !input::pointerHeld() && !input::pointerOnCanvas()) {
        // The drift adds up as a geometric series: a first step d travels d / (1 - 1 / 1.3) in
        // all, about 4.33 d. The factor of about 0.23 cancels that, so one notch comes to
        // cube::side * wallScale, less the little that smallestDrift cuts off.
        deltaDirection += input::wheel() * cube::side * wallScale * (1 - 1 / manualSlowmoAmount);
        endTurn();
    }
    // While turning is not allowed the drift is kept as it is, neither applied nor reduced.
    if (!turns || deltaDirection == 0) return;
    // The wall keeps up with the finger, at any size of window and tower.
    turnBy(glm::degrees(deltaDirection / wallScale / cube::towerRadius));
    // A full turn has 20 clicks: a yaw of 95 gives 5.28 and so click 5, and 355 gives click 20,
    // not 0.
    game().soundControll->playGear(roundToInt(yaw() / degreesPerGearClick));
    // A movement of 10 goes on as 7.7, then 5.9. Division alone would take very long to reach 0,
    // so it is cut off below smallestDrift.
    deltaDirection = std::abs(deltaDirection) < smallestDrift ? 0 : deltaDirection / manualSlowmoAmount;
}

float CameraControll::yaw() const {
    return wrap(object().euler().y, 360.f);
}

void CameraControll::turnBy(float degrees) {
    object().setEuler({0, wrap(yaw() + degrees, 360.f), 0});
}

void CameraControll::faceColumn(int column) {
    deltaDirection = 0;
    // turnBy adds to the present yaw, so that is subtracted to land on an absolute angle. At 15
    // degrees per column, column 2 ends 30 degrees past facingYaw.
    turnBy(cube::facingYaw + static_cast<float>(column * game().towerControll->size().degreesPerColumn()) - yaw());
}

void CameraControll::autoRotateTower(float degreesOnY, float timeToRotate, int curve) {
    constexpr Ease eases[] = {Ease::InOutSine, Ease::InSine, Ease::OutSine, Ease::Linear};
    if (curve < 1 || curve > std::ssize(eases)) return;
    // It turns by differences, so that a drag meanwhile adds to it.
    const auto begin = [this, degreesOnY]() -> tween::Apply {
        // done holds the progress of the previous call. On a turn of 90 degrees, going from 0.25
        // to 0.4 adds 13.5 degrees.
        return [this, degreesOnY, done = 0.f](float t) mutable { turnBy(degreesOnY * (t - std::exchange(done, t))); };
    };
    tween::start(*this, timeToRotate, begin).ease(eases[curve - 1]);
}

void CameraControll::shakeCameraPosition(float streng) {
    shake.kill();
    shake = tween::shakePosition(mainCam->object(), {streng, 0, streng}, streng * 10 + 1.5f);
}

void CameraControll::disableKillBox() {
    killBox->setActive(false);
}

void CameraControll::moveRigTo(float height) {
    // Each of the delayed resets below therefore also ends a freeze once it moves the rig.
    freezeCamera = false;
    tween::moveWorld(object(), {originalPosition.x, height, originalPosition.z}, 1.5f).ease(Ease::InOutCubic);
}

void CameraControll::resetCamera(float timeToReset) {
    // The stop is tested at the call, not after the delay, so a later one does not cancel the
    // move.
    if (!game().stop) after(timeToReset, [this] { moveRigTo(originalPosition.y); });
}

void CameraControll::resetCameraToHigestChar(float timeToReset) {
    if (game().stop) return;
    after(timeToReset, [this] {
        const float highest = game().towerControll->maxCharHeight();
        // With no height above 0 the rig stays where it is; otherwise it goes no lower than its
        // starting height.
        if (highest > 0) moveRigTo(std::max(highest, originalPosition.y));
    });
}

void CameraControll::resetCameraToWinPosition(float timeToReset) {
    // Unlike the two resets above, this one also runs while the game is stopped.
    after(timeToReset, [this] {
        moveRigTo(game().towerControll->crownInstance->get<CrownControll>().winCameraPosition->worldPosition().y);
    });
}
