/*
 * Keeps two template instances as the drum's scenery and replaces a half only when its piece
 * changes.
 */
#include "map/scenery_halves.h"

#include "engine/object.h"
#include "engine/template.h"

void SceneryHalves::show(const std::string& first, const std::string& second) {
    WorldSpawn(world1, first);
    WorldSpawn(world2, second);
}

void SceneryHalves::WorldSpawn(Ref<Object>& half, const std::string& piece) {
    // An instance's name is its template's with "(Clone)" added, which tells what the half holds.
    if (half && half->name == piece + "(Clone)") return;
    if (half) half->destroy();
    half = instantiate(templates::load(piece), &object());
}
