#include "map/map_background.h"

#include "engine/draw/camera_effects.h"
#include "engine/draw/renderer.h"
#include "engine/tween.h"

void MapBackground::setSky(Backdrop& backdrop, int number) {
    const std::string name = "Backgrounds/MT_" + std::to_string(number);
    backdrop.picture = name;
    backdrop.landscapePicture = name + "_wide";
}

void MapBackground::show(int world) {
    if (std::exchange(lastVisitedWorld, world) == world) return;
    for (const Ref<Backdrop>& backdrop : backdrops) setSky(*backdrop, world);
    for (int i = 0; i < std::ssize(WorldParticules); ++i) WorldParticules[i]->setActive(i == world);

    tween::kill(*haze);
    haze->visible = true;
    haze->color.a = 1;
    tween::fade(*haze, 0, 1).onComplete([faded = haze] { faded->visible = false; });
}
