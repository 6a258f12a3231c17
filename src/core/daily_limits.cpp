// Offers that come once a day, and what is counted per day. A day is stamped as its number in the year.

#include "core/game_controll.h"

#include "economy/get_coins.h"
#include "platform/clock.h"
#include "platform/preferences.h"

using platform::prefs;

namespace {

constexpr int maxFlashSales = 3;
constexpr int maxCoinsForFlashSale = 24;
constexpr int rewardedSharesPerDay = 5;

bool stampedToday(const char* dayKey) {
    return prefs().getInt(dayKey) == platform::clock().now().dayOfYear();
}

void stamp(const char* dayKey) {
    prefs().setInt(dayKey, platform::clock().now().dayOfYear());
}

struct DailyCounter {
    const char* dayKey;
    const char* countKey;

    int today() const { return stampedToday(dayKey) ? prefs().getInt(countKey) : 0; }
    void increase() const {
        prefs().setInt(countKey, today() + 1);
        stamp(dayKey);
    }
};

constexpr DailyCounter levelsPlayed{"LevelDay", "LevelsPlayedToday"};
constexpr DailyCounter videosPlayed{"VideosDay", "VideosPlayedToday"};
constexpr DailyCounter shares{"ShareDay", "ShareNumber"};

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

void GameControll::increasePurchasesCount() {
    prefs().setInt("KPI_purchases", getPurchasesCount() + 1);
}

int GameControll::getPurchasesCount() {
    return prefs().getInt("KPI_purchases");
}

Routine GameControll::purchaseCoolDownCoroutine() {
    purchaseCoolDown = false;
    co_await seconds(1);
    purchaseCoolDown = true;
}

bool GameControll::isValidExtraMove() {
    return !stampedToday("ExtraMoveDay");
}

void GameControll::saveExtraMove() {
    stamp("ExtraMoveDay");
}

bool GameControll::isValidFlashSale() {
    const int bought = prefs().getInt("flashSaleBuyTimes");
    if (bought > maxFlashSales || stampedToday("FlashSaleDay") || wallet::balance() > maxCoinsForFlashSale)
        return false;
    prefs().setInt("flashSaleBuyTimes", bought);
    return true;
}

void GameControll::saveFlashSale() {
    stamp("FlashSaleDay");
}

bool GameControll::isValidSecondVideoRoulette() {
    return !stampedToday("RouletteSecondVideoDay");
}

void GameControll::saveSecondVideoDay() {
    stamp("RouletteSecondVideoDay");
}

bool GameControll::isValidShareReward() {
    return shares.today() < rewardedSharesPerDay;
}

void GameControll::saveShareReward() {
    shares.increase();
}
