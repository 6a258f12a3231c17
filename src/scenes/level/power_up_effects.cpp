/*
 * Supplies VFXControll with the effects of the power-ups: travelling snacks, bomb fuses and
 * blasts, the cat's firework show and the bursts for combos. The helpers with parameters return a
 * template, which is a name paired with a function that fills an object. One helper can therefore
 * serve several fields with different sizes and colours.
 */
#include "scenes/level/level_scene.h"

#include "board/cube_shape.h"
#include "engine/animation/animator.h"
#include "level/effects/arrow_particle_orientation.h"
#include "level/effects/coin_cat_controll.h"
#include "level/effects/one_shots.h"
#include "level/effects/particle_looks.h"
#include "level/vfx_controll.h"
#include "scenes/level/effect_kit.h"

using namespace fx;

namespace {

constexpr Color flame = Color::hex(0xff8c2e);

/// `abreast` snacks side by side, a row apart.
Template shot(const char* name, int abreast, Color trail) {
    // The arguments are captured by value because the function is kept in the template and
    // outlives this call.
    return {name, [=](Object& object) {
                // Leap raises "away", whose handler below sets "swimming". That is the condition
                // for the move to Swim, which then loops. The clips are static, so all snacks
                // share one set.
                static const ClipSet clips{{Clip("Leap", 0.12f).scale("", {0.4f, 1.15f}).event(1, "away"),
                                            Clip("Swim", 0.12f).loop().squash("", {1, 0.88f, 1})},
                                           {Transition("Leap", "Swim").when("swimming")}};
                faceCamera(object);
                Object& arrow = object.addChild("Arrow", {0, 0, -0.1f});
                object.add<ArrowParticleOrientation>().arrow = arrow;
                for (int i = 0; i < abreast; ++i) {
                    // Centres the snacks on the arrow. With three abreast the offsets are -1, 0
                    // and 1 cube sides; a single one gets (0 + 1 - 1) / 2 = 0. The cast comes
                    // before the division, so an even number would keep its halves.
                    const float across = cube::side * static_cast<float>(2 * i + 1 - abreast) / 2;
                    Object& snack = actor(arrow, "fx/snack", 0.4f, {0.08f, across, 0}).object();
                    ArrowBehaviour& stroke = snack.add<ArrowBehaviour>();
                    snack.add<Animator>(clips).on("away", stroke, [&stroke] { stroke.SetBool("swimming", true); });
                    addParticles(snack, stream(tinted(sparks({"fx/spark"}, 0, 0.14f, 0.6f), {trail, gold, {}}), 60));
                    addParticles(snack, stream(smoke(0, 0.15f, 0.2f), 30));
                }
            }};
}

/// The bomb swells before it goes off.
Template fuse(const char* name, float size) {
    return {name, [=](Object& object) {
                play(object, {flash(size * 3, gold), ring(size * 2.5f)}, 0.6f);
                SpriteRenderer& bomb = sprite(object, "board/bomb", size);
                bomb.sortingOrder = sortingOrder - 1;
                bomb.object().add<BombExplode>();
            }};
}

Template blast(const char* name, float size, bool dazzling) {
    return {name, [=](Object& object) {
                // The number of particles follows the size: 1.6 gives 16 puffs of smoke and 22
                // sparks.
                const int count = roundToInt(size * 10);
                play(object,
                     {smoke(count, size * 0.3f, size * 2.2f), ring(size * 1.4f, gold), pop("fx/blast", size, 0.35f),
                      tinted(sparks({"fx/spark"}, count + 6, 0.16f, size * 4), {gold, flame})});
                if (dazzling) dazzle(object);
            }};
}

// The Cheer clip sets the length of the show: its "over" event calls DestroySystem on the
// component added last. The cat's scale keys end in two zeros, so it has vanished before the clip
// is over.
void buildFireworkStart(Object& object) {
    static const ClipSet clips{{Clip("Cheer", 1.8f)
                                    .scale("Cat", {0.2f, 1.2f, 1, 1.1f, 1, 1.1f, 1, 0, 0})
                                    .turn("Cat", wave(12, 3))
                                    .event(1, "over")}};
    standBeforeWall(object);
    addParticles(object, ring(1.6f));
    addParticles(object, motley(sparks({"fx/spark"}, 24, 0.2f, 4)));

    CoinCatControll& show = object.add<CoinCatControll>();
    Object& cat = object.addChild("Cat", {0, 0, -0.3f});
    // One cat for each colour name, in the order of cube::colorNames, so an index into
    // coinCatColors is also a colour index.
    for (const char* color : cube::colorNames)
        show.coinCatColors.push_back(actor(cat, std::string("fx/cat_") + color, 0.48f).object());
    for (int i = 0; i < 6; ++i) {
        // Steps of 140 degrees throw each bloom to the far side of the one before without hitting
        // a spot twice: 0, 140, 280, 60, 200 and 340 degrees.
        Object& bloom =
            object.addChild("Bloom", aroundAxis(axis::forward, 140.f * static_cast<float>(i)) * Vec3(0, 0.5f, -0.3f));
        addParticles(bloom, sparks({"fx/spark"}, 14, 0.17f, 2));
        addParticles(bloom, flash(0.7f));
        // The colours are taken by loop index, so cube::colors needs at least six entries. Each is
        // moved seven tenths of the way to white.
        bloom.add<ParticleColorChanger>().particleColor = blend(cube::colors[i], Color::white(), 0.7f);
        show.vfxParts.push_back(bloom);
    }
    // Cats and blooms are switched off once they are built and listed; one shows only after its
    // entry in the lists is activated.
    for (const auto* parts : {&show.coinCatColors, &show.vfxParts})
        for (const Ref<Object>& part : *parts) part->setActive(false);

    DestroyOnComplete& end = object.add<DestroyOnComplete>();
    object.add<Animator>(clips).on("over", end, [&end] { end.DestroySystem(); });
}

} // namespace

void levelScene::addPowerUpEffects(LevelScene& level) {
    VFXControll& effects = level.effects;
    effects.particleArrow = shot("RowSnack", 1, flame);
    effects.particleOilLamp = shot("ColumnSnack", 1, Color::hex(0x86ccff));
    effects.particleCross = shot("CrossSnack", 1, Color::hex(0xff86c2));
    effects.particleBigCross = shot("SnackShoal", 3, flame);

    effects.bombPlane = fuse("BombFuse", 0.28f);
    effects.bigBombPlane = fuse("BigBombFuse", 0.5f);
    effects.particleBomb = blast("BombBlast", 0.95f, false);
    effects.particleBigBomb = blast("BigBombBlast", 1.6f, true);

    effects.particleFireWorkStart = {"FireworkStart", buildFireworkStart};
    effects.particleFireWorkEnd = oneShot("FireworkEnd", {flash(0.35f), motley(sparks({"fx/spark"}, 6, 0.1f, 1.2f))});

    effects.achiveComboPrefab = oneShot("PowerUpMade", {ring(0.7f, gold), sparks({"fx/star"}, 8, 0.1f, 1.7f)});
    Layer gather = tinted(pop("fx/ring", 1.1f, 0.4f), {gold});
    // The ring shrinks to a tenth of its size, so it seems to draw inwards, and the bolts come 0.2
    // late to follow that gathering.
    gather.sizeOverLife = {1, 0.55f, 0.1f};
    effects.puComboMixPrefab =
        oneShot("PowerUpsMixed", {gather, pop("board/rays", 0.9f, 0.6f), late(sparks({"fx/bolt"}, 8, 0.13f, 2), 0.2f)});
}
