#include "economy/legacy/earlier_counters.h"

#include "data/texts.h"
#include "economy/lives_clock.h"
#include "engine/canvas/text.h"
#include "platform/preferences.h"

using platform::prefs;

namespace {

constexpr int secondsPerLife = 30;

} // namespace

Routine TimerLifes::countDown(int times) {
    for (int round = 0; round < times; ++round) {
        if (round > 0) co_await seconds(1);
        for (int left = secondsPerLife - 1; left >= 0; --left) {
            timerText->text = livesClock::format(left, false);
            if (left > 0) co_await seconds(1);
        }
        prefs().setInt("Lifes", prefs().getInt("Lifes") + 1);
        LifesText->text = std::to_string(prefs().getInt("Lifes"));
    }
    timerText->text = texts::game("Full_b");
}

void SetCoins::onStart() {
    const int coinsTotal = prefs().getInt("totalcoins") + prefs().getInt("coins");
    coinsTxt->text = std::to_string(coinsTotal);
    prefs().setInt("totalcoins", coinsTotal);
    prefs().setInt("coins", 0);
}
