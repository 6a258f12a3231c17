#pragma once

namespace platform {

/// Whether the online services can be reached.
class Connectivity {
public:
    virtual ~Connectivity() = default;

    /// Whether the machine believes that it has a network. Answers at once.
    virtual bool reachable() const = 0;
    /// Whether the setting "connectivityProbeUrl" answered when it was last asked, which goes on in the background.
    /// Answers at once too. With no address set, the services are local and this is `reachable`.
    virtual bool answering() const = 0;
};

Connectivity& connectivity();

} // namespace platform
