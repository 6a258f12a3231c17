#pragma once

/// The three kinds of flying reward: coins, hearts and stars.

#include "engine/audio.h"
#include "engine/draw/picture.h"
#include "level/pickups/curve_animation.h"

class Fader;
class Image;
class MedalController;
class RouletteButtonController;

/// A pickup that stands in a frame of light and leaves a trail.
class TrailedPickup : public CurveAnimation {
public:
    Ref<Object> trail, shards;
    /// The frame, whose animator gets the trigger "close" as the flight starts.
    Ref<Object> powerUpFXGO;

    void showTrail();

protected:
    void onDisable() override;
    void leaveFrame();
};

/// A heap of coins, which a string of single coins follows to the wallet.
class PickupCoinAnimation : public TrailedPickup {
public:
    /// For scenes without a level's clip bank.
    Sound soundFX;
    bool isFollower = false;
    Template coinFollower;
    Ref<Object> finalPosforFollower;
    /// The most coins of one burst.
    int coinClamp = 15;
    Ref<Image> spriteRenderer;
    std::vector<Picture> sprites;
    /// The time in which the reward pop-up shrinks what does not fly.
    float scaleDuration = 0.5f;

    void ChangeSprite(int index);
    void TravelToTarget() override;

private:
    void onDisable() override;
    void PlaySFX() override;
    Routine TravelFollowerCoinsCoroutine(int amount);
};

/// A heart, or any other prize that is shown on a backdrop and then put away.
class PickupHeartAnimation : public TrailedPickup {
public:
    Ref<Fader> BackgroundPanel;
    /// Promoted on arrival.
    Ref<MedalController> medalController;
    /// Made premium when the arrival is over.
    Ref<RouletteButtonController> rouletteButtonController;
    Ref<Animator> titleAnimator, subtitleAnimator;
    /// The captions leave a second before the heart.
    bool hasText = true;

    void PutAway();
    /// Puts it away after `beforeDelay`, and hides it `afterDelay` later, wherever it is.
    void PutAway(float beforeDelay, float afterDelay);

    void TravelToTarget() override;
    Routine GetAnimationCoRoutine(Vec3 targetPos, bool destroySystem) override;
    void GetPowerUpAnimation() override;

private:
    void PlaySFX() override { playStarClip(); }
};

/// A star that lights the empty star at which it arrives.
class PickupStarAnimation : public CurveAnimation {
public:
    /// Given to the destination's `Image`; with none, that stays as it is.
    Picture activatedStarMaterial;
    /// For scenes without a level's clip bank.
    Sound getStarAudio;

    void GetStarAnimation();
    void ResetPosition();

private:
    void onStart() override;
    void onEnable() override;
    void onDisable() override { ResetPosition(); }
    void PlaySFX() override;
};
