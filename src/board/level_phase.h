#pragma once

/// Where a level stands: what `TowerControll::phase` answers, and every control asks before it acts. In the order in
/// which a level passes through them; docs/architecture.md draws the roads between them.
enum class LevelPhase {
    Playing,  ///< The tower takes a tap.
    Settling, ///< A move has hit its cubes, and its lock still holds.
    Blasting, ///< A power-up, a booster or a laser has cubes yet to hit.
    Judging,  ///< A lose counter has run out, but what still falls may complete the goals.
    Offer,    ///< Extra moves are on offer, or about to be.
    Won,
    Lost,
};

/// Nothing can change the outcome any more.
constexpr bool isDecided(LevelPhase phase) {
    return phase == LevelPhase::Won || phase == LevelPhase::Lost;
}
