#pragma once

#include "platform/connectivity.h"

namespace platform {

/// The online services are local, so the game is online unless a test says otherwise, or a probe address is set and
/// does not answer.
class LocalConnectivity : public Connectivity {
public:
    bool reachable() const override;
    bool probe(int timeoutMilliseconds) override;
};

} // namespace platform
