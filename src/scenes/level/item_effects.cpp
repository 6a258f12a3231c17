/*
 * Fills the effects controller with the short bursts that items give off when they are hit,
 * opened, changed or destroyed, and with the one for an appearing invader. Each is a one-shot
 * template put together from layers such as smoke, debris or sparks; nothing is played here.
 */
#include "scenes/level/level_scene.h"

#include "level/vfx_controll.h"
#include "scenes/level/effect_kit.h"

using namespace fx;

void levelScene::addItemEffects(LevelScene& level) {
    constexpr Color wool = Color::hex(0xff86c2);
    constexpr Color frost = Color::hex(0xbfeaff);
    constexpr Color slime = Color::hex(0xb5e640);
    constexpr Color sand = Color::hex(0xf0c878);
    constexpr Color hex = Color::hex(0xa262ea);
    // These three layers are shared, so a change shows in several effects: `knock` in the item
    // hit, the web and the bursting balloon, `twinkle` in the item hit and the match, `confetti`
    // in the surprise cube and the opening gift.
    const Layer knock = pop("fx/pow", 0.3f, 0.2f);
    // The empty entry is the default colour, so part of the sparks stay untinted beside the gold
    // ones.
    const Layer twinkle = tinted(sparks({"fx/spark"}, 7, 0.1f), {{}, gold});
    const Layer confetti = motley(debris({"fx/confetti"}, 12, 0.06f));
    VFXControll& effects = level.effects;

    // Hits.
    effects.particleBlockHit = oneShot("ItemHit", {knock, twinkle});
    effects.particleSafetyPinHit = oneShot("WebTears", {knock, debris({"fx/thread"}, 5, 0.12f)});
    effects.particleOnDestroyBar = oneShot("BarsBroken", {smoke(3, 0.16f), debris({"fx/bar"}, 5, 0.15f)});
    // Here too an empty entry leaves part of the threads untinted among the pink.
    effects.particleOpenBall = oneShot("WoolFlies", {tinted(debris({"fx/thread"}, 6, 0.11f, 1.2f), {wool, {}})});
    effects.particleOnSewing = oneShot("Gumballs", {motley(debris({"fx/drop"}, 6, 0.1f))});
    effects.particleOnSandClock =
        oneShot("SandSpilt", {ring(0.5f, gold), tinted(debris({"fx/drop"}, 14, 0.04f, 1), {sand})});
    effects.particleChiken = oneShot("Feathers", {debris({"fx/feather"}, 6, 0.11f, 1.1f)});
    effects.particleTurtle = oneShot("Leaves", {smoke(2, 0.15f), debris({"fx/leaf"}, 5, 0.09f, 1.1f)});

    // Things that open, and things that change into others.
    effects.particleOpenBox = oneShot("GlassCracks", {flash(0.4f, frost), debris({"fx/shard"}, 5, 0.08f)});
    effects.particleOpenBchameleon = oneShot("ColorSplash", {motley(sparks({"fx/drop"}, 12, 0.07f))});
    effects.particleOpenRandBlock = oneShot("SurpriseCube", {smoke(4, 0.2f), confetti});
    effects.particleOpenRandObject = oneShot("SurpriseItem", {smoke(5, 0.22f), sparks({"fx/star"}, 6, 0.09f)});
    effects.particleOnMatchOpen = oneShot("Matched", {pop("board/rays", 0.5f, 0.5f), twinkle});
    // Opening gives rays and confetti; the gems and stars are kept for `particleDestroyReward`, so
    // the two steps look different.
    effects.particleOpenReward = oneShot("GiftOpens", {pop("board/rays", 0.6f, 0.5f), confetti});
    effects.particleOnIceMake =
        oneShot("SlimeSpreads", {ring(0.4f, slime), tinted(sparks({"fx/drop"}, 8, 0.08f, 1), {slime})});

    // Ends.
    effects.particleOnDestroyRope =
        oneShot("TapeSnaps", {ring(0.42f, gold), tinted(debris({"fx/confetti"}, 7, 0.08f), {gold})});
    effects.particleOnDestroyGlassBox = oneShot("GlassBreaks", {debris({"fx/shard", "board/gem"}, 10, 0.09f, 2)});
    effects.particleDestroyCandy = oneShot("Sweets", {debris({"fx/candy"}, 6, 0.12f, 1.8f)});
    effects.particleDestroyReward = oneShot("GiftSpills", {debris({"board/gem", "fx/star"}, 9, 0.1f, 2)});
    effects.particleOpenBbomb =
        oneShot("TimeBombBlast", {tinted(smoke(7, 0.24f, 1.4f), {Color::hex(0x8d7fa5)}), pop("fx/blast", 0.65f, 0.3f)});

    // Balloons.
    effects.particleOnBallonInflate = oneShot("BalloonFills", {smoke(4, 0.12f, 0.8f)});
    effects.particleOnBallonDestroy = oneShot("BalloonBursts", {knock, motley(debris({"fx/drop"}, 8, 0.07f))});
    effects.particleOnBallonFree = oneShot("BalloonFreed", {ring(0.45f), floaters({"fx/heart"}, 5, 0.1f)});

    // Not an item's effect, but it is held by the same controller. The violet tint isn't used by
    // the items above.
    effects.voodieSpawn =
        oneShot("InvaderAppears", {tinted(smoke(7, 0.2f, 0.9f), {hex}), sparks({"fx/bolt"}, 4, 0.1f)});
}
