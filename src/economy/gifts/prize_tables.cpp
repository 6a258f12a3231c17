/*
 * Turns a row, a place or a random draw into gifts, from fixed tables. For the roulette,
 * `rouletteRow` picks a row, and `rouletteKind` and `roulette` must be asked with that same row
 * and the same `premium`, or the wheel and the prize disagree. Boosters are drawn as a row and
 * looked up separately, so a caller can save the row in between. `improve` is the exception that
 * works on gifts already given: it changes them for display and returns what is still to be
 * granted.
 */
#include "economy/gifts/prize_tables.h"

#include "platform/random.h"

#include <algorithm>
#include <array>

namespace prizes {

namespace {

using enum TypeOfPresent;
using gift::booster;
using gift::coins;
using gift::hoursOf;

constexpr std::array normalKinds{Monedas, FlechasBombas, CincoMovimientos, Escudo,
                                 Varita,  Avion,         Taladro,          VidasInfinitas};
// Runs parallel to `normalKinds`, so both must change together. Five rows of 0.1625 and three of
// 0.0625 add up to 1.
constexpr std::array normalOdds{0.1625f, 0.1625f, 0.1625f, 0.0625f, 0.1625f, 0.0625f, 0.0625f, 0.1625f};
constexpr float premiumOdds = 0.125f;

constexpr int firstBoosterRow = 2;
// `MapGifts` saves rows of this table, so a new order would change what a saved row pays.
constexpr std::array boosterRows{Varita, Escudo, CincoMovimientos, Avion, TNT, Taladro, FlechasBombas};
constexpr std::array jarKinds{Varita, Taladro, CincoMovimientos, Escudo, VidasInfinitas, FlechasBombas, Avion, TNT};
constexpr std::array videoKinds{Varita, Taladro, CincoMovimientos, Escudo, FlechasBombas, Avion, TNT};
constexpr int lastBeginnerLevel = 20;

constexpr int bonusCoins = 5;
constexpr int bonusMinutes = 5;

// The pointer leads into the vector and is lost when the vector grows.
Gift* lastOf(Gifts& gifts, TypeOfPresent kind) {
    const auto found = std::find_if(gifts.rbegin(), gifts.rend(), [&](const Gift& each) { return each.type == kind; });
    return found == gifts.rend() ? nullptr : &*found;
}

} // namespace

int rouletteRow(bool premium, float value) {
    float sum = 0;
    for (int row = 0; row < rouletteRows; ++row) {
        // The row is the first whose running sum reaches the value. On the normal wheel 0.5 passes
        // 0.1625, 0.325 and 0.4875 and stops at 0.55, which is row 3. A value of 0 gives row 0.
        sum += premium ? premiumOdds : normalOdds[row];
        if (sum >= value) return row;
    }
    // Reached when the value lies above the last sum, for instance when rounding leaves that just
    // short of 1.
    return premium ? 6 : 4;
}

TypeOfPresent rouletteKind(bool premium, int row) {
    // The premium kinds must follow `RuComboOne` in the enum without a gap, in the order of the
    // pairs in `roulette`.
    return premium ? static_cast<TypeOfPresent>(static_cast<int>(RuComboOne) + row) : normalKinds.at(row);
}

Gifts roulette(bool premium, int row) {
    if (premium) {
        const std::array<Gifts, rouletteRows> pairs{{
            {coins(20, 4), booster(TNT)},
            {coins(10, 2), booster(Unicornio)},
            {coins(15, 3), booster(Varita, 2)},
            {booster(FlechasBombas, 2), booster(CincoMovimientos)},
            {coins(55, 5)},
            {booster(Avion), booster(Taladro)},
            {booster(TNT), booster(Unicornio)},
            {coins(25, 4), booster(Avion)},
        }};
        return pairs.at(row);
    }
    const TypeOfPresent kind = normalKinds.at(row);
    // Kinds before `Monedas` are boosters and pay a time of unlimited use. The two that remain are
    // coins and lives.
    if (kind < Monedas) return {hoursOf(kind)};
    Gift prize = kind == Monedas ? coins(10) : gift::minutesOfLives(30);
    prize.isItInfinite = true;
    return {prize};
}

int drawBoosterRow(Random& random) {
    return firstBoosterRow + random.integer(0, static_cast<int>(boosterRows.size()));
}

Gift boosterOfRow(int row) {
    // Row 4 gives index 2, `CincoMovimientos`. Rows outside the table are pulled to its ends, so a
    // saved 0, the value `MapGifts` starts with, gives `Varita`.
    return booster(boosterRows[std::clamp(row - firstBoosterRow, 0, static_cast<int>(boosterRows.size()) - 1)]);
}

Gifts jar(int row, bool coinsFirst) {
    const TypeOfPresent kind = jarKinds.at(row);
    // The jar pays its row of lives in coins.
    if (kind == VidasInfinitas) return {coins(10)};
    if (coinsFirst) return {coins(5), booster(kind)};
    return {booster(kind), coins(5)};
}

Gifts contest(int place) {
    if (place < 0) return {};
    if (place == 0) return {booster(Unicornio), booster(TNT), booster(Taladro), booster(Avion), coins(275, 5)};
    if (place == 1) return {booster(TNT), booster(Taladro), booster(Avion), coins(250, 4)};
    if (place == 2) return {booster(TNT), booster(Taladro), booster(Avion), coins(220, 3)};
    if (place < 10) return {booster(Taladro), booster(Avion), coins(50)};
    if (place < 20) return {booster(Varita), booster(Avion), coins(25)};
    // Places count from 0 and each bound is exclusive, so the first bound above the place decides.
    // Place 120 passes 50 and 100, stops at 200 and pays 15 coins. From place 300 on, 5 coins are
    // paid.
    for (const auto& [before, amount] : {std::pair(50, 25), {100, 20}, {200, 15}, {300, 10}})
        if (place < before) return {coins(amount)};
    return {coins(5)};
}

Gift video(int highestLevel, Random& random) {
    if (highestLevel <= lastBeginnerLevel) {
        const std::array choices{hoursOf(Varita), coins(5), coins(10)};
        return random.pick(choices);
    }
    const int kinds = static_cast<int>(videoKinds.size());
    // One value more than there are boosters can be drawn, and that last one pays coins.
    const int row = random.integer(0, kinds + 1);
    return row < kinds ? hoursOf(videoKinds[row]) : coins(10);
}

Gifts improve(Gifts& gifts, TypeOfPresent extra) {
    Gifts granted{coins(bonusCoins)};
    if (Gift* money = lastOf(gifts, Monedas))
        money->desText = std::to_string(money->quantity + bonusCoins);
    else
        gifts.push_back(coins(bonusCoins));

    // Looked up only now, since adding the coins above may have moved the gifts in memory. It must
    // also be used before `extra` is added below.
    Gift* lives = lastOf(gifts, VidasInfinitas);
    const bool livesTwice = lives && extra == VidasInfinitas;
    if (lives) {
        // A grant of lives replaces a shorter one, so the whole time is granted again.
        granted.push_back(gift::minutesOfLives(lives->quantity / 60 + bonusMinutes * (livesTwice ? 2 : 1)));
        lives->desText = granted.back().desText;
    }
    // When lives were extended twice, `extra` is already part of them and gets no item of its own.
    if (!livesTwice) {
        granted.push_back(hoursOf(extra));
        gifts.push_back(granted.back());
    }
    return granted;
}

} // namespace prizes
