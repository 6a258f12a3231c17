#pragma once

#include "core/game_controll.h"

/// The player's online account on a map. It lets the window queue run, also for a player who is logged out or offline.
class PlayFabManager : public Component {
    // LATER(online): the rest of the account: restoring the login, the connect button and the account windows
    void onStart() override { GameControll::instance->allowStackManager = true; }
};
