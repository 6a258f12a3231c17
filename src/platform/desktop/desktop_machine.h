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

/// Says why the game cannot run: on the terminal, and on the desktop too, since a start from the menu has no terminal.
void tellFailure(const std::string& title, const std::string& sentence);

} // namespace platform
