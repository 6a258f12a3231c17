/*
 * Reads and writes the stored allowance and keeps no state of its own, so its callers share one
 * count. Free spins follow a cooldown, while video spins are a number that is opened once, used up
 * and refilled.
 */
#include "economy/roulette/spin_allowance.h"

#include "data/texts.h"
#include "data/wording.h"
#include "economy/cooldown.h"
#include "online/notifications_system.h"
#include "storage/save_format.h"
#include "storage/stack_sql.h"

namespace spinAllowance {

namespace {

constexpr int noticeId = 2;
constexpr double noticeDelay = 18 * 60 * 60;

} // namespace

std::optional<DateTime> lastFreeSpin() {
    return DateTime::parse(saved::lastFreeSpin.get());
}

bool freeSpinDue() {
    return cooldowns::freeSpin.isOver();
}

TimeSpan timeToFreeSpin() {
    return cooldowns::freeSpin.left();
}

std::string countdown(TimeSpan left) {
    // Fractions are cut off: 2 hours 59 minutes shows as 2 hours, and 1 hour 59 as 119 minutes.
    const bool inHours = left.totalHours() >= 2;
    return wording::counted(static_cast<int>(inHours ? left.totalHours() : left.totalMinutes()), inHours ? "hr" : "mn",
                            2);
}

void takeFreeSpin() {
    // The period runs from the taking, not from when the spin fell due, so free spins do not pile
    // up while the player is away.
    cooldowns::freeSpin.begin();
}

void remind() {
    if (saved::notificationsOff.get() == 0) notices::schedule(noticeId, noticeDelay, texts::game("newTurn"));
}

int videoSpins() {
    return saved::videoSpinsLeft.get();
}

void openVideoSpins(int perPeriod) {
    // Tests for a missing entry, not for zero, so a player who has spent them all gets no more by
    // restarting.
    if (!saved::videoSpinsLeft.exists()) saved::videoSpinsLeft.set(perPeriod);
}

void refillVideoSpins(int perPeriod) {
    if (videoSpins() == 0) saved::videoSpinsLeft.set(perPeriod);
}

void takeVideoSpin() {
    if (videoSpins() > 0) saved::videoSpinsLeft.set(videoSpins() - 1);
}

bool videoShown() {
    return saved::videoSpinOffered.get() == 1;
}

void setVideoShown(bool shown) {
    saved::videoSpinOffered.set(shown);
}

void leaveQueue() {
    if (StackSQL::getPrioridad("Roulette") == saved::older::queuePriority.get()) StackSQL::NoAvailable("Roulette");
}

} // namespace spinAllowance
