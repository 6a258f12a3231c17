#pragma once

class Arguments;

/// `playtest monkey`: random taps, drags, back, focus, resizes, clock jumps and restarts. It fails on an error, a
/// negative count, lives outside 0 to 5, lost progress or a dead end, and then prints what it did as a script.
int runMonkey(const Arguments& arguments);
