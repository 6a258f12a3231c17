/*
 * Makes the gift records that other code grants and shows. Most of the makers start from plain(),
 * which fills in kind, quantity and caption, and then add what is special to them. Time is held in
 * seconds, though captions speak of hours or minutes.
 */
#include "economy/gifts/gift.h"

#include "board/booster.h"
#include "data/wording.h"
#include "level/set_conditions.h"
#include "storage/sql_query.h"

#include <fmt/format.h>

#include <algorithm>

namespace gift {

namespace {

constexpr int minute = 60;
constexpr int hour = 60 * minute;

/// Whether the booster is still locked, or free in a lesson that would take the hours with it.
bool isYetToCome(TypeOfPresent kind) {
    // This relies on the order of the enum: boosters come first, up to Escudo, and anything after
    // them is never locked.
    if (kind > TypeOfPresent::Escudo) return false;
    const int opens = kind <= TypeOfPresent::Unicornio ? boosters::factsOf(static_cast<Booster>(kind)).tutorialLevel
                                                       : SetConditions::unclockLevel;
    return SqlQuery::getMaxLevel() < opens;
}

Gift plain(TypeOfPresent kind, int quantity, std::string caption) {
    return {.icon = 1, .quantity = quantity, .desText = std::move(caption), .type = kind, .boxIndex = 1};
}

} // namespace

Gift coins(int amount, int pile) {
    Gift made = plain(TypeOfPresent::Monedas, amount, std::to_string(amount));
    made.CoinIndex = pile;
    return made;
}

Gift booster(TypeOfPresent kind, int count) {
    return plain(kind, count, fmt::format("x{}", count));
}

Gift hoursOf(TypeOfPresent kind, int hours) {
    // A player who cannot use the kind yet gets a single one to keep. Otherwise 8 hours become
    // 28800 seconds, and the flag marks the quantity as time.
    if (isYetToCome(kind)) return booster(kind);
    Gift made = plain(kind, hours * hour, "x" + wording::counted(hours, "Time_Hours"));
    made.isItInfinite = true;
    return made;
}

Gift minutesOfLives(int minutes) {
    return plain(TypeOfPresent::VidasInfinitas, minutes * minute, "x" + wording::counted(minutes, "Time_Minutes"));
}

Gift cat() {
    Gift made;
    made.type = TypeOfPresent::CatCupon;
    return made;
}

int addedTo(int held, int given) {
    constexpr int ceiling = 1'000'000'000;
    // The room left is worked out before adding, so the sum cannot overflow: 999,999,990 held and
    // 50 given makes 1,000,000,000. A holding already above the ceiling is kept and gains nothing.
    return held + std::min(given, ceiling - std::clamp(held, 0, ceiling));
}

std::vector<TypeOfPresent> kindsOf(const Gifts& gifts) {
    std::vector<TypeOfPresent> kinds;
    for (const Gift& each : gifts) kinds.push_back(each.type);
    return kinds;
}

} // namespace gift
