#include "scenes/level/level_scene.h"

#include "level/vfx_controll.h"
#include "scenes/level/effect_kit.h"

using namespace fx;

void levelScene::addItemEffects(LevelScene& level) {
    constexpr Color wool = Color::hex(0xff86c2);
    constexpr Color frost = Color::hex(0xbfeaff);
    constexpr Color sand = Color::hex(0xf0c878);
    constexpr Color hex = Color::hex(0xa262ea);
    const Layer knock = pop("fx/pow", 0.3f, 0.2f);
    const Layer twinkle = tinted(sparks({"fx/spark"}, 7, 0.1f), {{}, gold});
    const Layer confetti = motley(debris({"fx/confetti"}, 12, 0.06f));
    VFXControll& effects = level.effects;

    // Hits.
    effects.particleBlockHit = effect("ItemHit", {knock, twinkle});
    effects.particleSafetyPinHit = effect("LockSprung", {knock, debris({"fx/bar"}, 3, 0.12f)});
    effects.particleOnDestroyBar = effect("BarsBroken", {smoke(3, 0.16f), debris({"fx/bar"}, 5, 0.15f)});
    effects.particleOpenBall = effect("WoolFlies", {tinted(debris({"fx/thread"}, 6, 0.11f, 1.2f), {wool, {}})});
    effects.particleOnSewing = effect("Sewn", {motley(debris({"fx/button", "fx/thread"}, 6, 0.1f))});
    effects.particleOnSandClock =
        effect("SandSpilt", {ring(0.5f, gold), tinted(debris({"fx/drop"}, 14, 0.04f, 1), {sand})});
    effects.particleChiken = effect("Feathers", {debris({"fx/feather"}, 6, 0.11f, 1.1f)});
    effects.particleTurtle = effect("Leaves", {smoke(2, 0.15f), debris({"fx/leaf"}, 5, 0.09f, 1.1f)});

    // Things that open, and things that change into others.
    effects.particleOpenBox = effect("GlassCracks", {flash(0.4f, frost), debris({"fx/shard"}, 5, 0.08f)});
    effects.particleOpenBchameleon = effect("ColorSplash", {motley(sparks({"fx/drop"}, 12, 0.07f))});
    effects.particleOpenRandBlock = effect("SurpriseCube", {smoke(4, 0.2f), confetti});
    effects.particleOpenRandObject = effect("SurpriseItem", {smoke(5, 0.22f), sparks({"fx/star"}, 6, 0.09f)});
    effects.particleOnMatchOpen = effect("Matched", {pop("board/rays", 0.5f, 0.5f), twinkle});
    effects.particleOpenReward = effect("GiftOpens", {pop("board/rays", 0.6f, 0.5f), confetti});
    effects.particleOnIceMake = effect("Frost", {ring(0.4f, frost), sparks({"fx/shard", "fx/spark"}, 8, 0.08f, 1)});

    // Ends.
    effects.particleOnDestroyRope = effect("BubblePops", {ring(0.42f, frost), floaters({"fx/bubble"}, 7, 0.07f)});
    effects.particleOnDestroyGlassBox = effect("GlassBreaks", {debris({"fx/shard", "board/gem"}, 10, 0.09f, 2)});
    effects.particleDestroyCandy = effect("Sweets", {debris({"fx/candy"}, 6, 0.12f, 1.8f)});
    effects.particleDestroyReward = effect("GiftSpills", {debris({"board/gem", "fx/star"}, 9, 0.1f, 2)});
    effects.particleOpenBbomb =
        effect("TimeBombBlast", {tinted(smoke(7, 0.24f, 1.4f), {Color::hex(0x8d7fa5)}), pop("fx/blast", 0.65f, 0.3f)});

    // Balloons.
    effects.particleOnBallonInflate = effect("BalloonFills", {smoke(4, 0.12f, 0.8f)});
    effects.particleOnBallonDestroy = effect("BalloonBursts", {knock, motley(debris({"fx/drop"}, 8, 0.07f))});
    effects.particleOnBallonFree = effect("BalloonFreed", {ring(0.45f), floaters({"fx/heart"}, 5, 0.1f)});

    effects.voodieSpawn = effect("InvaderAppears", {tinted(smoke(7, 0.2f, 0.9f), {hex}), sparks({"fx/bolt"}, 4, 0.1f)});
}
