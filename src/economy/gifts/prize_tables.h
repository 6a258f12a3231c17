#pragma once

/// What each source of rewards gives. Nothing here grants or shows anything.

#include "economy/gifts/gift.h"

class Random;

namespace prizes {

inline constexpr int rouletteRows = 8;

/// The row on which a uniform `value` from 0 to 1 falls.
int rouletteRow(bool premium, float value);
/// What the wheel shows for a row: the prize's kind, or one of the premium pairs.
TypeOfPresent rouletteKind(bool premium, int row);
Gifts roulette(bool premium, int row);

/// One of the boosters that achievements and the map's presents give, as a row from 2 to 8.
int drawBoosterRow(Random& random);
Gift boosterOfRow(int row);

inline constexpr int jarRowsDrawn = 7;
/// The first round of the star jar shows the booster first, later ones the coins.
Gifts jar(int row, bool coinsFirst);
/// Place 0 is the winner's.
Gifts contest(int place);
/// The map's video button.
Gift video(int highestLevel, Random& random);

/// Improves `gifts` for a watched video, and returns what must be granted on top. `extra` is a kind that is not yet
/// among them, or unlimited lives.
Gifts improve(Gifts& gifts, TypeOfPresent extra);

} // namespace prizes
