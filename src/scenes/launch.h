#pragma once

#include <memory>
#include <string_view>

class ServiceOverlay;

/// One run of the game on whatever machine is set up, from its first scene to a tidy close when this object goes.
/// `loop::step` moves it on.
class Launch {
public:
    /// With no name, the game begins at the studio's splash.
    explicit Launch(std::string_view firstScene = {});
    ~Launch();

private:
    std::unique_ptr<ServiceOverlay> overlay;
};
