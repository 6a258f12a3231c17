/*
 * Sets the particle templates that the board and the effects controller hold for touching,
 * swapping, hitting and destroying cubes, putting each together from the layers of the effect kit.
 */
#include "scenes/level/level_scene.h"

#include "board/cube_shape.h"
#include "board/tower_controll.h"
#include "level/effects/one_shots.h"
#include "level/vfx_controll.h"
#include "scenes/level/effect_kit.h"

using namespace fx;

void levelScene::addCubeEffects(LevelScene& level) {
    VFXControll& effects = level.effects;
    // It may stand in for a shot, which the board moves for a few seconds.
    effects.emptyPart = {"Nothing", [](Object& object) { object.add<DestroyWithDelay>().delayToDestroy = 5; }};

    level.board.selectParticle = oneShot("Touch", {ring(0.36f)});
    level.board.swapParticle = oneShot("Swap", {ring(0.8f), motley(sparks({"fx/spark"}, 16, 0.12f, 2.4f))});

    effects.particleOnSelect = oneShot("CubeOpen", {tinted(sparks({"fx/spark"}, 4, 0.1f, 1.1f), {{}, gold})});
    effects.powHitBlock = oneShot("CubeHit", {pop("fx/pow", 0.42f, 0.25f)});
    effects.particleOnDestroyBlockSmoke = oneShot("CubeDust", {smoke(2, 0.17f)});
    effects.particleOnDestroyBlock = oneShot("Burst", {motley(debris({"fx/confetti"}, 7, 0.06f))});
    // Appended in the order of cube::colorNames, so a colour's number is also its index here,
    // provided the list starts empty. Running the function again would add a second set behind the
    // first.
    for (const char* color : cube::colorNames)
        effects.particleOnDestroyBlockByColor.push_back(
            oneShot("CubeBurst", {debris({std::string("fx/chip_") + color}, 5, 0.085f, 1.8f)}));
}
