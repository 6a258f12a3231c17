#pragma once

#include "board/rules/grid.h"
#include "engine/component.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Animator;
class Block;
class Fader;
class Text;
enum class Booster;

namespace lessons {
struct Step;
}

/// The tutorial controller of a level scene. On a level's first play it walks the player through that level's lesson,
/// if it has one: lesson_script.h lists the steps, and board_set_ups.h what they do to the tower. The next step comes
/// after the board's intro, a move, the dialog's button, the arming of a booster or a drag. Each group below names the
/// file that holds it; the references are set by scenes/level/lesson.cpp.
class GameTutorial : public Component {
public:
    // The steps (game_tutorial.cpp).

    /// The current step. It is 0 before the controller has started, and the tower cannot be turned until then.
    int tutorialIndex = 0;
    int tutorialLevel = 0;
    /// No further steps in this level.
    bool disableTutorial = false;
    /// False from a lesson's first set-up of the board to the end of the level, in which no deed counts.
    bool allowAchievements = false;
    Ref<Text> skipText;
    Ref<Object> timeCounter, conditions;

    void showTutorialDefend();
    void onDialogWindowOk() { showTutorialDefend(); }
    void disableTutorialDragDefend();
    void cleanTutorialDefend();
    /// Locks the boosters whose lessons lie ahead on the story map.
    void disablePowerUps();
    /// The next step comes by itself, in a moment.
    bool isBetweenSteps() const { return isRunning(pause); }

    // The tower during a lesson (lesson_board.cpp).

    /// Where the hand on the tower points.
    std::optional<Cell> pointedCell;

    void tutorialDefend(int tIndex);
    /// Under the mask only what the hand points at can be played, so that the next step finds the tower it expects.
    bool allows(const Block& touched) const;
    bool allows(Booster booster) const;
    /// The cubes that the mask leaves in the light.
    std::vector<Block*> cubesInTheLight() const;

    // The dialog, the mask and the hands (marks.cpp).

    Ref<Object> dialogWindow, dialogOkButton;
    /// The window stands clear of the lesson's cubes: under them, or in the middle when they are at the bottom.
    Ref<Object> lowSeat, middleSeat;
    Ref<Text> dialogText;
    Ref<Object> canvasSpineTigerDialog;
    Ref<Animator> spineTigerDialog;
    Ref<Fader> towerMask;
    /// The hand on the HUD, its three pictures, and the arrows along which it shows a drag.
    Ref<Object> hand, handPointLeft, handPointRight, handPointDown, dragTrack;
    /// The hand on the tower. It is hidden by being put at the origin.
    Ref<Object> hand3d;
    /// What the hand on the HUD points at.
    Ref<Object> handTarget;
    /// The hand is showing a drag; it has shown one.
    bool helpDrag = false;
    bool markDrag = false;

    /// `dir` is where the avatar stands: "bl", "ul", "cl", "br", "ur" or "cr". Any other code hides it.
    void showDialogWindow(bool buttonOK, std::string textToShow, std::string_view dir, bool center, float displacement);
    void chooseTigerDirection(std::string_view code);
    void hideDialogWindow();
    /// Veils the tower, and keeps it from being turned. In a lesson the veil lifts while a move plays out.
    void masckTower();
    void unMasckTower();
    void pointToDown(Object& target) { pointTo(target, handPointDown, 0); }
    void pointToLeft(Object& target) { pointTo(target, handPointLeft, 0); }
    void pointToRight(Object& target) { pointTo(target, handPointRight, 0); }
    void pointToRightDisplacementY(Object& target, float dispY) { pointTo(target, handPointRight, dispY / 2); }
    void stopHand();
    void tutorialMarkBlock(Vec3 position);
    void stopHand3d();
    void markDragTower(float waitTime = 1);

    // The path mode's steps, told by an avatar that slides in from the side (legacy/path_mode_steps.cpp).

    enum class Side { Left = -1, Right = 1 };

    Ref<Object> avatar, dialogBack;
    Ref<Text> dialog;
    Ref<Object> staminaLevel, healthLevel, coinCounter;
    Ref<Object> freezeButton, reverseButton, slowButton, swapButton, chainButton;
    /// One of these steps is being told.
    bool busy = false;

    void showAvatar(Side side, std::string_view dialogKey, float delay);
    void hideAvatar(Side side);
    void changeDialog(std::string dialogKey);
    void tutorialCleanDragTower();
    void tutorialCleanSelectionPath();
    void tutorialMarkStamina();
    void tutorialMarkHealth();
    void tutorialMarkCoinCounter();
    void tutorialMarkPortrait(Object& portrait, bool left);
    void tutorialMarkPowerUp();
    /// The player has used the power of this name.
    void tutorialCleanPowerUp(std::string dialogKey);
    void tutorialExplainNoNPC();

private:
    static constexpr std::string_view pause = "pause", dragGesture = "dragGesture";

    void onStart() override;
    void onLateUpdate() override;

    bool isFirstPlay() const;
    void runStep(const lessons::Step& step);
    void showTextOf(const lessons::Step& step);
    void finish();
    Routine waitForTutorial(float timeToWait);

    bool isGuiding() const;
    bool isMovePlaying() const;
    void enlarge(Cell cell, bool asPowerUp);
    void shrink(Block& cube);
    void pointAtCell(Cell cell);
    std::vector<Block*> pointedGroup() const;

    void pointTo(Object& target, const Ref<Object>& pointer, float lift);
    void showPointer(const Ref<Object>& pointer);
    void placeMarks();
    void makeWayForMove();
    void placeHand();
    void placeTapHint();
    Routine markDragTowerCoroutine(float waitTime);

    Routine slideAvatarIn(Side side, float delay);
    Routine slideAvatarOut(Side side);
    Routine swapBubble(std::string dialogKey);
    Routine pointAtBar(Ref<Object> bar);
    Routine pointAtCoinCounter();
    Routine pointAtPortrait(Ref<Object> portrait, bool left);
    Routine explainNoNPC();

    std::vector<Block*> enlarged;
    bool masked = false;
    float handLift = 0;
    bool showCoinCounter = false;
    bool showPortrait = false;
};
