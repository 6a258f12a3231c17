#pragma once

#include "playtest/script.h"

/// Plays the story as a patient player would, by taps alone: from the first start through every lesson, gift and
/// window, with restarts, nights and waits for lives. Prints a line for each level once its win is stored.
int runCampaign(const Arguments& arguments);
