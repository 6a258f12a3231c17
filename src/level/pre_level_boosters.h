#pragma once

/// The boosters that are chosen before a level. Arming one sets a preference; it leaves the stock only when a
/// board applies it, so a start that comes to nothing costs nothing.

#include "economy/type_of_present.h"
#include "storage/saved_value.h"

#include <array>
#include <string>

enum class PreLevelBooster { ArrowsAndBombs, FiveMoves, Shield };

namespace preLevel {

struct Facts {
    PreLevelBooster booster;
    TypeOfPresent gift;
    /// Text keys.
    const char* title;
    const char* description;

    saved::Int stockKey() const { return boosterKey(gift); }
    saved::Int armedKey() const;
};

inline constexpr std::array<Facts, 3> all{{
    {PreLevelBooster::ArrowsAndBombs, TypeOfPresent::FlechasBombas, "r_bombsArrows", "c_bombsArrow"},
    {PreLevelBooster::FiveMoves, TypeOfPresent::CincoMovimientos, "r_moves", "c_moves"},
    {PreLevelBooster::Shield, TypeOfPresent::Escudo, "r_shield", "c_shield"},
}};

constexpr const Facts& factsOf(PreLevelBooster booster) {
    return all[static_cast<size_t>(booster)];
}

int stock(PreLevelBooster booster);
bool isUnlimited(PreLevelBooster booster);
/// In stock, or unlimited for now.
bool canUse(PreLevelBooster booster);
/// Armed, and still there to be used.
bool isArmed(PreLevelBooster booster);
void setArmed(PreLevelBooster booster, bool armed);
/// Disarms any whose unlimited time ran out over an empty stock.
void disarmLapsed();
/// For the board that applies it: disarms it, and pays with its unlimited time or with one from the stock.
bool takeIfArmed(PreLevelBooster booster);

} // namespace preLevel
