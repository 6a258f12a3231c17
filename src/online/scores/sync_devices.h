#pragma once

#include "engine/component.h"

class Loading;

/// After a login, starts the merge of the backend's scores and builds the map afresh. Neither waits for the other.
class SyncDevices : public Component {
public:
    Ref<Loading> loadingwin;

    void syncData();
    /// The merge alone, a moment later.
    Routine API_getScores();
};
