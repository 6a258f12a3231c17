/*
 * Extends the shared flight for coins, hearts and stars. The overrides put their own steps around
 * those of the base: a leading coin sends out a burst of copies, a heart lets its captions go
 * first and informs other displays on arrival, and a star fills its slot before the slot pulses.
 * Trails and frames are handled as the pickup departs and are reset when it is hidden.
 */
#include "level/pickups/pickup_animations.h"

#include "economy/rewards/daily_displays.h"
#include "economy/roulette/roulette_events.h"
#include "engine/animation/animator.h"
#include "engine/canvas/image.h"
#include "engine/object.h"
#include "ui/fader.h"

#include <algorithm>

namespace {

constexpr int coinsInBurst = 10;
constexpr float burstDelay = 0.5f;
constexpr float burstLength = 0.5f;
constexpr float captionLead = 1;
/// The flight for which the star's clips are timed.
constexpr float starClipFlight = 0.6f;

} // namespace

void TrailedPickup::showTrail() {
    for (const Ref<Object>& part : {trail, shards})
        if (part) part->setActive(true);
}

void TrailedPickup::leaveFrame() {
    if (powerUpFXGO) powerUpFXGO->get<Animator>().trigger("close");
    showTrail();
}

void TrailedPickup::onDisable() {
    // The base restores place and size first. At rest the shards are off and the trail is on,
    // whereas `showTrail` turns both on.
    CurveAnimation::onDisable();
    if (shards) shards->setActive(false);
    if (trail) trail->setActive(true);
}

void PickupCoinAnimation::ChangeSprite(int index) {
    // Needs at least one sprite. With five of them, index 7 picks the last and -1 the first.
    spriteRenderer->picture = sprites[std::clamp(index, 0, static_cast<int>(sprites.size()) - 1)];
}

void PickupCoinAnimation::TravelToTarget() {
    // Followers skip the burst, or every copy would send out copies of its own.
    if (!isFollower) {
        leaveFrame();
        run(TravelFollowerCoinsCoroutine(coinsInBurst));
    }
    CurveAnimation::TravelToTarget();
}

Routine PickupCoinAnimation::TravelFollowerCoinsCoroutine(int amount) {
    // The leading coin counts as one: with a `coinClamp` of 6, ten coins become 5 followers, about
    // 0.08 seconds apart.
    const int followers = std::min(amount, coinClamp) - 1;
    co_await seconds(burstDelay);
    for (int i = 0; i < followers; ++i) {
        co_await seconds(burstLength / static_cast<float>(coinClamp));
        Object& copy = instantiate(coinFollower, object().parent());
        auto& coin = copy.get<PickupCoinAnimation>();
        // Destination and place are set before activation, because enabling reads both.
        coin.finalPosGO = finalPosforFollower;
        copy.setPosition(startPos).setActive(true);
        coin.TriggerTravel();
        if (i == followers - 1) coin.showTrail();
    }
}

void PickupCoinAnimation::onDisable() {
    TrailedPickup::onDisable();
    // One that is hidden on its way must not come back with the next reward.
    if (isFollower) object().destroy();
}

void PickupCoinAnimation::PlaySFX() {
    // The pickup's own sound is the substitute where there is no clip bank.
    if (!playStarClip()) audio::play(soundFX);
}

void PickupHeartAnimation::PutAway() {
    if (BackgroundPanel) BackgroundPanel->dismiss();
    // Without a caption the heart leaves at once, otherwise one second after its captions.
    if (!hasText) return TriggerTravel();
    for (const Ref<Animator>& caption : {titleAnimator, subtitleAnimator})
        if (caption) caption->trigger("Travel");
    after(captionLead, [this] { TriggerTravel(); });
}

void PickupHeartAnimation::PutAway(float beforeDelay, float afterDelay) {
    after(beforeDelay, [this] { PutAway(); });
    // Both timers start now: delays of 2 and 3 put the heart away at 2 seconds and hide it at 5.
    // The second delay has to cover caption and flight, since hiding cuts them off.
    after(beforeDelay + afterDelay, [this] { object().setActive(false); });
}

void PickupHeartAnimation::TravelToTarget() {
    leaveFrame();
    CurveAnimation::TravelToTarget();
}

void PickupHeartAnimation::GetPowerUpAnimation() {
    CurveAnimation::GetPowerUpAnimation();
    // Runs as soon as the arrival has been started, without waiting for the pulse to end.
    if (medalController) medalController->PromoteRank();
}

Routine PickupHeartAnimation::GetAnimationCoRoutine(Vec3 targetPos, bool destroySystem) {
    // Passing false keeps the base from ending the pickup before the roulette button is told.
    co_await CurveAnimation::GetAnimationCoRoutine(targetPos, false);
    if (rouletteButtonController) rouletteButtonController->IsPremium(true);
    // Last, since hiding the pickup ends this routine.
    if (destroySystem) DestroySystem();
}

void PickupStarAnimation::onStart() {
    CurveAnimation::onStart();
    animator->setEnabled(true);
}

void PickupStarAnimation::onEnable() {
    CurveAnimation::onEnable();
    // With the default flight of 1.5 seconds the clips run at 0.4 of their speed, and so last as
    // long as the flight.
    animator->speed = starClipFlight / travelDuration;
}

void PickupStarAnimation::GetStarAnimation() {
    // Cleared before the pulse, so whoever asks `IsPlaying` need not wait for it.
    IsPlaying(false);
    Image* slot = finalPosGO ? finalPosGO->find<Image>() : nullptr;
    if (slot && activatedStarMaterial) slot->picture = activatedStarMaterial;
    GetPowerUpAnimation();
}

void PickupStarAnimation::ResetPosition() {
    object().setPosition(startPos).setScale(1.f);
}

void PickupStarAnimation::PlaySFX() {
    if (!playStarClip()) audio::play(getStarAudio);
}
