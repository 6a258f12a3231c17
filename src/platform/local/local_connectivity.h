#pragma once

#include "platform/connectivity.h"

namespace platform {

/// The online services are local, so the game is online unless a test says otherwise, or a probe address is set and
/// does not answer.
class LocalConnectivity : public Connectivity {
public:
    LocalConnectivity();

    bool reachable() const override;
    bool answering() const override;

private:
    void keepAsking();

    /// Until the first answer, the network has the benefit of the doubt.
    bool answered = true;
    bool asking = false;
    int stepsToNext = 0;
};

} // namespace platform
