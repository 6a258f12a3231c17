#pragma once

#include <optional>
#include <string_view>

/// How the window queues read the level and date gates of their table.
namespace windowGates {

inline constexpr std::string_view noGate = "0";

bool listsLevel(std::string_view gate, int level);
/// Nothing for a gate that cannot be read.
std::optional<bool> includesNow(std::string_view gate);

/// The store's pack for this highest level; 0 for none.
int promotionAt(int level);
void storePromotion(int pack);

} // namespace windowGates
