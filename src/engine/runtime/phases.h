#pragma once

/// What the loop asks of the engine's systems in each step, and at shut-down. For the engine's own use.

namespace phase {

void advanceTime();
void readInput();
void raiseGestures();
void loadScenes();
void findContacts();
void advanceTweens();
void mixSound();

void resetTime();
void resetInput();
void resetScenes();
void resetTweens();
void resetSound();

} // namespace phase
