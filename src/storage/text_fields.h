#pragma once

#include <optional>
#include <string_view>
#include <vector>

/// Cutting up the small text formats of the saved game and the level files.
namespace fields {

/// Every piece between separators, empty ones too; at least one.
std::vector<std::string_view> split(std::string_view text, char separator);
/// Without the white space around it.
std::string_view trim(std::string_view text);
/// A decimal integer with an optional sign and white space around it; nothing for any other text.
std::optional<int> toInt(std::string_view text);

} // namespace fields
