#pragma once

#include <functional>
#include <memory>
#include <string_view>

class ServiceOverlay;

/// One run of the game on whatever machine is set up, from its first scene to a tidy close when this object goes.
class Launch {
public:
    /// With no name, the game begins at the studio's splash.
    explicit Launch(std::string_view firstScene = {});
    ~Launch();

    /// Lets the services answer, then moves the game on by one step.
    void step(const std::function<void()>& draw = {});

private:
    std::unique_ptr<ServiceOverlay> overlay;
};
