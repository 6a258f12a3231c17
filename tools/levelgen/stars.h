#pragma once

#include "storage/star_table.h"

struct LevelPlan;
class Rehearsal;

/// The stars for a level with that many moves, from the real endings of some of the two players' wins.
StarTable::Level starsFor(const LevelPlan& plan, int moves, const Rehearsal& thorough, const Rehearsal& casual);
