#pragma once

#include "playtest/script.h"

/// `playtest levels`: the bot plays each chosen level with several seeds. A CSV line a level goes to standard output,
/// and a summary by world to standard error. It fails when a play got stuck or met an error.
int runLevels(const Arguments& arguments);
