// Offers that come once a day, and what is counted per day. A day is stamped as its number in the year.

#include "core/game_controll.h"

#include "economy/get_coins.h"
#include "platform/clock.h"
#include "storage/save_format.h"

namespace {

constexpr int maxFlashSales = 3;
constexpr int maxCoinsForFlashSale = 24;
constexpr int rewardedSharesPerDay = 5;

bool stampedToday(saved::Int dayKey) {
    return dayKey.get() == platform::clock().now().dayOfYear();
}

void stamp(saved::Int dayKey) {
    dayKey.set(platform::clock().now().dayOfYear());
}

// A count is valid only together with its day. One left from another day reads as 0 and stays in
// the save until the next increase overwrites it.
struct DailyCounter {
    saved::Int dayKey;
    saved::Int countKey;

    int today() const { return stampedToday(dayKey) ? countKey.get() : 0; }
    void increase() const {
        // The count has to be written before the stamp. Were the day stamped first, an old count
        // of 7 would pass for today's and become 8 instead of 1.
        countKey.set(today() + 1);
        stamp(dayKey);
    }
};

// These hold only the keys; the numbers themselves live in the save.
constexpr DailyCounter levelsPlayed{saved::levelsDay, saved::levelsThatDay};
constexpr DailyCounter videosPlayed{saved::videosDay, saved::videosThatDay};
constexpr DailyCounter shares{saved::sharesDay, saved::sharesThatDay};

} // namespace

void GameControll::increaseLevelsPlayedToday() {
    levelsPlayed.increase();
}

int GameControll::getLevelsPlayedToday() {
    return levelsPlayed.today();
}

void GameControll::increaseVideosPlayedToday() {
    videosPlayed.increase();
}

int GameControll::getVideosPlayedToday() {
    return videosPlayed.today();
}

// Has no day key, so this count runs on from one day to the next.
void GameControll::increasePurchasesCount() {
    saved::purchases.set(getPurchasesCount() + 1);
}

int GameControll::getPurchasesCount() {
    return saved::purchases.get();
}

// The flag is false during the one-second wait and true once it is over, so true means that the
// cool-down has passed.
Routine GameControll::purchaseCoolDownCoroutine() {
    purchaseCoolDown = false;
    co_await seconds(1);
    purchaseCoolDown = true;
}

// Only looks. The offer stays valid until saveExtraMove stamps the day, and the flash sale and the
// second video spin are split in the same way.
bool GameControll::isValidExtraMove() {
    return !stampedToday(saved::extraMoveDay);
}

void GameControll::saveExtraMove() {
    stamp(saved::extraMoveDay);
}

bool GameControll::isValidFlashSale() {
    const int bought = saved::flashSalesBought.get();
    if (bought > maxFlashSales || stampedToday(saved::flashSaleDay) || wallet::balance() > maxCoinsForFlashSale)
        return false;
    saved::flashSalesBought.set(bought);
    return true;
}

void GameControll::saveFlashSale() {
    stamp(saved::flashSaleDay);
}

bool GameControll::isValidSecondVideoRoulette() {
    return !stampedToday(saved::secondVideoSpinDay);
}

void GameControll::saveSecondVideoDay() {
    stamp(saved::secondVideoSpinDay);
}

bool GameControll::isValidShareReward() {
    // With 0 to 4 shares counted today another is rewarded; the fifth saveShareReward closes it
    // until the day changes.
    return shares.today() < rewardedSharesPerDay;
}

void GameControll::saveShareReward() {
    shares.increase();
}
