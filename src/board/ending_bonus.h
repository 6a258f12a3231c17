#pragma once

class TowerControll;

/// The points that skipping a win's ending would still give: for the moves left, and for the power-ups on the tower.
int unpaidEndingBonus(const TowerControll& board);
