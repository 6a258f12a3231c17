#pragma once

#include "board/obstacles/condition_type.h"
#include "engine/component.h"
#include "engine/draw/picture.h"
#include "engine/signal.h"

#include <vector>

class Animator;
class Block;
class WorldText;

/// An obstacle or goal item. Most sit on a cube, as a child of its object; bubbles and curtains hang at a cell. The
/// item knows its kind, the hits that it still needs and its visible parts, the `pins`. The board decides when it is
/// hit.
class WinCondition : public Component {
public:
    using conditionType = ::conditionType;

    /// The highest `order` in a sequence.
    static constexpr int lastTurn = 8;

    conditionType typeCondition = conditionType::bubble;
    /// Where it was placed; its cube may have fallen since.
    int ren = 0;
    int col = 0;
    int hits = 1;
    /// Below 0 any colour hits it from next door; otherwise only a colour whose part shows.
    int forceColorHit = -1;
    /// Its cube neither falls nor is lifted.
    bool gravityOff = false;
    /// A booster struck it, so a pool-8 ball does not count as lost.
    bool safeAction = false;
    bool allowHidePart = true;

    // The template's parts.

    Ref<Object> model;
    /// By colour index where the kind is bound to a colour. An entry may be empty.
    std::vector<Ref<Object>> pins;
    /// The way of a thrown part, in the item's own space.
    std::vector<Vec3> expelPath;
    /// The look of a magic box's pegs while any colour knocks them out.
    Picture modifierMaterial;
    std::vector<Ref<Object>> partToHide;
    std::vector<Ref<Object>> particles;   ///< the automatic laser's two beams
    std::vector<Ref<Object>> cakeOptions; ///< the cupcake's topping for each colour
    Ref<Object> berry, fan, ledOn, warningLight, matchImgCilinder;
    Ref<Animator> animationRoot;
    Ref<WorldText> timerLabel;

    // What single kinds keep.

    int spawnObject = 0;      ///< what a random object turns into
    int timerCounter = 0;     ///< a bomb's countdown or a laser's charge
    int order = 0;            ///< a sequencer's turn
    int hitAcumulator = 0;    ///< the hits that a cupcake has taken
    int colorGenerator = 0;   ///< a cupcake's colour index + 1; 0 draws one for each batch
    float laserTime = 0;      ///< the period of a laser's blink
    bool directionIsH = true; ///< a laser fires along its row
    bool waitTurn = false;    ///< a mole or clam stays out for one more move
    Signal<> OnStartFalling, OnEndFalling;

    bool is(conditionType kind) const { return typeCondition == kind; }
    /// These two are false for anything but a sequencer of either kind.
    bool showsRed() const;
    bool showsGreen() const;
    /// Whether a group of this colour next door hits it.
    bool isValid(int colorB) const;

    /// The cube whose item it still is, or null.
    Block* carrier() const;

    // Showing, hits and removal (win_condition.cpp).

    void show();
    void hide();
    void showParts();
    void hideParts();
    /// Arranges the parts for the hits and the colour binding.
    void setPins();
    void updateHits(int color);
    void updatePins(int color);
    /// Counts it for the contest, and removes it a second later.
    void deleteCondition();
    void inmediateDeleteCondition();
    /// For a bubble or a curtain, which counts its own goal too.
    void destroyCondition(Vec3 partSpawnPoint);

    // What single kinds do (item_kinds.cpp).

    /// A prisoner answers a tap.
    void react();
    void setSecuencerGreen();
    /// These two give a matcher its first symbol, and return it.
    int setMatch(int num);
    int setRandMatch(int lastMatch);
    void match();
    int getMatch() const;
    void setJelly(int color);
    /// False once the countdown has run out.
    bool updateTimer(int val);
    void normalizeTimerBy(int minVal);
    void startShake();
    void startFan();
    void shakeSewing();
    void inflateBallon();
    void laserCharge(int amount);
    void laserReset(int resetTo);
    /// Only the show: the board takes the cubes.
    void fireLaser();
    void hitCake();
    void prisonerStartFall() { OnStartFalling(); }
    void prisonerGoDown() { OnEndFalling(); }
    void releasePrisoner();
    void releasePool8();
    /// A mole or clam that has been out for a whole move goes back in.
    void hideAnimal();

private:
    void setDrawn(bool on);
    bool shows(int pin) const;
    int firstShownPin() const;
    void forcePin(int pin);
    void showFirstPins(int count);
    void randomizePins();
    void expelPin(int pin);
    void deletePin(int pin);

    void showSymbol(int symbol);
    void openLaser();
    void showBeams(bool on);
    Routine laserBeep();

    bool startShakeSewing = false;
};
