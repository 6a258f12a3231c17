// The gift system's grants and draws.

#include "economy/gifts/gifts_manager.h"

#include "core/game_controll.h"
#include "economy/get_coins.h"
#include "economy/gifts/prize_tables.h"
#include "economy/items_by_time.h"
#include "economy/take_time.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/random.h"
#include "storage/save_format.h"

#include <array>
#include <utility>

using enum TypeOfPresent;

namespace {

/// The analytics' number of each kind up to unlimited lives. Timed use of a booster is ten more.
constexpr std::array itemNumbers{6, 4, 5, 7, 8, 1, 2, 3, 9, 10};
constexpr int timedItemOffset = 10;

/// A new player's first spins: coins, coins, and lives.
constexpr std::array scriptedRows{0, 0, 7};
constexpr int achievementCoins = 15;

// Depends on the enum listing the boosters first and Escudo as the last of them.
bool isBooster(TypeOfPresent type) {
    return type <= Escudo;
}

// The enum's value is the index, so the numbers must keep the enum's order. Kinds after
// VidasInfinitas are reported as 0.
int itemNumber(TypeOfPresent type) {
    return type <= VidasInfinitas ? itemNumbers[static_cast<int>(type)] : 0;
}

} // namespace

void GiftsManager::onCreate() {
    // The first manager stays. A later one removes itself and returns before it can replace
    // `Instance`.
    if (Instance) {
        setEnabled(false);
        return object().destroy();
    }
    Instance = this;
}

// Besides boosters, this takes coins and lives, whose quantity is then a number of coins or of
// seconds. Each call is reported to the analytics, whatever the source of the gift.
void GiftsManager::GivePresent(TypeOfPresent type, int quantity) {
    if (isBooster(type)) {
        const int stock = gift::addedTo(boosterKey(type).get(), quantity);
        boosterKey(type).set(stock);
        // Three kinds have a counter to update; for the others the saved stock is all that
        // changes.
        const Ref<Text> counter = type == FlechasBombas      ? ArrowCounter
                                  : type == CincoMovimientos ? BombCounter
                                  : type == Escudo           ? BoxConter
                                                             : nullptr;
        if (counter) counter->text = std::to_string(stock);
    }
    if (type == Monedas) GiveCoins(quantity);
    if (type == VidasInfinitas) GiveInfiniteLives(quantity);
    GameControll::instance->GA_roulette(true, itemNumber(type));
}

void GiftsManager::GiveUnlimitedPower(TypeOfPresent type, int segundos) {
    // For coins `segundos` is an amount, not a time. Coins and lives return early and so are not
    // reported, unlike in GivePresent.
    if (type == Monedas) return GiveCoins(segundos);
    if (type == VidasInfinitas) return GiveInfiniteLives(segundos);
    if (isBooster(type)) ItemsByTime::registerTimeForItem(boosterKey(type), segundos);
    GameControll::instance->GA_roulette(true, isBooster(type) ? itemNumber(type) + timedItemOffset : 0);
}

void GiftsManager::grant(const Gifts& gifts) {
    for (const Gift& each : gifts) {
        // Unlimited lives made by gift::minutesOfLives do not carry this flag; they go through
        // GivePresent, which takes their seconds as the quantity.
        if (each.isItInfinite)
            GiveUnlimitedPower(each.type, each.quantity);
        else
            GivePresent(each.type, each.quantity);
    }
}

void GiftsManager::GiveCoins(int NumberOfCoins) {
    // Saved directly and not through wallet::change, so the labels keep the old balance until
    // something redraws them or addCoins() counts up.
    saved::coins.set(gift::addedTo(wallet::balance(), NumberOfCoins));
    NumberOfGivenCoins = NumberOfCoins;
}

void GiftsManager::GiveInfiniteLives(int time) {
    TakeTime::instance->UnlimitedLivesActive(time);
}

void GiftsManager::addCoins(int cant) {
    // Expects the coins to be in the balance already and starts from what it was before. With 120
    // coins after a gift of 20, the label goes 105, 110, 115, 120.
    run(wallet::countUp(coinsText, wallet::balance() - cant, wallet::giftPace(cant)));
}

void GiftsManager::SpawnParticule(Object& position) {
    // The flag is set as it is tested, so repeated calls do not start a second burst.
    if (!std::exchange(alreadySpawned, true)) run(PlayParticle(position));
}

Routine GiftsManager::PlayParticle(Ref<Object> position) {
    co_await seconds(1);
    // The target may be gone after the wait. The sound still plays then.
    if (position) instantiate(SpawnParticuleGifts, position.get());
    co_await seconds(1);
    audio::play(spawnSound);
}

TypeOfPresent GiftsManager::RouletteGift(int& index) {
    // Noted at the draw so that GivePresent(index) reads the same table, even if the saved flag
    // changes while the wheel turns. The draw therefore has to come first.
    drewPremium = saved::premiumRoulette.get() != 0;
    index = prizes::rouletteRow(drewPremium, platform::random().real());
    const int timesOpen = std::max(saved::firstSpins.get(), 0);
    // The first three ordinary spins replace the random row with rows 0, 0 and 7, and the count
    // then stops at 3. Premium spins neither use up this script nor follow it. A negative saved
    // count is taken as 0, which keeps the index in range.
    if (!drewPremium && timesOpen < static_cast<int>(scriptedRows.size())) {
        index = scriptedRows[timesOpen];
        saved::firstSpins.set(timesOpen + 1);
    }
    return prizes::rouletteKind(drewPremium, index);
}

void GiftsManager::GivePresent(int index) {
    award(prizes::roulette(drewPremium, index), Source::Roulette);
}

void GiftsManager::GiveAchievementGift() {
    const Gift booster = prizes::boosterOfRow(prizes::drawBoosterRow(platform::random()));
    award({gift::coins(achievementCoins), booster}, Source::Achievement, Offer::Better);
}

void GiftsManager::GiveJarGifts(int firtsFiveGiftsIndex, bool finishFirstRound) {
    // In the first round the caller's index picks the row, so those gifts come in a fixed order;
    // afterwards the row is drawn at random.
    const int row = finishFirstRound ? platform::random().integer(0, prizes::jarRowsDrawn) : firtsFiveGiftsIndex;
    award(prizes::jar(row, finishFirstRound), Source::Jar, Offer::Better);
}

void GiftsManager::GiveContestGifts(int playerPlace) {
    award(prizes::contest(playerPlace), Source::Contest, Offer::Better);
}

void GiftsManager::award(const Gifts& gifts, Source source, Offer offer) {
    // Granting comes first, so the stock and balance are already saved when the gifts are shown.
    grant(gifts);
    show(gifts, source, offer);
}
