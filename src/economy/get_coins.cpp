/*
 * Keeps the balance and the labels that show it in step. wallet::change saves the new balance and
 * then has each GetCoins in the scene redraw itself, while countUp animates a single label towards
 * a balance that is already saved. The paces set the speed of that count by the amount gained.
 */
#include "economy/get_coins.h"

#include "core/game_controll.h"
#include "economy/store/store_window.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "storage/save_format.h"
#include "ui/window_animation.h"

#include <algorithm>

namespace {

constexpr int welcomeBonus = 40;

} // namespace

void GetCoins::onStart() {
    // The flag is saved along with the bonus, so later starts only redraw the label.
    if (saved::firstCoinsGiven.get() == 0) {
        saved::firstCoinsGiven.set(1);
        wallet::change(welcomeBonus);
    }
    resetText();
}

void GetCoins::resetText() {
    if (coins) coins->text = std::to_string(wallet::balance());
}

// Grants nothing: the coins must be in the balance already, and `cant` only sets the pace.
void GetCoins::addCoins(int cant) {
    audio::play(coinsSound);
    run(wallet::countUp(coins, saved::coinsBeforePurchase.get(), wallet::purchasePace(cant)));
}

namespace wallet {

int balance() {
    return saved::coins.get();
}

void change(int coins) {
    saved::coins.set(balance() + coins);
    for (GetCoins* display : scenes::findComponents<GetCoins>(scenes::Among::All)) display->resetText();
}

// Only exact amounts have a pace of their own: 1000 coins take 100 steps of 10, while an unlisted
// 50 takes ten steps of 5.
Pace purchasePace(int amount) {
    const auto among = [&](std::initializer_list<int> amounts) { return std::ranges::count(amounts, amount) > 0; };
    if (amount == 25) return {1, 0.05f};
    if (among({45, 120, 125, 130})) return {1, 0};
    if (among({900, 1000, 1250, 1850})) return {10, 0};
    if (among({1600, 2000})) return {20, 0};
    return {5, 0};
}

Pace giftPace(int amount) {
    switch (amount) {
    case 5: return {1, 0.07f};
    case 10: return {1, 0.06f};
    case 15: return {1, 0.05f};
    case 20: return {5, 0.04f};
    default: return purchasePace(amount);
    }
}

Routine countUp(Ref<Text> label, int from, Pace pace) {
    // The balance is read anew at each step, as coins may be spent meanwhile.
    int shown = from;
    // The label is written at least once, even if `from` already equals the balance. The last step
    // may overshoot, so it is capped: from 100 to 103 in steps of 5 shows 103.
    do {
        shown += pace.step;
        co_await seconds(pace.wait);
        if (label) label->text = std::to_string(std::min(shown, balance()));
    } while (shown < balance());
}

void offerMore(const Ref<Object>& showOffer, const Ref<Object>& store) {
    // An object for the offer is not enough; the flash sale must be valid as well, or the store
    // comes next.
    if (showOffer && GameControll::isValidFlashSale()) return showOffer->get<WindowAnimation>().ShowWindow();
    if (store) return store->get<ShowNewStore>().ShowWindow();
    if (const auto& rig = GameControll::instance->cameraControll) rig->gameHuds->requestShop();
}

} // namespace wallet
