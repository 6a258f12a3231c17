#pragma once

namespace platform {

/// Whether the online services can be reached.
class Connectivity {
public:
    virtual ~Connectivity() = default;

    /// Whether the machine believes that it has a network. Answers at once.
    virtual bool reachable() const = 0;
    /// Whether the setting "connectivityProbeUrl" answers in time; blocks until it does. With no address set, the
    /// services are local and this is `reachable`.
    virtual bool probe(int timeoutMilliseconds = 5000) = 0;
};

Connectivity& connectivity();

} // namespace platform
