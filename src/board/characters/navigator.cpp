/*
 * Points out characters that the tower hides, with markers at the left and right edges of the
 * view. The navigator creates the markers and decides which are on; a marker that is on then
 * follows its character by itself in each update. The choice is made when markers are created and
 * again when the camera has turned by more than one column. Ten times a second, markers that would
 * cover each other are set apart.
 */
#include "board/characters/navigator.h"

#include "board/characters/npc.h"
#include "board/surroundings.h"
#include "engine/draw/sprite_renderer.h"

#include <algorithm>

using namespace surroundings;

void Neddle::onStart() {
    if (npcToFollow) portrait->picture = npcToFollow->portrait;
    every(1.5f, [this] { tween::punchScale(object(), {0.2f, 0.2f, 0}, 0.5f, 2); }, 1);
}

void Neddle::onUpdate() {
    if (neddleIsOn) follow();
}

void Neddle::follow() {
    if (!npcToFollow) return;
    const Vec3 target = npcToFollow->spawnPoint->worldPosition();
    // The pivot nearer to the character decides the side, so a marker can change sides while it is
    // on.
    left = glm::distance(leftPivot->worldPosition(), target) < glm::distance(rightPivot->worldPosition(), target);
    Vec3 place = (left ? leftPivot : rightPivot)->position();
    // The shift has opposite signs on the two sides, as the middle lies to the right of the left
    // pivot and to the left of the right one.
    place.x += left ? extraX : -extraX;
    // The height is converted into the parent's space, because the position set below is relative
    // to the parent.
    place.y = object().parent()->toLocal(target).y;
    object().setPosition(place);
    arrow->setEuler({0, 0, left ? 180 : 0});
}

void Neddle::needleOn() {
    // Placing comes first, since the tutorial is told the side that follow has just worked out.
    follow();
    tutorial().tutorialMarkPortrait(portrait->object(), left);
    arrow->setActive(true);
    portrait->visible = neddleIsOn = true;
}

void Neddle::needleOff() {
    // The marker's own object stays active; only its arrow and portrait disappear.
    arrow->setActive(false);
    portrait->visible = neddleIsOn = false;
}

void Navigator::onStart() {
    every(0.1f, [this] { fixNeddleCrash(); });
}

void Navigator::onUpdate() {
    if (std::abs(lastAngle - rig().yaw()) > static_cast<float>(theBoard().size().degreesPerColumn()))
        doInverseOclusionCulling();
}

void Navigator::createNeddles(const std::vector<Ref<NPC>>& targetsToFollow) {
    for (const Ref<Neddle>& replaced : std::exchange(neddleArray, {})) replaced->object().destroy();
    for (const Ref<NPC>& npc : targetsToFollow) {
        if (!npc) continue;
        Neddle& marker = instantiate(neddlePrefab, &object()).get<Neddle>();
        marker.npcToFollow = npc;
        marker.leftPivot = leftColumn;
        marker.rightPivot = rightColumn;
        // The character needs the way back to its marker to switch it off when it dies or wins.
        npc->npcMarker = marker;
        neddleArray.emplace_back(marker);
    }
    // A new marker begins with neddleIsOn set, so its true state must be settled at once, without
    // waiting for a turn of the camera.
    doInverseOclusionCulling();
}

void Navigator::doInverseOclusionCulling() {
    for (const Ref<Neddle>& marker : neddleArray) {
        const NPC* npc = marker->npcToFollow.get();
        // A marker is on only for a character that is alive, has not won and is hidden from view.
        npc && npc->hitPoints > 0 && !npc->winner && npc->isOcluded() ? marker->needleOn() : marker->needleOff();
    }
    lastAngle = rig().yaw();
}

void Navigator::fixNeddleCrash() {
    constexpr float sidestep = 0.3f;
    std::vector<const Neddle*> earlier;
    for (const Ref<Neddle>& marker : neddleArray) {
        // The comparison below reads the character of each earlier marker, so one without a
        // character must not get into that list.
        if (!marker->neddleIsOn || !marker->npcToFollow) continue;
        const auto covers = [&](const Neddle* other) {
            return other->left == marker->left && other->npcToFollow->ren == marker->npcToFollow->ren;
        };
        // Two markers collide when they share a side and their characters share a row. The earlier
        // in the array keeps its place and the later moves 0.3 inwards; it returns to 0 once the
        // rows or sides differ.
        marker->extraX = std::ranges::any_of(earlier, covers) ? sidestep : 0;
        earlier.push_back(marker.get());
    }
}
