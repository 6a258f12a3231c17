#pragma once

#include <string>
#include <string_view>

namespace platform {

/// The bytes as text, with a replacement character for each one that belongs to no character.
std::string asUtf8(std::string_view bytes);

} // namespace platform
