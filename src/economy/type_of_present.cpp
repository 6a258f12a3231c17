/*
 * Finds a booster's stock by its enum number, so the array must keep the enum's order; `at` throws
 * for later kinds.
 */
#include "economy/type_of_present.h"

#include "storage/save_format.h"

#include <array>

saved::Int boosterKey(TypeOfPresent kind) {
    using namespace saved;
    constexpr std::array stocks{wands, planes, hammers, tnts, unicorns, arrowsAndBombs, fiveMoves, shields};
    return stocks.at(static_cast<std::size_t>(kind));
}
