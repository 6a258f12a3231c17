#pragma once

/// Players' pictures, by their id on the social network. They come from the setting "socialGraphAddress" and are kept
/// in the cache folder, so that the next scene can show them before a new download has arrived.

#include "engine/draw/picture.h"

#include <functional>
#include <map>
#include <string>

namespace profilePictures {

/// An id comes from the network and becomes part of a file name and of an address, so it may hold only letters, digits,
/// "_" and "-".
bool isSafeId(std::string_view socialId);
/// The cat that stands for a player who has no picture; always the same for one id.
Picture standIn(std::string_view socialId);
/// Every picture in the cache.
std::map<std::string, Picture> cached();
/// Calls `arrived`, and replaces the cached file, only when a real picture has come. It is not tried again.
void download(const std::string& socialId, std::function<void(const Picture&)> arrived);

} // namespace profilePictures
