/*
 * Changes the sky by cross-fading: `show` only notes the wanted world, and `onUpdate` acts on it
 * once the last fade is over. Of several worlds asked for during a fade, only the latest appears.
 */
#include "map/map_background.h"

#include "engine/draw/camera_effects.h"
#include "engine/tween.h"

void MapBackground::setSky(Backdrop& backdrop, int number) {
    const std::string name = "Backgrounds/MT_" + std::to_string(number);
    backdrop.picture = name;
    backdrop.landscapePicture = name + "_wide";
}

void MapBackground::onUpdate() {
    if (lastVisitedWorld == wantedWorld || tween::isRunning(*skies.front().past)) return;
    lastVisitedWorld = wantedWorld;
    for (const auto& [present, past] : skies) {
        // The old look must be copied before `setSky` overwrites it.
        past->picture = present->picture;
        past->landscapePicture = present->landscapePicture;
        past->color = present->color;
        setSky(*present, wantedWorld);
        tween::fade(*past, 0, 1);
    }
    for (int i = 0; i < std::ssize(WorldParticules); ++i) WorldParticules[i]->setActive(i == wantedWorld);
}
