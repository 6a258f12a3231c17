// GameHuds: buying boosters during a level, the road to the shop, and the news of an achievement.

#include "economy/store/promos.h"
#include "engine/canvas/image.h"
#include "level/hud/common.h"

#include <fmt/format.h>

using namespace surroundings;

namespace {

// The table below is indexed by the value of Booster, so its rows must keep the order of that
// enum, and a new booster needs a row of its own.
struct Listing {
    int priceOfThree;
    int priceOfOne;
    const char* titleKey;
    const char* descriptionKey;
};

/// By `Booster`.
constexpr Listing listings[] = {
    {100, 40, "vacuumClnr", "pu6"}, {110, 50, "r_plane", "pu2"}, {110, 50, "namedrill", "pu3"},
    {130, 60, "nameTNT", "pu4"},    {130, 60, "unicorn", "pu5"},
};

// Names the routine, so that showAchivementDescriptionWindow can tell whether tellNews is already
// at work.
constexpr std::string_view newsShow = "newsShow";

} // namespace

void GameHuds::setPUCost(Booster booster) {
    const Listing& listing = listings[static_cast<int>(booster)];
    actualPUCost = listing.priceOfThree;
    actualPUCostOne = listing.priceOfOne;
    puTitle->text = puTitle2->text = texts::game(listing.titleKey);
    puDescription->text = puDescription2->text = texts::game(listing.descriptionKey);
    show(newPUCost, actualPUCost);
    show(newPUCostOne, actualPUCostOne);
}

void GameHuds::requestExtraPUP(Booster booster) {
    refreshCoins();
    powerUpImage->picture = buttonOf(booster).picture->picture;
    // buyBoosters reads this later to know which stock to fill, so it must be set before the
    // window opens.
    idPUPBuy = booster;
    setPUCost(booster);
    morePUPWindow->openWindow();
}

void GameHuds::buyBoosters(int count, int price) {
    // Too small a balance leads to the shop before anything is charged, and the purchase window is
    // not closed.
    if (refreshCoins() < price) return requestShop();
    wallet::change(-price);
    const BoosterFacts& facts = boosters::factsOf(idPUPBuy);
    facts.counterKey.set(facts.counterKey.get() + count);
    // Price and pack size are reported together: a pack of three adds "_X3" to the booster's name.
    game().GA_extraPowerUp(price, fmt::format("{}_X{}", facts.analyticsName, count));
    morePUPWindow->closeWindow();
    audio::play(sounds().buyPowerUp);
}

void GameHuds::cancelExtraPUP() {
    morePUPWindow->closeWindow();
}

void GameHuds::forceThreePowerUps(Booster booster) {
    const saved::Int stock = boosters::factsOf(booster).counterKey;
    // Despite the method's name, this only lifts an empty stock to one. A stock of 4 stays at 4.
    stock.set(std::max(stock.get(), 1));
}

// Copies the wallet's balance to the game and to the three labels. It returns the balance too, so
// that a purchase can be checked against the fresh number.
int GameHuds::refreshCoins() {
    game().actualCoins = wallet::balance();
    for (const Ref<Text>& label : {actualCoinsLabel, actualCoinsPULabel, actualBoosterCoinsLabel})
        show(label, game().actualCoins);
    return game().actualCoins;
}

void GameHuds::requestShop() {
    audio::play(sounds().enterStore);
    // A valid flash sale goes before the ordinary shop. With neither window set, only the sound is
    // heard.
    if (flashSale && game().isValidFlashSale()) {
        flashSale->ShowWindow();
    } else if (shopWindow) {
        shopWindow->ShowWindow();
        shopWindow->object().get<SetPromos>().setTimersPromos();
    }
}

void GameHuds::hideShop() {
    refreshCoins();
    audio::play(sounds().closeWindow);
}

// Shows the balance now, then refreshes it again a second later, together with the closing sound.
void GameHuds::hideShopDelayed() {
    refreshCoins();
    after(1, [this] { hideShop(); });
}

void GameHuds::showAchivementDescriptionWindow(int index) {
    news.push_back(index);
    // Only one tellNews runs at a time. One that is already running finds the new entry in the
    // queue by itself.
    if (!isRunning(newsShow)) run(newsShow, tellNews());
}

/// One after another, each for its full time, and none under a window that would hide it.
Routine GameHuds::tellNews() {
    // The offer hides the news, and so does the pause, unless the level is already decided.
    const auto isHidden = [this] {
        const LevelPhase phase = theBoard().phase();
        return phase == LevelPhase::Offer || (paused && !isDecided(phase));
    };
    while (!news.empty()) {
        while (isHidden()) co_await nextFrame();
        // Indices count from zero and text keys from one: index 1 reads "Achivement_2", with its
        // title under "Achivement_2_t".
        const std::string key = fmt::format("Achivement_{}", news.front() + 1);
        achivementDescriptionTxt->text = texts::game(key);
        achivementTitleTxt->text = texts::game(key + "_t");
        slideInNews();
        after(0.3f, [] { audio::play(sounds().achievementSound); });
        co_await seconds(3);
        slideOut(*achivementDescriptionWindow);
        // Removed before the last wait, so the loop's test after it sees only news not yet shown,
        // including any that came meanwhile.
        news.pop_front();
        co_await seconds(0.4f);
    }
}

void GameHuds::forceShowWindows() {
    showPowerUpDescriptionWindow(Booster::Wand);
    showAchivementDescriptionWindow(1);
}
