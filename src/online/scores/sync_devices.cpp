#include "online/scores/sync_devices.h"

#include "core/loading.h"
#include "engine/object.h"
#include "map/move_on_path.h"
#include "online/scores/play_fab_game_score.h"
#include "storage/save_format.h"

void SyncDevices::syncData() {
    // The curtain hides the walk after a first win, so the new map begins it again.
    if (marker->isWalking()) saved::justWon.set(1);
    loadingwin->object().setActive(true);
    loadingwin->click();
}

Routine SyncDevices::API_getScores() {
    co_await seconds(0.1f);
    PlayFabGameScore::GetPlayerAllScores();
}
