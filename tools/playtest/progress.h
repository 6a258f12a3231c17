#pragma once

struct LevelId;

/// Writes the save of a player who has passed the first run with consent, won story levels 1 to `levels` with three
/// stars, and taken the gifts and lessons on the way, so that nothing pops up on their account. Lives are full; coins
/// and boosters are left as they are.
void seedProgress(int levels);
/// The save of a player who has just reached that level.
void seedProgressBefore(LevelId level);
