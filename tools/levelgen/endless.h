#pragma once

#include "storage/level_template.h"

#include <string>
#include <utility>
#include <vector>

/// The endless level and its six variants, by template name.
std::vector<std::pair<std::string, LevelTemplate>> designEndlessLevels();
