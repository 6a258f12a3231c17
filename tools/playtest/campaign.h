#pragma once

#include "playtest/script.h"

/// Plays the story as a patient player would, by taps alone: from the first start through every lesson, gift and
/// window, with restarts, nights and waits for lives. Prints a line for each level once its win is stored. A try has
/// two continues at most, so a level that cannot be won is a failure. With `--hasty` a second player follows, who
/// presses Play and Next at the first moment, and must end with the same `Keepsakes`.
int runCampaign(const Arguments& arguments);
