// What the game controller knows of boosters and power-ups: which are armed, which are free, and which to give.

#include "core/game_controll.h"
#include "economy/items_by_time.h"

#include "economy/type_of_present.h"
#include "platform/random.h"

#include <algorithm>
#include <array>
#include <utility>

namespace {

using enum TypeOfPresent;

// Each kind is registered under its own key for 120 seconds, so kinds granted together still run
// as separate timers.
void grantTwoMinutes(std::initializer_list<TypeOfPresent> kinds) {
    for (const TypeOfPresent kind : kinds) ItemsByTime::registerTimeForItem(boosterKey(kind), 120);
}

bool isGranted(TypeOfPresent kind) {
    return ItemsByTime::isItemAvailable(boosterKey(kind));
}

} // namespace

bool GameControll::powerUps() const {
    return executeAllTiles || executeOneTile || executeBlockPU || executeRowPU || executeColPU || executeAreaPU ||
           executeColorPU;
}

void GameControll::resetPowerUps() {
    executeAllTiles = false;
    executeOneTile = false;
}

// std::exchange reads and clears each flag in one step, so a second call finds nothing left to
// give back. Both executeOneTile and allowOnePush return to oneTileCount: with both set, a count
// of 3 becomes 5.
void GameControll::recoverNotSpendedPowerUps() {
    if (std::exchange(executeOneTile, false)) ++oneTileCount;
    if (std::exchange(allowOnePush, false)) ++oneTileCount;
    if (std::exchange(executeAllTiles, false)) ++allTilesCount;
    // An unfinished chain gives back one selection however far it got: a counter of 4 drops to 0
    // and chainSelectionCounter rises by 1.
    if (std::exchange(actualChainCounter, 0) > 0) ++chainSelectionCounter;
}

bool GameControll::infinitePUAvailable() const {
    return infiniteWandOnLevel || infinitePlaneOnLevel || infiniteHammerOnLevel || infiniteTNTOnLevel ||
           infiniteUnicornOnLevel;
}

bool GameControll::tutorialPUAvailable() const {
    constexpr std::array lessons{tutorialWandOnLevel, tutorialPlaneOnLevel, tutorialHammerOnLevel, tutorialTNTOnLevel,
                                 tutorialUnicornOnLevel};
    // True only on the player's highest level, and only if that level teaches a power-up.
    // Replaying a lesson after maxLevel has moved on gives false.
    return level == maxLevel && std::ranges::count(lessons, maxLevel) > 0;
}

bool GameControll::boosterAvailable() const {
    return initialBooster1 || initialBooster2 || initialBooster3;
}

TypeOfPresent GameControll::returnRandNonAvailableInfinitePOW(const std::vector<TypeOfPresent>& actualgifts) {
    // The five moves are never proposed. Their slot is passed over, which doubles the chance of the one after it.
    constexpr std::array ring{Varita, none, FlechasBombas, Taladro, Avion, TNT, Escudo, Unicornio};
    constexpr int slots = ring.size();
    // The walk starts at a random slot and wraps round, so each slot is tried once at most. A
    // start of 1 meets none and moves on to FlechasBombas; a start of 7 with Unicornio already
    // given goes on to Varita.
    const int start = platform::random().integer(0, slots);
    for (int i = 0; i < slots; ++i) {
        const TypeOfPresent kind = ring[(start + i) % slots];
        if (kind != none && std::ranges::count(actualgifts, kind) == 0) return kind;
    }
    // Reached when actualgifts already holds all seven kinds of the ring.
    return VidasInfinitas;
}

TypeOfPresent GameControll::returnNextNonAvailableInfinitePOW() {
    // Goes by the timers that are running, not by a list from the caller, and in a fixed order:
    // the earliest kind without a timer wins. Unlike the random pick, it can propose
    // CincoMovimientos.
    for (const TypeOfPresent kind : {Varita, FlechasBombas, Taladro, Avion, CincoMovimientos, TNT, Escudo, Unicornio})
        if (!isGranted(kind)) return kind;
    return VidasInfinitas;
}

void GameControll::registerInfinitePowerUps() {
    grantTwoMinutes({Varita, Avion, Taladro, TNT, Unicornio});
}

void GameControll::registerPawPowerUps() {
    grantTwoMinutes({Varita});
}

void GameControll::registerInfiniteBoosters() {
    grantTwoMinutes({CincoMovimientos, Escudo, FlechasBombas});
}
