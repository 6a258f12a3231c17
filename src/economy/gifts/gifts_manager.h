#pragma once

#include "economy/gifts/gift.h"
#include "engine/audio.h"
#include "engine/component.h"
#include "engine/template.h"

#include <deque>

class CatPickupController;
class Text;
class VFXPickupManager;
class WindowAnimation;

/// The gift system of a map. Every reward is granted through it and shown in its pop-up. A source grants at once, so
/// that leaving the game loses nothing, and the claim is only for show:
///
///     GiftsManager::Instance->award(gifts, GiftsManager::Source::DailyReward, GiftsManager::Offer::Better);
class GiftsManager : public Component {
public:
    using TypeOfPresent = ::TypeOfPresent;
    using Gift = ::Gift;

    enum class Source { None, Jar, Contest, Achievement, Roulette, MapGift, DailyReward, FlyingCat, MapVideo, Code };
    /// Whether the pop-up offers to improve the gifts for a video.
    enum class Offer { None, Better };

    static inline Ref<GiftsManager> Instance;

    Ref<Text> coinsText;
    /// The stocks of the pre-level boosters.
    Ref<Text> ArrowCounter, BombCounter, BoxConter;
    Ref<Object> videoAdButton;
    Template SpawnParticuleGifts;
    Sound spawnSound;
    Ref<Object> rewardObject;
    Ref<VFXPickupManager> rewardPickUp;
    Ref<WindowAnimation> noConnectionWin;
    Ref<CatPickupController> catPickup;

    // Grants

    void GivePresent(TypeOfPresent type, int quantity);
    /// Unlimited use of a booster, in place of any that is running. Coins and lives are granted as usual.
    void GiveUnlimitedPower(TypeOfPresent type, int segundos);
    /// Each by one of the two above.
    void grant(const Gifts& gifts);
    /// Counts the wallet up to the balance, to which `cant` has been added.
    void addCoins(int cant);
    /// A flourish on something newly won; once in a scene.
    void SpawnParticule(Object& position);

    // Draws. All but the first grant and show their prize.

    /// Draws a row of the roulette in force, and answers what the wheel must stop on.
    TypeOfPresent RouletteGift(int& index);
    /// Pays a row of the roulette from which it was drawn, even if the premium days have ended since.
    void GivePresent(int index);
    void GiveAchievementGift();
    void GiveJarGifts(int firtsFiveGiftsIndex, bool finishFirstRound);
    void GiveContestGifts(int playerPlace);

    // The pop-up

    Gifts GivenGifts;
    Source GiftIndexType = Source::None;
    /// The latest grant of coins, which the next claim counts into the wallet.
    int NumberOfGivenCoins = 0;

    /// Gifts that come while others are on show wait until those have been claimed.
    void show(Gifts gifts, Source source, Offer offer = Offer::None);
    /// Grants and shows.
    void award(const Gifts& gifts, Source source, Offer offer = Offer::None);
    void ClaimYourGift();
    void ClaimYourCat();

    // Videos

    /// Improves the gifts on show.
    void ShowAd();
    /// The map's video button: three gifts in five hours.
    void seeAdForReward();

private:
    void onCreate() override;
    void onStart() override;

    void GiveCoins(int NumberOfCoins);
    void GiveInfiniteLives(int time);
    void showNext();
    void present(Gifts gifts, Source source, Offer offer);
    void sawVideoSucessfully();
    void buttonRewad();

    Routine PlayParticle(Ref<Object> position);
    Routine CloseRewardObject();

    bool alreadySpawned = false;
    /// The pop-up shows gifts that have not been claimed.
    bool unclaimed = false;
    std::deque<std::function<void()>> waitingShows;
    /// Which roulette the last row was drawn from.
    bool drewPremium = false;
};
