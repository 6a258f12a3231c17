#pragma once

#include "economy/gifts/gift.h"
#include "level/pickups/curve_animation.h"

class PickupCoinAnimation;

/// A ring of gifts before a glow: the reward pop-up's, and the one in which the HUD presents a level's boosters.
class UnlimitedPowerUpController : public Component {
public:
    /// The eight boosters, coins, lives and a cat.
    std::vector<Ref<CurveAnimation>> PowerupArray;
    Ref<PickupCoinAnimation> pickupCoin;
    /// Shown in the first step, unless `zIsForward`.
    std::vector<TypeOfPresent> types;
    /// Set on the pop-up's ring, which waits to be given its gifts.
    bool zIsForward = false;
    float radius = 1;
    /// Every item is this much smaller for each beyond the first.
    float scaleOffset = 0.1f;
    float scaleDuration = 0.5f;
    /// The glow, the spark that circles it on a pivot, and where that stands for one to five items.
    Ref<Object> frameFX, frameFXBall;
    std::vector<Ref<Object>> frameFXpos;
    /// The titles.
    Ref<Animator> amazingAnimator, freeAnimator;

    void PopulateCircle(const Gifts& gifts);
    void PopulateCircle(const std::vector<TypeOfPresent>& kinds);
    /// The items leave, the last first. They stay active until the ring is hidden.
    void PutAway() { run(PutAwayCoroutine()); }
    void Skip();
    void ChangeCoin(int index);
    void InsertTitle(const Gift& gift, int index = 0);
    /// Says under the first item what it does.
    void InsertDescription();

    /// Where item `index` of `count` stands, on a ring of radius 1.
    static Vec2 placeOf(int index, int count);

private:
    void onStart() override;

    CurveAnimation& itemAt(int index) const;
    void SetBGParticle(int numberObjects);
    Routine PutAwayCoroutine();

    /// The slots of the items on show.
    std::vector<int> activatedContents;
};

/// A booster in such a ring.
class UnlimitedPowerUpAnimation : public CurveAnimation {
public:
    Ref<Object> subtitleGO;
    /// Which in-level booster it is. The others have no subtitle.
    int typeIndex = -1;

    void AddSubtitle();

private:
    void onCreate() override;
    void onDisable() override;
    void PlaySFX() override { playStarClip(); }
};
