#pragma once

/// The texts of the older tutorial, which exist in Spanish and, for everyone else, in English.

#include <string>
#include <string_view>

namespace olderTutorial {

/// A line of the avatar, by topic and number: "freeze1". Empty when there is none.
std::string dialogLine(std::string_view key);
/// The longer explanation of a level: "tc4a" in the path mode, "td5a" in the tap mode. Empty when there is none.
std::string getTextForTutorial(std::string_view key);

} // namespace olderTutorial
