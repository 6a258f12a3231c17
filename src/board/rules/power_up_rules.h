#pragma once

#include "board/rules/blast_shapes.h"

#include <span>

/// Effect codes name what goes off at a cell. The first four are also the kinds of power-up and the
/// numbers of their preview marks; a combination is ten times its strongest kind plus its second.
namespace effect {

constexpr int none = 0;
constexpr int horizontalArrow = 1;
constexpr int verticalArrow = 2;
constexpr int bomb = 3;
constexpr int color = 4;
constexpr int areaBooster = 7;
constexpr int colorBooster = 8;
constexpr int firstCombination = 11;
constexpr int bigBomb = 33;
constexpr int firstColorCombination = 41;
constexpr int autoLaserRow = 51;
constexpr int manualLaserRow = 52;
constexpr int autoLaserColumn = 61;
constexpr int manualLaserColumn = 62;

/// The cells that a code takes at once; the colour effects choose theirs by colour instead.
BlastShape shapeOf(int code);

/// Seconds until a combination with a colour power-up clears its colour; 0 for every other code.
float colorFollowUpDelay(int code);

/// For how many block-fall units the board refuses touches after a tap that fires this code.
int lockUnits(int code);

/// A power-up as a member of a combination.
struct Member {
    int kind = none;
    int colorTarget = 0;
};

/// What a group of touching power-ups fires as one.
struct Combination {
    int code = none;
    int colorTarget = 0;
};

/// The members come in selection order, the tapped one first.
Combination combine(std::span<const Member> members);

/// The smallest groups that leave each kind of power-up.
struct GroupSizes {
    int arrow = 5;
    int bomb = 8;
    int color = 11;
};

/// The kind that a group of `cubes` leaves, or `none`. A kind that the player has not reached yet
/// gives way to the next smaller one.
int powerUpForGroup(int cubes, bool widerThanTall, int highestLevel, GroupSizes sizes = {});

} // namespace effect
