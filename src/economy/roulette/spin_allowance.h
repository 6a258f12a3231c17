#pragma once

/// The roulette's allowance, as it is stored: a free spin every 13 hours, and a few for videos in between. The older
/// roulette draws on the same one.

#include "platform/date_time.h"

namespace spinAllowance {

/// Nothing when it is missing or cannot be read: then a spin is due.
std::optional<DateTime> lastFreeSpin();
bool freeSpinDue();
TimeSpan timeToFreeSpin();
/// "05 Hours", or under two hours "90 Minutes".
std::string countdown(TimeSpan left);
/// Begins a new period now.
void takeFreeSpin();
/// Schedules the notice of the next free spin, unless notifications are off.
void remind();

int videoSpins();
/// Gives a player who has never had any a period's worth.
void openVideoSpins(int perPeriod);
/// Only if all have been spent.
void refillVideoSpins(int perPeriod);
void takeVideoSpin();
/// A video was played for a spin since the last free one fell due.
bool videoShown();
void setVideoShown(bool shown);

/// Takes the roulette out of the first window queue, if it is its turn there.
void leaveQueue();

} // namespace spinAllowance
