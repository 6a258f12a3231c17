/*
 * Answers whether a booster is free, usable or armed. The answers come from one table, whose
 * pointers to members let the same code read and change the state of any booster without a case
 * for each.
 */
#include "board/booster.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "storage/save_format.h"

namespace boosters {
namespace {

using G = GameControll;

// The rows must follow the order of the enum, because factsOf uses a booster's value as an index.
// The order also decides in armed, which returns the first match: with Plane and Tnt both armed,
// Plane wins.
constexpr BoosterFacts table[] = {
    {Booster::Wand, saved::wands, "AIRDRIER", &G::executeBlockPU, G::tutorialWandOnLevel, &G::infiniteWandOnLevel,
     &DataBase::achivementAddAirDrier},
    {Booster::Plane, saved::planes, "PLANE", &G::executeRowPU, G::tutorialPlaneOnLevel, &G::infinitePlaneOnLevel,
     &DataBase::achivementAddAirplane},
    {Booster::Hammer, saved::hammers, "HAMMER", &G::executeColPU, G::tutorialHammerOnLevel, &G::infiniteHammerOnLevel,
     &DataBase::achivementAddHammer},
    {Booster::Tnt, saved::tnts, "TNT", &G::executeAreaPU, G::tutorialTNTOnLevel, &G::infiniteTNTOnLevel,
     &DataBase::achivementAddTNT},
    {Booster::Unicorn, saved::unicorns, "MEGAPHONE", &G::executeColorPU, G::tutorialUnicornOnLevel,
     &G::infiniteUnicornOnLevel, &DataBase::achivementAddUnicorn},
};

} // namespace

std::span<const BoosterFacts> all() {
    return table;
}

const BoosterFacts& factsOf(Booster booster) {
    return table[static_cast<int>(booster)];
}

bool isBeingTaught(const GameControll& game, Booster booster) {
    return game.maxLevel == factsOf(booster).tutorialLevel;
}

bool isFree(const GameControll& game, Booster booster) {
    // Either reason is enough, so a booster that is being taught is free even without unlimited
    // time.
    return isBeingTaught(game, booster) || game.*factsOf(booster).unlimited;
}

bool canUse(const GameControll& game, Booster booster) {
    // The stock matters only when the booster is not free, so an empty stock does not block a free
    // use.
    return isFree(game, booster) || factsOf(booster).counterKey.get() > 0;
}

std::optional<Booster> armed(const GameControll& game) {
    for (const BoosterFacts& facts : table)
        if (game.*facts.armed) return facts.booster;
    return std::nullopt;
}

} // namespace boosters
