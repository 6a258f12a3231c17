/*
 * Reads the conditions that the window queue keeps as text, lists of levels and ranges of dates,
 * and matches levels to promotion packs.
 */
#include "ui/window_gates.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "storage/save_format.h"
#include "storage/text_fields.h"

#include <algorithm>

namespace windowGates {
namespace {

/// "MM,DD,YY", or any form that `DateTime::parse` knows.
std::optional<DateTime> readDay(std::string_view text) {
    const auto parts = fields::split(text, ',');
    if (parts.size() != 3) return DateTime::parse(text);
    const auto month = fields::toInt(parts[0]), day = fields::toInt(parts[1]), year = fields::toInt(parts[2]);
    if (!month || !day || !year) return std::nullopt;
    // Two-digit years turn at 30: 29 becomes 2029, 30 becomes 1930, and 2024 stays as it is.
    const int century = *year >= 100 ? 0 : *year < 30 ? 2000 : 1900;
    return DateTime::tryFrom(century + *year, *month, *day);
}

} // namespace

bool listsLevel(std::string_view gate, int level) {
    // Whole items are compared, so level 1 is not found in "10,21".
    const auto items = fields::split(gate, ',');
    return std::ranges::find(items, std::to_string(level)) != items.end();
}

std::optional<bool> includesNow(std::string_view gate) {
    const auto ends = fields::split(gate, '-');
    const auto first = readDay(ends.front()), last = readDay(ends.back());
    // Exactly one dash is allowed, so dates that contain dashes themselves are refused. The empty
    // result keeps an unreadable range apart from one that does not include today.
    if (ends.size() != 2 || !first || !last) {
        logWarning("The window queue cannot read the dates \"{}\"", gate);
        return std::nullopt;
    }
    const DateTime now = platform::clock().now();
    return *first <= now && now <= *last;
}

int promotionAt(int level) {
    constexpr std::pair<int, int> packs[] = {{7, 1}, {14, 1}, {21, 2}, {48, 3}, {62, 2}, {109, 4}, {160, 4}};
    // Only the exact level counts: 21 gives pack 2, while 22 gives 0, which means no promotion.
    for (const auto& [at, pack] : packs)
        if (at == level) return pack;
    return 0;
}

void storePromotion(int pack) {
    saved::promosOn.set(1);
    saved::promoOffer(pack).set(pack);
}

} // namespace windowGates
