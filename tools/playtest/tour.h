#pragma once

class Arguments;

/// `playtest tour`: walks through the screens that the given scripts visit, in another language and in both
/// orientations, and fails on a label that overflows, has a character that no font draws, or asks for an unknown key.
int runTour(const Arguments& arguments);
