#include "platform/desktop/wayland_window.h"

#include <SDL_syswm.h>
#include <chrono>
#include <cstdlib>
#include <fcntl.h>
#include <poll.h>
#include <thread>
#include <wayland-client-core.h>

namespace platform {

namespace {

/// For the game to store what it has, and to end by itself.
constexpr std::chrono::seconds patience{3};

/// A handle of our own, since SDL closes the other, whose number then goes to the next file that is opened. No
/// connection is below 0, and never hangs up.
int connection = -1;

/// A signal ends the wait early.
bool hangsUp(int milliseconds) {
    pollfd hangUp{.fd = connection, .events = 0, .revents = 0};
    return ::poll(&hangUp, 1, milliseconds) > 0;
}

} // namespace

void endWithCompositor(SDL_Window* window) {
    SDL_SysWMinfo system{};
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_WAYLAND) return;
    connection = ::fcntl(wl_display_get_fd(system.info.wl.display), F_DUPFD_CLOEXEC, 0);

    // The thread touches nothing else of the game's, so it may live until the process ends. The saves bear an end at
    // any moment.
    std::thread([] {
        while (!hangsUp(-1)) continue;
        std::this_thread::sleep_for(patience);
        std::_Exit(EXIT_FAILURE);
    }).detach();
}

bool compositorIsGone() {
    return hangsUp(0);
}

} // namespace platform
