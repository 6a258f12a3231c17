#pragma once

#include "engine/object.h"
#include "engine/tween.h"

#include <array>
#include <string>

class Camera;
class GameHuds;
class Navigator;
class ScreenShoot;
class TigerControl;
struct Gesture;
enum class Booster;

/// The controller of the level scene. Its object is the camera rig: it stands on the tower's axis, and turning it takes
/// the view around the tower. It frames the tower, turns with the player's drags, keeps the HUD's counters fresh, and
/// is everyone's road to the HUD.
class CameraControll : public Component {
public:
    // What the scene sets.

    Ref<Camera> mainCam;
    Ref<GameHuds> gameHuds;
    Ref<TigerControl> tigerControl;
    Ref<ScreenShoot> mainScreenShoot;
    Ref<Navigator> navControll;
    Ref<Object> killBox;
    Ref<Object> toleranceLimit;
    Ref<Object> slowIstance;

    /// By booster, 1 while its free use is shown.
    std::array<int, 5> extraInfinitePowCounter{};
    int killBoxRow = -1;
    bool freezeCamera = false;
    bool quitScene = false;

    // The view (camera_controll.cpp).

    /// In [0, 360). At `cube::facingYaw` the camera faces column 0; higher columns lie to the viewer's left.
    float yaw() const;
    /// Whether the finger that is down is turning the tower.
    bool isDragged() const { return dragTurns; }
    /// Turns to a column at once, and stops any drift.
    void faceColumn(int column);
    /// `curve` is 1 for a soft start and end, 2 for a soft start, 3 for a soft end and 4 for an even speed.
    void autoRotateTower(float degreesOnY, float timeToRotate, int curve);
    void shakeCameraPosition(float streng);
    void doFreezeCamera() { freezeCamera = true; }
    void doReleaseCamera() { freezeCamera = false; }
    void disableKillBox();
    void resetCamera(float timeToReset);
    void resetCameraToHigestChar(float timeToReset);
    void resetCameraToWinPosition(float timeToReset);

    // The HUD's counters and buttons (camera_controll_hud.cpp).

    void mapWinConditions();
    void mapLooseConditions();
    /// Where a goal's particle flies to.
    Object* getHintTarget() const;
    /// Fills in the summary of the pause window.
    void fillPauseSummary();
    void refreshBoosterCounters();
    /// Arms a booster, if the level runs and the player has one.
    void armBooster(Booster booster);
    void resetPU();
    void onSound(bool desactiveAudio);
    /// Minutes and seconds, or from an hour up hours and minutes.
    static std::string castToClock(int secs);

    // The result and the ways out (level_result.cpp).

    /// Stores a win at its verdict, with the score so far, so that nothing during the celebration can lose it.
    void secureWin();
    /// Books a win's new stars for the achievements and the contest. Only the first call counts.
    void bookStars();
    /// Books a level that has ended, once, and words its result.
    void saveData();
    /// Stores a win, or takes a life for anything else. Only the first call counts.
    void exitReferences();
    /// The following level after a win, or the map when there is none; the same level after a loss.
    void onNext();
    void onRepeat();
    void onSkip();
    /// Leaves for the map at the end of a step.
    void quitLevel() { quitScene = true; }

private:
    friend class PathCamera;

    void onStart() override;
    void onUpdate() override;
    void onLateUpdate() override;
    void onFocus(bool focused) override;
    void onQuit() override;

    void listenToGestures();
    void beginTurn(const Gesture& gesture);
    void endTurn();
    void freeCameraRotation();
    void turnBy(float degrees);
    void layOutCamera();
    void moveRigTo(float height);

    /// Answers whether this call was the one that booked it.
    bool bookResult();
    void returnHeldLife();
    void leaveLevel();
    void refreshHealthBar();

    /// Off in the path mode, where the camera moves by itself.
    bool overrideFreeCamera = true;
    /// A press may slide up and down over the cubes, and turns the tower once it has moved sideways. In the path mode
    /// only one that began beside the cubes does.
    bool dragTurns = false;
    /// The last movement of the drag in pixels, dying down from step to step.
    float deltaDirection = 0;
    Vec3 originalPosition{0};
    /// What the camera was last laid out for.
    Vec2 framedScreen{0};
    int framedRows = 0;
    float wallScale = 1;
    int lastHealth = 0;
    Tween shake;
    bool starsBooked = false;
    bool resultSaved = false;
    bool execReferencesOnce = false;
    /// A life was taken when the focus went, and is owed when it returns.
    bool lifeHeld = false;
};
