#pragma once

/// What scores call instruments, drums and notes.

#include <optional>
#include <string_view>

std::optional<int> programNamed(std::string_view name);
/// A note such as "c4", "f#5" or "bb2", or a drum such as "kick".
std::optional<int> keyNamed(std::string_view name);
