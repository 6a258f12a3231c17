#pragma once

/// The counters of an earlier economy. No player's scene may carry them.

#include "engine/component.h"

class Text;

/// Adds lives, without a limit, one for each countdown of half a minute.
class TimerLifes : public Component {
public:
    Ref<Text> timerText, LifesText;

    void startTime(int times) { run(countDown(times)); }

private:
    Routine countDown(int times);
};

/// Moves the coins earned since the last visit into a running total. In today's game it would empty the wallet.
class SetCoins : public Component {
public:
    Ref<Text> coinsTxt;

private:
    void onStart() override;
};
