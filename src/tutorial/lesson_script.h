#pragma once

/// The lessons of the story levels, step by step. What moves with a lesson to another level: its steps, its set-ups
/// (board_set_ups.cpp), its texts (assets/text/*/tutorial.json), the level's tower and stars (assets/TowerTemplates/),
/// and the level of the booster that it teaches (core/game_controll.h).

#include <vector>

namespace lessons {

/// What a step does, in the order in which it does it.
enum Action : unsigned {
    StopHudHand = 1 << 0,
    StopTowerHand = 1 << 1,
    /// Takes away the dialog, the mask and both hands.
    Clean = 1 << 2,
    Unmask = 1 << 3,
    Mask = 1 << 4,
    /// Shows the text "<level>_<step>", with a button for `Ok`.
    Say = 1 << 5,
    Ok = 1 << 6,
    /// The dialog stands in the middle of the screen, and with `Raised` a little higher.
    Centred = 1 << 7,
    Raised = 1 << 8,
    /// Hands out the booster that the level teaches, and points at its button.
    OfferBooster = 1 << 9,
    PointAtMoves = 1 << 10,
    PointAtGoals = 1 << 11,
    ShowDrag = 1 << 12,
    /// The next step follows after a second.
    Pause = 1 << 13,
    End = 1 << 14,
};

struct Step {
    std::vector<int> levels;
    int number;
    unsigned actions;
    /// The number of its board set-up; 0 for none.
    int setUp = 0;
    int next = number + 1;
    int text = number;

    bool does(Action action) const { return actions & action; }
};

/// Null when the level has no lesson, or its lesson is over.
const Step* stepOf(int level, int number);
/// The levels that have a lesson, ascending.
std::vector<int> levels();

} // namespace lessons
