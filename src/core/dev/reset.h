#pragma once

#include "engine/component.h"

/// The developers' reset panel: its buttons put the lives, the coins, the special event or the promotions back, or wipe
/// every preference. On a first run it starts the player with 100 coins.
class Reset : public Component {
public:
    /// The next start is a first run again.
    static void reset();
    static void resetAll();
    static void resetPromos();

    /// Restarts the special event's countdown at a minute, or at the given seconds.
    void resetSE();
    void runSE(int time);
    void hideSE();

private:
    void onStart() override;

    /// Clears the event's keys and looks for its countdown.
    bool prepareEventTimer();

    Ref<Object> timerSE;
};
