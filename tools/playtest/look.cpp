/*
 * Takes a snapshot of what is on screen and compares snapshots. Look::now() gathers parts in two
 * passes, first the canvas graphics and then the world renderers seen by the main camera, and both
 * passes build each part with describe(). Positions and colours are rounded there, so plain
 * equality between two snapshots passes over tiny movements. The queries then work on the stored
 * parts alone, picking an object and what lies below it by its path, so they still answer for a
 * moment that has gone by.
 */
#include "playtest/look.h"

#include "engine/camera.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/canvas/walk.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/world_text.h"
#include "engine/object.h"

#include <algorithm>
#include <fmt/format.h>

namespace {

/// Pixels. What moves by less has not changed.
constexpr float coarse = 4;

// The slash test keeps siblings apart: under "List/Item" come "List/Item" itself and
// "List/Item/Icon", but not "List/Items".
bool isUnder(const Look::Part& part, const std::string& path) {
    return part.path.starts_with(path) && (part.path.size() == path.size() || part.path[path.size()] == '/');
}

Look::Part describe(const Object& object, std::string picture, std::string text, Color color, float grey,
                    const Box2& box) {
    // Places are stored in steps of 4 pixels, so centres at 99 and 101 both become 25. Colours
    // keep one decimal, so a slow fade counts only when it reaches another tenth.
    return {object.path(),
            std::move(picture),
            fmt::format("{:.1f} {:.1f} {:.1f} {:.1f} {:.1f}", color.r, color.g, color.b, color.a, grey),
            std::move(text),
            {roundToInt(box.center().x / coarse), roundToInt(box.center().y / coarse),
             roundToInt(box.size().x / coarse), roundToInt(box.size().y / coarse)}};
}

/// Up to and with its first numbered part: the cell of a list, for all that is in that cell.
std::string cellOf(const std::string& path) {
    // "List/Item 12/Icon" gives "List/Item 12". A path with no digit, or with its first digit in
    // the last part, comes back whole, because substr takes npos as the end.
    const std::size_t number = path.find_first_of("0123456789");
    return path.substr(0, number == std::string::npos ? number : path.find('/', number));
}

void addCanvas(std::vector<Look::Part>& parts) {
    const CanvasWalk walk;
    for (const CanvasItem& item : walk.items()) {
        const Graphic* graphic = item.object->find<Graphic>();
        if (!graphic || !graphic->isEnabled() || !graphic->visible || !item.isShown()) continue;
        const auto* text = dynamic_cast<const Text*>(graphic);
        const auto* image = dynamic_cast<const Image*>(graphic);
        // The alpha and grey that the walk hands down are folded into the part's own, so fading or
        // greying a parent changes the paint of what is below it.
        parts.push_back(describe(*item.object, image ? image->picture.name() : "", text ? text->text : "",
                                 graphic->color.withAlpha(graphic->color.a * item.state.alpha),
                                 std::max(item.state.grey, graphic->effects.grey), item.visibleBounds()));
    }
}

void addWorld(std::vector<Look::Part>& parts) {
    const Camera* camera = Camera::main();
    if (!camera) return;
    for (const Renderer* renderer : Renderer::all()) {
        const Object& object = renderer->object();
        // A renderer with a Widget above it is left out of the world pass.
        if (!renderer->visible || object.findAbove<Widget>() || !renderer->seenBy(*camera)) continue;
        const auto* text = dynamic_cast<const WorldText*>(renderer);
        const auto* sprite = dynamic_cast<const SpriteRenderer*>(renderer);
        const Vec2 middle(camera->toScreen(renderer->worldBounds().center));
        // Only the middle of the bounds goes in, so with a still camera a sprite that grows about
        // its centre counts as unchanged.
        parts.push_back(describe(object, sprite ? sprite->picture.name() : "", text ? text->text : "", renderer->color,
                                 0, {middle, middle}));
    }
}

} // namespace

Look Look::now() {
    Look look;
    addCanvas(look.parts);
    addWorld(look.parts);
    return look;
}

// The letter is taken as an unsigned char because a signed one would never reach 0x80. That test
// drops each byte of a multi-byte UTF-8 character, so accented letters go as well as emoji.
std::string Look::kindOf(std::string name) {
    std::erase_if(name, [](unsigned char letter) { return (letter >= '0' && letter <= '9') || letter >= 0x80; });
    return name;
}

std::string Look::stateOf(const std::string& path) const {
    const std::string cell = cellOf(path);
    // The state starts with the path stripped of digits and adds the inner path, picture kind and
    // paint of each part in the cell. Two cells numbered 3 and 4 thus share a state until one of
    // them is, say, greyed.
    std::string state = kindOf(path);
    for (const Part& part : parts)
        if (isUnder(part, cell))
            state += fmt::format(" {}:{} {}", kindOf(part.path.substr(cell.size())), kindOf(part.picture), part.paint);
    return state;
}

// An empty picture matches any part of the object. Otherwise the name must match exactly, digits
// included.
bool Look::shows(const std::string& path, std::string_view picture) const {
    return std::ranges::any_of(
        parts, [&](const Part& part) { return isUnder(part, path) && (picture.empty() || part.picture == picture); });
}

bool Look::lostOnly(const std::string& path, const Look& after) const {
    if (after.shows(path)) return false;
    // Places and paths are left out and the rest is sorted, so neighbours may close the gap or
    // change order. Duplicates still count: two equal pictures before and one after is a
    // difference.
    const auto contents = [&](const Look& look) {
        std::vector<std::string> found;
        for (const Part& part : look.parts)
            if (!isUnder(part, path)) found.push_back(part.picture + part.paint + part.text);
        std::ranges::sort(found);
        return found;
    };
    return contents(*this) == contents(after);
}
