#pragma once

#include <array>
#include <functional>
#include <map>
#include <span>
#include <string>
#include <string_view>

/// A level's counters by key: "color1", "ices", "moves".
using Counters = std::map<std::string, int, std::less<>>;

/// The vocabulary of goals, and how they fill the four slots of a goal panel.
namespace goals {

/// The counter of something that is not part of the level.
inline constexpr int unused = -1;
inline constexpr int slotCount = 4;

struct Kind {
    std::string_view key;
    /// The id by which a goal slot finds its icon; 0 for a goal that never takes a slot.
    int hudId;
};

/// Every goal, in the order in which goals take slots.
std::span<const Kind> all();
/// The kinds that can spawn on refill.
std::span<const std::string_view> refillKinds();

/// The goal with this id; empty when there is none.
std::string_view keyOf(int hudId);
/// The template's name for a goal: "c1" for "color1", and the goal's own key for all but the colours.
std::string templateKey(std::string_view goal);

struct Slot {
    int hudId = 0; ///< 0 hides the slot.
    int amount = 0;

    bool operator==(const Slot&) const = default;
};

/// What a panel shows. A reached goal keeps its slot; a fifth goal gets none.
std::array<Slot, slotCount> slots(const Counters& winConditions);

} // namespace goals
