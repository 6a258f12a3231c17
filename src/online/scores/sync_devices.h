#pragma once

#include "engine/component.h"

class Loading;

/// After a login has merged the backend's scores, builds the map afresh.
class SyncDevices : public Component {
public:
    Ref<Loading> loadingwin;

    void syncData();
    /// The merge alone, a moment later.
    Routine API_getScores();
};
