/*
 * Shows a tall map as panels on the canvas and gives pictures only to those needed near the view.
 * MapScript moves three panels round in a ring, while MapScriptNew switches the pictures of a
 * fixed column on and off. Both use the same visibility test and flatMap::show. MapScript and
 * MapPosition also bring back a stored scroll height.
 */
#include "map/legacy/flat_maps.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "storage/save_format.h"

#include <algorithm>

namespace {

/// `slack` is how much of the view's height does not count.
bool isInView(const Image& panel, const Widget& view, float slack) {
    // Half of the slack goes at the top and half at the bottom, scaled from canvas units to the
    // screen: 250 at scale 2 takes 250 pixels off each.
    const Box2 bounds = Insets(0, slack / 2 * canvas::scale()).inside(view.screenRect());
    return !bounds.intersection(panel.widget().screenRect()).empty();
}

} // namespace

void flatMap::show(Image& panel, const std::string& section) {
    const std::string name = "map/flat/" + section;
    panel.visible = Picture::exists(name);
    panel.picture = panel.visible ? Picture(name) : Picture();
}

void MapScript::onStart() {
    constexpr float noPosition = 9700;
    // The first visit only sets the flag and leaves the map where it stands.
    if (saved::older::mapVisited.get() == 0) return saved::older::mapVisited.set(1);
    if (const float stored = saved::older::mapPosition.get(noPosition); stored != noPosition)
        map->setPosition(Vec2(map->position().x, stored));
}

void MapScript::onUpdate() {
    constexpr float slack = 250;
    // An outer panel that has the view to itself becomes the middle one.
    if (isInView(*listMaps[1], *canvasRect, slack)) return;
    // The panels must be equally high, since the middle one's height spaces them all.
    const Vec3 stride(0, listMaps[1]->widget().size.y, 0);
    if (listMaps[1]->widget().screenRect().center().y < canvasRect->screenRect().center().y) {
        // The panels A, B, C become C, A, B, and C is placed above A. In the other case they
        // become B, C, A, with A below C. The top picture is number cont and the bottom one cont -
        // 2.
        std::ranges::rotate(listMaps, listMaps.end() - 1);
        listMaps[0]->object().setPosition(listMaps[1]->object().position() + stride);
        flatMap::show(*listMaps[0], std::to_string(++cont));
    } else {
        std::ranges::rotate(listMaps, listMaps.begin() + 1);
        listMaps[2]->object().setPosition(listMaps[1]->object().position() - stride);
        flatMap::show(*listMaps[2], std::to_string(--cont - 2));
    }
}

void MapScriptNew::changeMap() {
    if (std::exchange(cortinaBusy, true)) return;
    after(0.1f, [this] {
        for (const Ref<Image>& panel : maps) refresh(*panel);
        cortinaBusy = false;
    });
}

void MapScriptNew::changeMapV3() {
    // The index moves only when the panel has just appeared; hiding it returns false.
    if (indexMap >= 1 && refresh(*maps[indexMap - 1])) --indexMap;
}

bool MapScriptNew::refresh(Image& panel) const {
    constexpr float slack = 100;
    const bool wanted = isInView(panel, *canvasRect, slack);
    if (wanted == panel.visible) return false;
    flatMap::show(panel, wanted ? panel.object().name : "none");
    return wanted;
}

void MapPosition::onStart() {
    const float stored = saved::older::mapPosition.get();
    // A stored 0 counts as no position.
    object().setPosition(stored == 0 ? posMap->position() : Vec3(object().position().x, stored, 0));
}
