#pragma once

#include <functional>
#include <string>
#include <vector>

namespace platform {

/// The achievements that the player's platform keeps. Each callback is called once, in a later step.
class Achievements {
public:
    virtual ~Achievements() = default;

    virtual bool isSignedIn() const = 0;
    virtual void signIn(std::function<void(bool success)> done) = 0;
    /// A failure gives an empty list.
    virtual void load(std::function<void(const std::vector<std::string>& ids)> done) = 0;
    virtual void reportProgress(const std::string& id, float percent, std::function<void(bool success)> done = {}) = 0;
};

Achievements& achievements();

} // namespace platform
