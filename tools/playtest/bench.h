#pragma once

class Arguments;

/// Lets the bot play a crowded level, and prints a `name value` line for each figure that the game's speed is held to.
/// Frames are measured against a bare one in the same run, so that the figures compare across machines.
int runBench(const Arguments& arguments);
