#pragma once

#include "engine/audio.h"
#include "engine/component.h"

#include <vector>

class Animator;
class Fader;
class Group;

/// Celebrates a new cat: its figure grows in before a shine, with its name and a tune. Activate the object, then call
/// `ClaimCat`; it switches itself off after `PutAwayCats`.
class CatPickupController : public Component {
public:
    Ref<Fader> BackGroundPanel;
    Ref<AudioSource> rewardsAudioController;
    Sound getPrizeAudio, prizeLoop, prizeClose;
    /// They fade with the presentation.
    Ref<Group> buttons;
    /// The first needs the player's consent.
    Ref<Object> BetterRewards, ClaimRewards;
    Ref<Object> shineVFX;
    Ref<Animator> amazingAnimator;
    /// Carries an `Animator`, and the name's `Text` on it or under it.
    Ref<Object> subtitle;
    /// What grows and shrinks, and the figure's place in it.
    Ref<Object> pivot, rigPivot;

    void ClaimCat(int index, const std::string& catName);
    void PutAwayCats();

    void ActivateBetterRewards();
    void DeactivateBetterRewards();
    void ActivateClaimButton();
    void DeactivateClaimButton();
    void DeactivateBG();

private:
    Routine playSounds();
    void fadeButtons(bool shown, float duration);
    void Reset();

    Ref<Object> catRig;
};

/// Gives a cat that stands in a scene one of its idle poses.
class CatsUnlock : public Component {
public:
    Ref<Animator> catSkeleton;

private:
    void onStart() override;
};
