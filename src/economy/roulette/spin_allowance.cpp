#include "economy/roulette/spin_allowance.h"

#include "data/texts.h"
#include "data/wording.h"
#include "online/notifications_system.h"
#include "platform/clock.h"
#include "platform/preferences.h"
#include "storage/stack_sql.h"

using platform::prefs;

namespace spinAllowance {

namespace {

constexpr double hoursBetweenSpins = 13;
constexpr int noticeId = 2;
constexpr double noticeDelay = 18 * 60 * 60;
constexpr const char* videoSpinsKey = "RouletteRemainingShifts";

} // namespace

std::optional<DateTime> lastFreeSpin() {
    return DateTime::parse(prefs().getString("RouletteLastTime"));
}

bool freeSpinDue() {
    return timeToFreeSpin() <= TimeSpan{};
}

TimeSpan timeToFreeSpin() {
    return lastFreeSpin().value_or(DateTime{}).addHours(hoursBetweenSpins) - platform::clock().now();
}

std::string countdown(TimeSpan left) {
    const bool inHours = left.totalHours() >= 2;
    return wording::counted(static_cast<int>(inHours ? left.totalHours() : left.totalMinutes()), inHours ? "hr" : "mn",
                            2);
}

void takeFreeSpin() {
    prefs().setString("RouletteLastTime", platform::clock().now().toString());
}

void remind() {
    notices::schedule(noticeId, noticeDelay, texts::game("newTurn"));
}

int videoSpins() {
    return prefs().getInt(videoSpinsKey);
}

void openVideoSpins(int perPeriod) {
    if (!prefs().has(videoSpinsKey)) prefs().setInt(videoSpinsKey, perPeriod);
}

void refillVideoSpins(int perPeriod) {
    if (videoSpins() == 0) prefs().setInt(videoSpinsKey, perPeriod);
}

void takeVideoSpin() {
    if (videoSpins() > 0) prefs().setInt(videoSpinsKey, videoSpins() - 1);
}

bool videoShown() {
    return prefs().getInt("showroulettevideo") == 1;
}

void setVideoShown(bool shown) {
    prefs().setInt("showroulettevideo", shown);
}

void leaveQueue() {
    if (StackSQL::getPrioridad("Roulette") == prefs().getInt("PrioridadWin")) StackSQL::NoAvailable("Roulette");
}

} // namespace spinAllowance
