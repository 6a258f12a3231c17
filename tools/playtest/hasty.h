#pragma once

#include "playtest/script.h"

/// Plays levels fast and carelessly, and holds the game to its promises (promises.h). Each failure prints the script
/// that repeats it.
int runHasty(const Arguments& arguments);
