#pragma once

/// How level templates and random objects name the items that they ask for.

#include "board/obstacles/condition_type.h"

#include <optional>

class Random;

/// One item to be placed.
struct ItemOrder {
    conditionType kind;
    /// The digit of a cell code. By kind it is the hits, the colour binding (a colour index + 1), the countdown, the
    /// turn, the symbol, the pick or the charge; 0 always asks for the kind's default.
    int digit = 0;
    /// A laser that fires along its column.
    bool vertical = false;

    bool operator==(const ItemOrder&) const = default;
};

/// The item of a cell code's tens and last digit; none for a code that names no item.
std::optional<ItemOrder> itemOfCode(int condition, int digit);

/// The pick that a random object of either set is placed with.
int pickOf(const ItemOrder& randomObject);
bool pickMayGive(int pick, conditionType kind);
/// What a random object of either set turns into. Picks 0 and 10 draw from the first and from the second set.
ItemOrder itemOfPick(int pick, int cubeColor, bool inBottomRow, bool inTopRow, Random& chance);
