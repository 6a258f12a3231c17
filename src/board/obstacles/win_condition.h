#pragma once

#include "board/obstacles/condition_type.h"
#include "engine/component.h"
#include "engine/signal.h"

#include <vector>

class WorldText;

/// An obstacle or goal item. Most sit on a cube, as a child of its object; bubbles and curtains hang at a cell. The
/// item knows its kind, the hits that it still needs and its visible parts, the `pins`. The board decides when it is
/// hit.
class WinCondition : public Component {
public:
    using conditionType = ::conditionType;

    conditionType typeCondition = conditionType::bubble;
    /// Where it was placed; its cube may have fallen since.
    int ren = 0;
    int col = 0;
    int hits = 0;
    /// Below 0 any colour hits it from next door; otherwise only a colour whose part shows.
    int forceColorHit = -1;
    /// Its cube neither falls nor is lifted.
    bool gravityOff = false;
    /// A booster struck it, so a pool-8 ball does not count as lost.
    bool safeAction = false;
    bool allowHidePart = true;
    float originalScale = 1;

    // The template's parts.

    Ref<Object> model;
    /// By colour index where the kind is bound to a colour. An entry may be empty.
    std::vector<Ref<Object>> pins;
    std::vector<Ref<Object>> expelPoints;
    std::vector<Ref<Object>> partToHide;
    std::vector<Ref<Object>> particles;   ///< the automatic laser's two beams
    std::vector<Ref<Object>> cakeOptions; ///< the cupcake's topping for each colour
    Ref<Object> berry, fan, ledOn, matchImgCilinder;
    Ref<WorldText> timerLabel;

    // What single kinds keep.

    int spawnObject = 0;        ///< what a random object turns into
    int timerCounter = 0;       ///< a bomb's countdown or a laser's charge
    int order = 0;              ///< a sequencer's turn
    int hitAcumulator = 0;      ///< the hits that a cupcake has taken
    int colorGenerator = 0;     ///< a cupcake's colour index + 1; 0 draws one for each batch
    float laserTime = 1;        ///< the period of a laser's blink
    bool directionIsH = true;   ///< a laser fires along its row
    bool spawnCoolDown = false; ///< a balloon bursts when its cube next opens
    bool waitTurn = false;      ///< a mole or clam stays out for one more move
    Signal<> OnStartFalling, OnEndFalling;

    bool is(conditionType kind) const { return typeCondition == kind; }
    /// These two are false for anything but a sequencer of either kind.
    bool showsRed() const;
    bool showsGreen() const;
    /// Whether a group of this colour next door hits it.
    bool isValid(int colorB) const;

    void show();
    void hide();
    void showParts();
    void hideParts();

    void updateHits(int color);
    void updatePins(int color);
    /// Counts it for the contest, and removes it a second later.
    void deleteCondition();
    void inmediateDeleteCondition();
    /// A prisoner answers a tap.
    void react();

    void setSecuencerGreen();
    void setRandomSecuencerGreen();
    void match();
    void laserCharge(int amount);
    void shakeSewing();
    void hitCake(int step);
    void prisonerStartFall();
    void prisonerGoDown();
    void releasePrisoner();
    void releasePool8();

private:
    void onStart() override;
    void setDrawn(bool on);
};
