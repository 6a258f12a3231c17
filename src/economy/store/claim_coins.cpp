#include "economy/store/claim_coins.h"

#include "data/texts.h"
#include "economy/get_coins.h"
#include "engine/canvas/text.h"
#include "platform/preferences.h"
#include "storage/reward_link.h"
#include "ui/window_animation.h"

using platform::prefs;

namespace {

/// An id becomes a key of its own, so one that is in use is either settled or not a reward's at all.
bool isOpenReward(const std::string& id) {
    return id.starts_with(rewardLink::marker) && !prefs().has(id);
}

wallet::Pace paceFor(int amount) {
    if (amount <= 50) return {1, 0.05f};
    return {amount <= 150 ? 1 : amount <= 500 ? 5 : amount <= 1000 ? 10 : 20, 0};
}

} // namespace

void ClaimCoins::ShowWindow() {
    const std::string outcome = prefs().getString("recompensaLink");
    if (outcome == "expired") {
        descriptionExpired->text = texts::game("cuponExp");
        TitleExpired->text = texts::game("cuponExpTitle");
        expiredCoins->ShowWindow();
    } else if (isOpenReward(outcome)) {
        rewardId = outcome;
        cant = prefs().getInt("recompensaLinkCoins");
        textCoins->text = "+" + std::to_string(cant);
        claimCoins->ShowWindow();
    }
}

void ClaimCoins::claim() {
    if (isOpenReward(rewardId)) {
        const int before = wallet::balance();
        prefs().setInt("coins", before + cant);
        prefs().setString(rewardId, "claimed");
        run(wallet::countUp(coins, before, paceFor(cant)));
    }
    claimCoins->HideWindow();
}

void ClaimCoins::onFocus(bool focused) {
    if (focused) after(0.5f, [this] { ShowWindow(); });
}
