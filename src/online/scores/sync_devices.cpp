#include "online/scores/sync_devices.h"

#include "core/loading.h"
#include "engine/object.h"
#include "online/scores/play_fab_game_score.h"

void SyncDevices::syncData() {
    loadingwin->object().setActive(true);
    loadingwin->click();
}

Routine SyncDevices::API_getScores() {
    co_await seconds(0.1f);
    PlayFabGameScore::GetPlayerAllScores();
}
