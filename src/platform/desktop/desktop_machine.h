#pragma once

#include "platform/desktop/desktop_window.h"
#include "platform/services.h"

namespace platform {

/// The services of the user's own computer: its window, clock, language, browser and folders.
class DesktopMachine {
public:
    /// Throws, with a sentence for the player, when the game cannot run here.
    explicit DesktopMachine(const std::string& windowTitle);

    DesktopWindow& window() { return static_cast<DesktopWindow&>(*services.window); }

private:
    Services services;
};

} // namespace platform
