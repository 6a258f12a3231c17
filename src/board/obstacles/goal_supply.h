#pragma once

class TowerControll;

/// False when too little is left of some goal's kind, and nothing can bring more, so that no number of moves would
/// complete the level. What luck may still bring counts as there. Asking changes nothing.
bool goalsWithinReach(const TowerControll& board);

/// In waves, or out of a jail that is there or may yet appear.
bool invadersMayCome(const TowerControll& board);
