#include "map/map_background.h"

#include "engine/draw/camera_effects.h"
#include "engine/tween.h"

void MapBackground::setSky(Backdrop& backdrop, int number) {
    const std::string name = "Backgrounds/MT_" + std::to_string(number);
    backdrop.picture = name;
    backdrop.landscapePicture = name + "_wide";
}

void MapBackground::show(int world) {
    if (std::exchange(lastVisitedWorld, world) == world) return;
    for (const auto& [present, past] : skies) {
        const Picture former = present->picture, formerLandscape = present->landscapePicture;
        setSky(*present, world);
        // Where the player turns back at a border, the fade does too.
        const float left = present->picture == past->picture ? 1 - past->color.a : 1;
        past->picture = former;
        past->landscapePicture = formerLandscape;
        past->color = present->color.withAlpha(left);
        tween::kill(*past);
        tween::fade(*past, 0, 1);
    }
    for (int i = 0; i < std::ssize(WorldParticules); ++i) WorldParticules[i]->setActive(i == world);
}
