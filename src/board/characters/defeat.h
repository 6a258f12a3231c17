#pragma once

#include "board/obstacles/condition_type.h"
#include "engine/math.h"

/// Counts a beaten enemy for the contest and for its goal, with the mascot's cheer and a spark that flies to the HUD.
void countDefeat(conditionType kind, std::string_view goalKey, Vec3 where);
