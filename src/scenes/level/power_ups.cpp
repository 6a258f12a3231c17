/*
 * Fills the board's list of power-up templates from a single recipe. An item has one variant child
 * for each cube colour, a glint and a set of combo rays, and blockPowerUp is given references to
 * them. The sprites lie in thin layers before the cube's face, and the sorting orders of rays,
 * picture and glint repeat that stacking.
 */
#include "scenes/level/level_scene.h"

#include "board/block_power_up.h"
#include "board/cube_shape.h"
#include "board/tower_controll.h"
#include "level/effects/fades.h"
#include "level/effects/rotations.h"
#include "level/effects/variety.h"
#include "scenes/level/effect_kit.h"

namespace {

// The only type with a name, because the recipe branches on it; the others are passed as plain
// numbers.
constexpr int colorPowerUp = 4;

/// Layers before the wall, from the back.
Vec3 layer(int index) {
    // Index 0 lies 0.006 before the face and index 4 lies 0.03 before it. The added one keeps even
    // the rearmost layer off the face, where the two would compete for the same depth.
    return {0, 0, cube::faceZ - 0.006f * static_cast<float>(index + 1)};
}

/// Arrows and bombs wear their colour as a pale plate; the colour power-up is made of it.
Template powerUp(const char* name, int type, const char* picture) {
    return {name, [=](Object& object) {
                blockPowerUp& item = object.add<blockPowerUp>();
                item.powerUpType = type;
                // The variants are pushed in colour order, so meshByTarget is indexed by colour.
                for (int color = 0; color < cube::colorCount; ++color) {
                    Object& variant = object.addChild(cube::colorNames[color]);
                    SpriteRenderer& plate = fx::sprite(variant, "board/plate", cube::side, layer(0));
                    plate.color = blend(cube::colors[color], Color::white(), 0.7f);
                    // Here `picture` is only a prefix that the variant's colour name completes, so
                    // each variant has its own drawing. The other types share one picture outside
                    // the variants.
                    if (type == colorPowerUp)
                        fx::sprite(variant, picture + variant.name, 0.225f, layer(2)).sortingOrder = 2;
                    item.meshByTarget.push_back(variant);
                }
                if (type != colorPowerUp) fx::sprite(object, picture, 0.225f, layer(2)).sortingOrder = 2;

                SpriteRenderer& glint = fx::sprite(object, "fx/spark", 0.07f, layer(3) + Vec3(-0.07f, 0.07f, 0));
                glint.sortingOrder = 3;
                item.individualPart = glint.object();
                glint.object().add<PingPongColor>();

                SpriteRenderer& rays = fx::sprite(object, "board/rays", 0.4f, layer(1));
                rays.color = fx::gold;
                rays.sortingOrder = 1;
                // The rays start inactive. The behaviour that turns them sits on the same object
                // and lists that object as its own background part.
                item.comboPart = rays.object();
                item.comboPart->setActive(false);
                auto& turning = item.comboPart->add<RadialEffectBehaviour>();
                turning.backgroundParts = {item.comboPart};
                turning.rotationSpeed = 90;

                if (type != colorPowerUp) return;
                Object& crackle = object.addChild("Crackle", layer(4));
                fx::addParticles(crackle, fx::stream(fx::sparks({"fx/bolt"}, 0, 0.08f, 0.5f), 12));
                object.add<Pulsar>().particleElectric = crackle;
            }};
}

} // namespace

void levelScene::addPowerUps(LevelScene& level) {
    // The entries stand in the order of their types, 1 to 4, so a type's template is at index type
    // - 1.
    level.board.blockPowerUps = {powerUp("HorizontalArrow", 1, "board/arrow_row"),
                                 powerUp("VerticalArrow", 2, "board/arrow_column"), powerUp("Bomb", 3, "board/bomb"),
                                 powerUp("ColorBurst", colorPowerUp, "board/burst_")};
}
