/*
 * Adds lives to the save after timed countdowns, and folds the wallet's coins into an older
 * balance that it shows.
 */
#include "economy/legacy/earlier_counters.h"

#include "data/texts.h"
#include "economy/lives_clock.h"
#include "engine/canvas/text.h"
#include "storage/save_format.h"

namespace {

constexpr int secondsPerLife = 30;

} // namespace

Routine TimerLifes::countDown(int times) {
    for (int round = 0; round < times; ++round) {
        if (round > 0) co_await seconds(1);
        // Shows 29 down to 0, so the first life comes after 29 seconds; the extra second between
        // rounds spaces later ones 30 apart.
        for (int left = secondsPerLife - 1; left >= 0; --left) {
            timerText->text = livesClock::format(left, false);
            if (left > 0) co_await seconds(1);
        }
        saved::lives.set(saved::lives.get() + 1);
        LifesText->text = std::to_string(saved::lives.get());
    }
    timerText->text = texts::game("Full_b");
}

void SetCoins::onStart() {
    const int coinsTotal = saved::older::coins.get() + saved::coins.get();
    coinsTxt->text = std::to_string(coinsTotal);
    saved::older::coins.set(coinsTotal);
    // With the wallet at 0, another start adds nothing twice.
    saved::coins.set(0);
}
