#pragma once

#include "engine/component.h"

#include <string_view>

class Animator;
class TigerDialogs;

/// The mascot of a level's HUD: the equipped cat, in its portal. It reacts to what happens on the board with a pose, a
/// mew and a word, and it arranges the HUD's main panels for the screen's orientation. A reaction that comes while the
/// mascot is busy, the level is ending or a lesson runs is mostly dropped.
class TigerControl : public Component {
public:
    Ref<Animator> spineTiger;
    Ref<Object> spinePortal;
    Ref<TigerDialogs> tigerDialog;

    /// The mascot's frame and the four panels, each with its places in portrait (V) and in landscape (H). A panel is
    /// hung on its place, so that it follows it when the window is resized. The panels are optional.
    Ref<Object> tigerMask, tigerPositionV, tigerPositionH, tigerPositionHEX;
    Ref<Object> movesGO, movesPositionV, movesPositionH;
    Ref<Object> conditionsGO, conditionsPositionV, conditionsPositionH;
    Ref<Object> menuGO, menuPositionV, menuPositionH;
    Ref<Object> starSliderGO, starSliderPositionV, starSliderPositionH;
    /// The two goal slots that change places in portrait.
    Ref<Object> hint3, hint4;

    /// The few-moves reaction has played. The board clears this and the next when the danger is over.
    bool lastMovesFlag = false;
    /// The mascot is worried.
    bool lastMovesAchived = false;

    void playCheers();
    void playCombo(int comboSize);
    void playStar(int star);
    void playCondition();
    void playKill();
    void playRescue();
    void playLastMoves();
    void playSad();
    void playWin();
    void playInBoard();
    void playOutBoard();
    void playBlank();
    void playWinSound();
    void playStarSound(int star);
    void playIdle();
    /// Four small reactions in turn, for a tap on the mascot.
    void fireQiReaction();

    void forceBlank();
    void forceIdle();
    void tigerTutorialSound();

    void MoveTigerVertical() { arrange(false); }
    void MoveTigerHorizontal() { arrange(true); }

private:
    void onCreate() override;
    void onStart() override;

    Routine motionInProgressCoroutine(float coolDown);
    Routine playComboDelayed(int comboSize);
    /// Makes the mascot busy, unless it is already or the level is ending.
    bool beginReaction();
    bool cheer();
    void pose(std::string_view clip, bool loop = false);
    void say(int line);
    void closePortal();

    void arrange(bool landscape);
    void hideHud();

    bool hideUI = false;
    bool horizontal = false;
    bool inverseHints = false;
    bool motionInProgress = false;
    bool forceTutorial = false;
    bool playWinFired = false;
    bool choseTutorialReward = false;
    int idleSelection = 0;
    int choseReaction = 0;
};
