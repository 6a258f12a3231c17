#include "economy/store/claim_coins.h"

#include "data/texts.h"
#include "economy/get_coins.h"
#include "economy/gifts/gift.h"
#include "engine/canvas/text.h"
#include "engine/input.h"
#include "storage/reward_link.h"
#include "storage/save_format.h"
#include "ui/foreground.h"
#include "ui/window_animation.h"

#include <algorithm>

namespace {

/// Time for the link to be read.
constexpr float linkDelay = 0.5f;

/// An id becomes a key of its own, so one that is in use is either settled or not a reward's at all.
bool isOpenReward(const std::string& id) {
    return id.starts_with(rewardLink::marker) && !saved::linkAnswer(id).exists();
}

wallet::Pace paceFor(int amount) {
    if (amount <= 50) return {1, 0.05f};
    return {amount <= 150 ? 1 : amount <= 500 ? 5 : amount <= 1000 ? 10 : std::max(20, amount / 100), 0};
}

} // namespace

void ClaimCoins::onStart() {
    // A window need not get the focus when something is dropped on it.
    input::linkDropped().connect(*this, [this](const std::string&) { run(showSoon()); });
}

void ClaimCoins::ShowWindow() {
    const std::string outcome = saved::lastLink.get();
    if (outcome == saved::expired) {
        // Once for each link: the focus comes and goes all the time.
        if (saved::linkAnswer(outcome).exists() || expiredCoins->isUp()) return;
        descriptionExpired->text = texts::game("cuponExp");
        TitleExpired->text = texts::game("cuponExpTitle");
        expiredCoins->ShowWindow();
    } else if (isOpenReward(outcome)) {
        if (outcome == rewardId && claimCoins->isUp()) return;
        const int held = wallet::balance(), fitting = gift::addedTo(held, saved::lastLinkCoins.get()) - held;
        // It waits until the wallet has room.
        if (fitting == 0) return;
        rewardId = outcome;
        cant = fitting;
        textCoins->text = "+" + std::to_string(cant);
        claimCoins->ShowWindow();
    }
}

void ClaimCoins::claim() {
    if (isOpenReward(rewardId)) {
        const int before = wallet::balance();
        saved::coins.set(gift::addedTo(before, cant));
        saved::linkAnswer(rewardId).set(saved::claimed);
        run(wallet::countUp(coins, before, paceFor(cant)));
    }
    claimCoins->HideWindow();
}

void ClaimCoins::onFocus(bool focused) {
    if (focused) run(showSoon());
}

Routine ClaimCoins::showSoon() {
    co_await foreground::turn(foreground::Turn::Notice, linkDelay);
    ShowWindow();
}
