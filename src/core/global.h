#pragma once

#include "engine/per_launch.h"

/// Numbers that the whole game shares. The level gates are compared with the player's highest level.
struct Global {
    static constexpr int MIN_LEVEL_FOR_SHARE = 10;
    static constexpr int MIN_LEVEL_FOR_CONTINUE_BY_VIDEO = 1000;
    static constexpr int MIN_LEVEL_FOR_PU_ARROWS = 3;
    static constexpr int MIN_LEVEL_FOR_PU_BOMBS = 5;
    static constexpr int MIN_LEVEL_FOR_PU_COLOR = 7;

    /// From this level on, a player who has bought nothing sees the banner.
    static constexpr int MIN_LEVEL_FOR_BANNER = 3;
    /// With this many moves left, or fewer, the HUD and the mascot warn.
    static constexpr int FEW_MOVES = 5;

    /// The price of extra moves and its rise per purchase: free in the first tier, paid in the later one.
    static constexpr int FT_INITIAL_EXTRA_MOVES_COST = 0;
    static constexpr int FT_INCREMENT_EXTRA_MOVES_COST = 0;
    static constexpr int LT_INITIAL_EXTRA_MOVES_COST = 30;
    static constexpr int LT_INCREMENT_EXTRA_MOVES_COST = 15;

    /// The prices in force, which the HUD takes from a tier when a level starts.
    static inline PerLaunch<int> INITIAL_EXTRA_MOVES_COST{LT_INITIAL_EXTRA_MOVES_COST};
    static inline PerLaunch<int> INCREMENT_EXTRA_MOVES_COST{LT_INCREMENT_EXTRA_MOVES_COST};
};
