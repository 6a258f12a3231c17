#pragma once

#include "engine/math.h"

#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

class Object;

/// What a player could see and reach, by the names that scripts use. A name is an object's own, or a path in which any
/// ancestors may be left out: "LivesWindow/Close" finds "Canvas/LivesWindow/Panel/Close".
namespace sight {

bool answersTo(const Object& object, std::string_view path);
/// The active ones first.
std::vector<Object*> objectsNamed(std::string_view name);
/// Whether any of them shows. It may be covered.
bool visible(std::string_view name);
/// Fails if nothing has that name, so that a misspelt one cannot pass for hidden.
void requireObject(std::string_view name);
/// Where a tap reaches one of them, on the canvas or in the world. Lists are scrolled to it.
std::optional<Vec2> tapPoint(std::string_view name);
std::string whyOutOfReach(std::string_view name);
std::set<std::string> openWindows();

/// Between the engine's points, which count from the bottom, and a script's, which count from the top.
Vec2 flipped(Vec2 point);

} // namespace sight
