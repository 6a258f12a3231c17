#pragma once

/// Questions about what the player can see and reach on the canvas. Points are screen pixels from the bottom left.

#include "engine/math.h"

#include <optional>
#include <vector>

class Object;
class Text;

namespace canvas {

/// The topmost object that takes the pointer there, or null.
Object* objectAt(Vec2 screenPoint);
/// Whether the canvas keeps the pointer from the world there.
bool covers(Vec2 screenPoint);

struct ReachableControl {
    Object* object;
    Vec2 point;
};
/// The controls that a tap would work, back to front.
std::vector<ReachableControl> controls();
/// The buttons that look as if a tap would work them, back to front. One that is switched off is among them when it is
/// neither greyed nor faded.
std::vector<ReachableControl> brightButtons();
/// Where to tap the control on `target`, or else the first under it or the nearest over it. Nothing if it is hidden,
/// covered or switched off.
std::optional<Vec2> tapPoint(const Object& target);
/// Scrolls the lists around `target` so that it shows.
void scrollIntoView(const Object& target);

/// Active, not faded out or shrunk away, and at least partly on the screen. It may be covered.
bool isShown(const Object& element);
/// The texts that are shown and not empty, back to front.
std::vector<Text*> labels();

} // namespace canvas
