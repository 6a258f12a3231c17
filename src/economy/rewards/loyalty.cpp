/*
 * Holds the table of weekly gifts and reads the player's stored place in it. `week` turns one row
 * into gifts with a day and a picture, and `ofDay` picks from them those of the day claimed.
 */
#include "economy/rewards/loyalty.h"

#include "storage/save_format.h"

#include <algorithm>
#include <array>

namespace loyalty {

namespace {

using enum TypeOfPresent;

/// Coins, or a booster: eight hours of it on the first six days, and one of it on the last.
struct Entry {
    // The implicit constructors let the table mix plain amounts with boosters.
    constexpr Entry(int amount) : coins(amount) {}
    constexpr Entry(TypeOfPresent booster) : kind(booster) {}

    TypeOfPresent kind = Monedas;
    int coins = 0;
};

constexpr Entry weeks[levels][days + 2] = {
    {5, CincoMovimientos, 5, Varita, TNT, Avion, Unicornio, 10, FlechasBombas},
    {5, FlechasBombas, 5, Taladro, Escudo, 5, TNT, Varita, 10},
    {5, TNT, FlechasBombas, Unicornio, Varita, 5, Taladro, 10, CincoMovimientos},
    {5, TNT, 5, FlechasBombas, 10, CincoMovimientos, TNT, Avion, 10},
    {5, Escudo, Taladro, FlechasBombas, Varita, 5, Unicornio, 10, CincoMovimientos},
    {10, Avion, Escudo, TNT, Varita, CincoMovimientos, Unicornio, TNT, 10},
};

// A kind's position here is its gift's `icon`, so the pictures and descriptions in `DailyPrizes`
// must keep this order.
constexpr std::array icons{Escudo, CincoMovimientos, FlechasBombas,  Avion,  Taladro, Varita,
                           TNT,    Unicornio,        VidasInfinitas, Monedas};
/// The last day's coins have a larger picture, in every week but this one.
constexpr int plainCoinsWeek = 4;

} // namespace

int level() {
    return saved::loyaltyLevel.get();
}

bool atTop() {
    return saved::loyaltyAtTop.get() != 0;
}

int day() {
    // An out-of-range stored day still gives a valid index.
    return std::clamp(saved::dailyDay.get(), 0, days - 1);
}

int medalOf(int level) {
    // `badgeOf` would turn level 7 into 0, the lowest picture, so the medal handles that level
    // itself.
    return atTop() || level == levels + 1 ? levels - 1 : badgeOf(level);
}

int badgeOf(int level) {
    return level >= 1 && level <= levels ? level - 1 : 0;
}

Gifts week(int level) {
    Gifts gifts;
    for (const Entry& entry : weeks[badgeOf(level)]) {
        // Entries 0 to 5 get a day each, and 6, 7 and 8 share box 6.
        const int box = std::min(static_cast<int>(gifts.size()), days - 1);
        const bool last = box == days - 1;
        Gift made = entry.coins ? gift::coins(entry.coins)
                    : last      ? gift::booster(entry.kind)
                                : gift::hoursOf(entry.kind);
        made.boxIndex = box;
        made.icon = static_cast<int>(std::ranges::find(icons, entry.kind) - icons.begin());
        // Coins are at index 9, so the larger picture is at 10.
        if (entry.coins && last && level != plainCoinsWeek) ++made.icon;
        gifts.push_back(made);
    }
    return gifts;
}

Gifts ofDay(const Gifts& week, int day) {
    Gifts gifts = week;
    std::erase_if(gifts, [day](const Gift& each) { return each.boxIndex != day; });
    return gifts;
}

} // namespace loyalty
