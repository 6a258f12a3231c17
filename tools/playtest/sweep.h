#pragma once

#include "playtest/script.h"

/// Opens every window and presses every button that looks alive, in every state that changes what is possible. A press
/// of which nothing comes fails with the script that repeats it.
int runSweep(const Arguments& arguments);
