#pragma once

#include "engine/component.h"
#include "ui/slow_pop_up.h"

class Image;
class Text;

/// The card of the collectible that a level gives. When it is first shown, the item swings over to its place.
class RewardReader : public Component {
public:
    Ref<Image> rewardImage;
    Ref<Text> rewardText;
    /// What moves, and where it ends: both under one parent.
    Ref<Object> rewardPivot, rewardImageTarget;
    float animationTime = 1;

private:
    void onStart() override;
    Routine animationCoroutine(int level);
};

/// The window that made amends for a fault of December 2017, to players who had not taken its gift yet.
class RewardClaim : public Component {
public:
    SlowPopUp windowRew;

    void showReward();
    void close() { windowRew.close(); }

private:
    void onStart() override { showReward(); }
};
