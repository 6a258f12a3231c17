#pragma once

#include "engine/component.h"

class Loading;
class MoveOnPath;

/// After a login has merged the backend's scores, builds the map afresh.
class SyncDevices : public Component {
public:
    Ref<Loading> loadingwin;
    /// Of the map that this replaces.
    Ref<MoveOnPath> marker;

    void syncData();
    /// The merge alone, a moment later.
    Routine API_getScores();
};
