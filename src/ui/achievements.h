#pragma once

/// The achievements as the map shows them. Their counters are kept by `DataBase`.

#include "engine/audio.h"
#include "engine/component.h"
#include "engine/draw/picture.h"
#include "engine/signal.h"
#include "engine/template.h"
#include "ui/slow_pop_up.h"

class Image;
class Slider;
class Text;

/// The picture of the achievement with this index.
Picture achievementPicture(int index);

class AchivementCard : public Component {
public:
    Ref<Text> cardTitle, cardDescription, cardCount, cardID;
    Ref<Image> picture;
    Ref<Slider> bar;
    Ref<Object> doneMark;
};

/// The window that lists the cards. Every tenth achievement earns a reward, which it grants by itself, one per opening.
class AchivementComponent : public Component {
public:
    static constexpr int giftEveryXAchievements = 10;

    Ref<Text> rewardCount, totalCount;
    Ref<Slider> rewardBar;
    Template achievementCard;
    Ref<Object> cardContainer;
    float delayForReward = 3;
    float delayForBarReward = 3.5f;
    Signal<> rewarded;

    /// Shows how far each has come by now. The first call makes the cards.
    void loadAchivements();
    void checkAchievementReward();

private:
    void onEnable() override;
    Routine giveReward();

    /// In the order in which they are shown.
    std::vector<Ref<AchivementCard>> achivementsCards;
    int counterActualAchievements = 0;
};

/// Shows a mark if a reward is due as its scene starts.
class AchivementsNotifications : public Component {
public:
    Ref<Object> notificationObject;

private:
    void onStart() override;
};

/// Pays coins for each achievement that the save holds as ready to be claimed, one pop-up after another.
class ClaimAchievement : public Component {
public:
    SlowPopUp winRewardAch;
    Ref<Text> textoDesc, textoCoins;
    Ref<Image> img;
    int CoinsToGiveForAchivement = 0;
    Sound boxAppear, claim;

    void click();

private:
    void onStart() override { showNext(); }
    void showNext();

    /// The achievement on show; -1 for none.
    int idAch = -1;
};
