/*
 * Builds the rewards that pop up on the screen and fly to a target: coins, hearts, stars, and the
 * ring that holds one of each gift. A pickup is dressed with a picture in a "Body", an animator
 * and its flight settings, and then gets a trail, a frame or a caption as needed. Control passes
 * through the animator: its "travel" event starts the flight, and its "arrive" event stops the
 * particles and hands out the reward. The clips move "Body" and its children, which leaves the
 * pickup's own object free for the flight. Pickups start hidden, so the caller has to activate
 * them.
 */
#include "scenes/economy/pickups.h"

#include "economy/gifts/unlimited_power_up_controller.h"
#include "engine/animation/animator.h"
#include "engine/draw/particle_system.h"
#include "level/pickups/companions.h"
#include "level/pickups/pickup_animations.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"

using kit::Node;

namespace pickups {

namespace {

// Side of the large pickups. The captions and subtitles are placed by it as well, so they fit
// pickups of this size and not the smaller star or follower coin.
constexpr float itemSide = 340;
// One more than the highest pile that pictureOf takes, since piles count from 0 to 5.
constexpr int coinPiles = 6;

// The event sits at the end of the clip, so the pickup finishes its squash before it leaves.
Clip takeOff() {
    return Clip("Travel", 0.14f).squash("Body", {1, 0.84f, 1.1f}).event(1, "travel");
}

// The event sits at the start, so the reward is handed out while the body still swells to 1.2 and
// shrinks to nothing.
Clip arrival() {
    return Clip("Finish", 0.14f).scale("Body", {1, 1.2f, 0}).event(0, "arrive");
}

/// Pops up, and hovers until it is sent off.
const ClipSet& waitingClips() {
    // "Enter" passes to "Idle" by itself, and there the pickup stays until the trigger "Travel"
    // comes. "Finish" cuts in without a fade, so that the arrival is not blended with the
    // hovering.
    static const ClipSet clips{
        {Clip("Enter", 0.45f).scale("Body", ramp(0, 1, Ease::OutBack)).turn("Body", {-25, 8, 0}).then("Idle"),
         Clip("Idle", 2.4f).loop().y("Body", wave(9)).turn("Body", wave(3, 1, 0.25f)), takeOff(), arrival()},
        {Transition("", "Travel").on("Travel"), Transition("", "Finish").on("Finish").fade(0)}};
    return clips;
}

/// Sets off as soon as it has popped up.
const ClipSet& starClips() {
    // There is no "Travel" trigger here: the end of "Enter" raises the event itself, and the star
    // spins through its flight until "Finish".
    static const ClipSet clips{
        {Clip("Enter", 0.25f).scale("Body", ramp(0, 1, Ease::OutBack)).event(1, "travel").then("Spin"),
         Clip("Spin", 0.6f).loop().turn("Body", ramp(0, -360)), arrival()},
        {Transition("", "Finish").on("Finish").fade(0)}};
    return clips;
}

ParticleSystem& addParticles(Object& parent, std::string name, ParticleSettings settings) {
    auto& particles = parent.addChild(std::move(name)).add<ParticleSystem>();
    particles.settings = std::move(settings);
    return particles;
}

// Sizes and speeds are ranges derived from the two arguments: sparkles(50, 60) gives a radius of
// 50, sizes from 30 to 60 and speeds from 30 to 60. Lifetime and emission are left to the caller.
ParticleSettings sparkles(float size, float speed) {
    ParticleSettings settings;
    settings.pictures = {"ui/sparkle"};
    settings.shape = ParticleSettings::Shape::Circle;
    settings.radius = size;
    settings.size = {size * 0.6f, size * 1.2f};
    settings.speed = {speed / 2, speed};
    settings.spin = {-120, 120};
    settings.colors = {Color::white(), Color::hex(0xffe27a)};
    settings.sizeOverLife = {0.3f, 1, 0.7f, 0};
    return settings;
}

// Turns settings into a steady flow. They are taken by value, so the caller's own copy keeps its
// values.
ParticleSettings stream(ParticleSettings settings, float rate) {
    settings.loop = true;
    settings.rate = rate;
    return settings;
}

/// One picture after another that swells, turns and fades: a light that dies away by itself once it is stopped.
ParticleSettings shimmer(Picture picture, float size, Color color) {
    // One picture is sent out every 0.7 and lives for 1.4, so about two overlap at a time, one
    // fading in while the other fades out. A lifetime no longer than the duration would make the
    // light go dark between pictures.
    ParticleSettings settings;
    settings.pictures = {std::move(picture)};
    settings.duration = 0.7f;
    settings.loop = true;
    settings.bursts = {{0, 1}};
    settings.lifetime = 1.4f;
    settings.speed = 0;
    settings.size = size;
    settings.rotation = {0, 360};
    settings.spin = -22;
    settings.colors = {color};
    settings.alphaOverLife = {0, 1, 0};
    settings.sizeOverLife = {0.85f, 1.05f};
    return settings;
}

/// The picture, the animator and the arrival that all pickups share.
template <class Pickup>
Pickup& dress(Node item, Picture picture, float side, const ClipSet& clips) {
    // The clips address the name "Body", and the picture lies inside it. Scaling or turning the
    // body therefore does not disturb the position of the item in flight.
    item.hidden().box("Body", side, side).icon("Icon", std::move(picture), side);
    auto& animator = item->add<Animator>(clips);
    auto& pickup = item.add<Pickup>();
    pickup.disableInstead = true;
    pickup.travelDuration = 0.75f;
    pickup.finalDestinationScaleDuration = 0.35f;
    pickup.particlePrefabs = {sparkleBurst(46)};
    animator.on("travel", pickup, [&pickup] { pickup.TravelToTarget(); });
    // The particles stop before the reward animation begins. The choice is made at compile time,
    // so a pickup type needs just the one of the two methods that it uses.
    animator.on("arrive", pickup, [&pickup] {
        pickup.StopPSystem();
        if constexpr (std::is_same_v<Pickup, PickupStarAnimation>)
            pickup.GetStarAnimation();
        else
            pickup.GetPowerUpAnimation();
    });
    return pickup;
}

// Both particle systems come from one set of settings that is changed in between; the first has
// its own copy by then. With a side of 340 the trail spreads over a radius of 170 at a rate of 9,
// and the shards over about 57 at a rate of 36. World space leaves the sparkles behind along the
// path instead of carrying them with the pickup.
void addTrail(TrailedPickup& pickup, float side) {
    ParticleSettings trail = stream(sparkles(side / 5, 70), 9);
    trail.radius = side / 2;
    trail.worldSpace = true;
    pickup.trail = addParticles(pickup.object(), "Trail", trail).object();
    trail.rate = 36;
    trail.radius = side / 6;
    pickup.shards = addParticles(pickup.object(), "Shards", trail).object();
    // The trail is active from the start, while the shards wait to be switched on.
    pickup.shards->setActive(false);
}

// The glow is 1.6 times as wide as the picture, 544 for a side of 340, and lies behind it. It has
// an animator of its own, so it shrinks on its own trigger, "close".
void addFrame(TrailedPickup& pickup, float side) {
    const Node frame = Node(pickup.object()).icon("Frame", "ui/glow", side * 1.6f).behind();
    frame.tint(kit::colors::cream.withAlpha(0.55f));
    addLeaving(frame, "close");
    pickup.powerUpFXGO = frame;
}

// The holder keeps the place and the title inside it does the scaling. With a side of 340 it lies
// 190 below the centre, just under the picture's edge at 170; the text stays empty until it is set
// through `titleGO`.
void addCaption(CurveAnimation& pickup) {
    const Node holder = Node(pickup.object()).box("Caption").at(anchor::center, {0, -itemSide * 0.56f});
    const Node title = holder.title("Title", {}, 76).maxWidth(580);
    addLeaving(title, "Travel");
    pickup.titleGO = title;
}

// Sits about 292 below the centre, which leaves room for the caption at 190.
Node addSubtitle(CurveAnimation& pickup, kit::Words words) {
    return Node(pickup.object()).title("Subtitle", std::move(words), 50).at(anchor::center, {0, -itemSide * 0.86f});
}

// Gathers the ring's light under one hidden node, so that switching `frameFX` shows or hides the
// rays, the motes and the comet together.
void addGlow(Node ring, UnlimitedPowerUpController& controller) {
    const Node glow = ring.box("Glow").hidden();
    addParticles(glow.object(), "Rays", shimmer("ui/rays", 1150, kit::colors::gold.withAlpha(0.6f)));
    ParticleSettings motes = stream(sparkles(54, 150), 12);
    motes.radius = 420;
    motes.lifetime = {0.7f, 1.1f};
    addParticles(glow.object(), "Motes", motes);

    // A comet circles the gifts, the wider the more there are.
    const Node ball = glow.box("Orbit").spinning(2.6f).box("Pivot").box("Comet");
    // The orbit spins and carries the pivot and the comet round with it, so moving the comet
    // outward widens its circle. The tail is in world space, or it would turn with the comet
    // instead of trailing behind.
    ParticleSettings tail = stream(sparkles(40, 30), 40);
    tail.radius = 8;
    tail.worldSpace = true;
    addParticles(ball.object(), "Tail", tail);
    // Marks the distances for the comet, from 300 for the first entry to 460 for the fifth. Keep
    // them in rising order, because the list is read by position.
    for (const float reach : {300.f, 440.f, 450.f, 455.f, 460.f})
        controller.frameFXpos.push_back(glow.box("Reach").at(anchor::center, {0, reach}));
    controller.frameFX = glow;
    controller.frameFXBall = ball;
}

} // namespace

// The node grows in by itself when its animator starts and shrinks away on the given trigger.
// There is no way back from "Leave", so the animator has to start again before the node can
// reappear.
Animator& addLeaving(Node node, const char* trigger) {
    return node->add<Animator>(ClipSet{{Clip("Enter", 0.4f).scale("", ramp(0, 1, Ease::OutBack)),
                                        Clip("Leave", 0.35f).scale("", ramp(1, 0, Ease::InBack))},
                                       {Transition("Enter", "Leave").on(trigger)}});
}

// A single burst of nine sparkles that removes its own object when it is done. For size 46 the
// speeds run from 253 to 506, and the drag slows them down. The size is captured by value because
// the template is filled in later, after this call has ended.
Template sparkleBurst(float size) {
    return {"Sparkles", [size](Object& object) {
                auto& particles = object.add<ParticleSystem>();
                particles.settings = sparkles(size, size * 11);
                particles.settings.duration = 0.1f;
                particles.settings.bursts = {{0, 9}};
                particles.settings.drag = 4;
                particles.autoDestroy = true;
            }};
}

// A template and not a finished pickup, because the coin pile launches several. It has no target
// here; the pile holds that in `finalPosforFollower`.
Template followerCoin() {
    return {"FollowerCoin", [](Object& object) {
                constexpr float side = 130;
                const Node item = kit::into(object).box("", side, side);
                auto& coin = dress<PickupCoinAnimation>(item, "icons/coin", side, waitingClips());
                coin.isFollower = true;
                coin.soundFX = "ui/coin";
                coin.travelDuration = 0.5f;
                coin.timeCurve = {{0, 0}, {0.3f, 0.28f}, {1, 1}};
                coin.scaleCurve = {{0, 1}, {1, 0.7f}};
                // The coin's rotation works on the icon while the clips turn the body around it,
                // so the two do not overwrite each other.
                item["Icon"].add<CoinRotation>();
                addTrail(coin, side);
            }};
}

// The pile and its followers fly to the same wallet. It may be null, as in addRing, but then the
// target has to be set before the coins set off.
PickupCoinAnimation& addCoin(Node parent, std::string name, Ref<Object> wallet) {
    const Node item = parent.box(std::move(name), itemSide, itemSide);
    auto& coin = dress<PickupCoinAnimation>(item, "icons/coins_3", itemSide, waitingClips());
    coin.finalPosGO = coin.finalPosforFollower = wallet;
    coin.coinFollower = followerCoin();
    coin.soundFX = "ui/coin";
    // It must outlast the launch of its followers.
    coin.finalDestinationScaleDuration = 0.5f;
    coin.spriteRenderer = item["Icon"];
    // The index in `sprites` is the size of the pile, so the pictures must be added from the
    // smallest up. The picture given to dress is just what shows until one of these is chosen.
    for (int pile = 0; pile < coinPiles; ++pile)
        coin.sprites.push_back(economy::pictureOf(TypeOfPresent::Monedas, pile));
    addFrame(coin, itemSide);
    addTrail(coin, itemSide);
    return coin;
}

PickupHeartAnimation& addHeart(Node parent, std::string name, Picture picture) {
    const Node item = parent.box(std::move(name), itemSide, itemSide);
    auto& heart = dress<PickupHeartAnimation>(item, std::move(picture), itemSide, waitingClips());
    heart.hasText = false;
    addFrame(heart, itemSide);
    addTrail(heart, itemSide);
    return heart;
}

// A smaller pickup with the clips that set off by themselves, so activating it is enough to send
// it on its way.
PickupStarAnimation& addStar(Node parent, std::string name) {
    constexpr float side = 240;
    const Node item = parent.box(std::move(name), side, side);
    auto& star = dress<PickupStarAnimation>(item, "icons/star", side, starClips());
    star.travelDuration = 0.7f;
    star.activatedStarMaterial = "icons/star";
    star.getStarAudio = "ui/sparkle";
    ParticleSettings trail = stream(sparkles(50, 60), 30);
    trail.worldSpace = true;
    // Moved to the first place among its siblings, so that the sparkles are drawn behind the
    // star's body.
    addParticles(item.object(), "Trail", trail).object().setSiblingIndex(0);
    return star;
}

// Makes one pickup of each gift in advance and lists them in `PowerupArray`: the boosters by their
// kind, then the coins, the lives and the cat coupon. Code that picks a gift by its place in the
// list depends on this order.
UnlimitedPowerUpController& addRing(Node parent, std::string name) {
    using enum TypeOfPresent;
    const Node ring = parent.box(std::move(name), 900, 900).hidden();
    auto& controller = ring.add<UnlimitedPowerUpController>();
    controller.radius = 260;
    controller.scaleOffset = 0.07f;
    addGlow(ring, controller);

    const auto addItem = [&](const std::string& itemName, TypeOfPresent kind) -> UnlimitedPowerUpAnimation& {
        return dress<UnlimitedPowerUpAnimation>(ring.box(itemName, itemSide, itemSide), economy::pictureOf(kind),
                                                itemSide, waitingClips());
    };
    // Relies on the kinds from 0 up to Escudo being boosters without a gap. The slot is then the
    // kind, the `typeIndex` and the position in the array at once, so a new kind among them shifts
    // the coins, lives and coupon behind.
    for (int slot = 0; slot <= static_cast<int>(Escudo); ++slot) {
        const auto kind = static_cast<TypeOfPresent>(slot);
        UnlimitedPowerUpAnimation& booster = addItem("Gift" + boosterKey(kind).key(), kind);
        booster.typeIndex = slot;
        booster.subtitleGO = addSubtitle(booster, {});
        controller.PowerupArray.emplace_back(booster);
    }
    // No wallet is known here, so whoever uses the ring must give `pickupCoin` its targets before
    // the coins fly.
    controller.pickupCoin = addCoin(ring, "GiftCoins", nullptr);
    controller.PowerupArray.emplace_back(controller.pickupCoin);
    controller.PowerupArray.emplace_back(addHeart(ring, "GiftLives", economy::pictureOf(VidasInfinitas)));
    UnlimitedPowerUpAnimation& coupon = addItem("GiftCat", CatCupon);
    // The icon is enlarged and not the body, because the clips write the body's scale and would
    // undo it.
    Node(coupon.object())["Icon"].scaled(1.5f);
    addSubtitle(coupon, "giftCatCoupon");
    controller.PowerupArray.emplace_back(coupon);

    // Comes last, when the list is complete, so that the coins, the lives and the coupon get a
    // caption like the boosters.
    for (const Ref<CurveAnimation>& item : controller.PowerupArray) addCaption(*item);
    return controller;
}

} // namespace pickups
