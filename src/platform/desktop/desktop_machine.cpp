/*
 * Assembles the services for a desktop session and refuses to start when the assets are missing or
 * another running game holds the save folder. The constructor fills in the desktop's own services
 * one by one and opens the whole set last. Failure reporting needs no machine, so it also works
 * after the constructor has thrown.
 */
#include "platform/desktop/desktop_machine.h"

#include "platform/assets.h"
#include "platform/desktop/desktop_notifier.h"
#include "platform/desktop/sound_device.h"
#include "platform/desktop/system_clock.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/links.h"
#include "platform/local/switchboard.h"

#include <SDL.h>
#include <cerrno>
#include <cstdio>
#include <fcntl.h>
#include <glib.h>
#include <stdexcept>
#include <sys/file.h>

namespace platform {

namespace {

class DesktopDevice : public Device {
public:
    std::vector<std::string> locales() const override {
        const char* const* names = g_get_language_names();
        // GLib owns the null-terminated list; the names are copied out of it.
        return {names, names + g_strv_length(const_cast<char**>(names))};
    }

    std::string system() const override { return SDL_GetPlatform(); }
};

class BrowserLinks : public Links {
    bool launch(const std::string& address) override { return SDL_OpenURL(address.c_str()) == 0; }
};

/// A relative path in the environment does not count, or each folder that the game is started from would have saves.
std::string userFolder(const char* chosen, const char* usual) {
    // A chosen "saves" is relative, so the usual folder below the home folder is taken instead.
    return (g_path_is_absolute(chosen) ? chosen : g_get_home_dir() + std::string(usual)) + "/mitzlings-tumble";
}

Files::Folders userFolders() {
    const char* pictures = g_get_user_special_dir(G_USER_DIRECTORY_PICTURES);
    return {userFolder(g_get_user_data_dir(), "/.local/share"), userFolder(g_get_user_cache_dir(), "/.cache"),
            pictures ? pictures : g_get_home_dir() + std::string("/Pictures")};
}

/// Two games would each save over the other's progress. The lock lasts as long as the process.
void claimSaves(const std::string& folder) {
    // The handle is left open because closing it would release the lock. O_CLOEXEC keeps it out of
    // programs started from here, which could otherwise hold the lock after the game ends.
    const int handle = ::open(folder.c_str(), O_RDONLY | O_CLOEXEC);
    if (handle >= 0 && ::flock(handle, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
        throw std::runtime_error("it is already running");
}

} // namespace

DesktopMachine::DesktopMachine(const std::string& windowTitle) {
    if (!services.assets->exists("settings.json")) throw std::runtime_error("its assets are not beside the program");
    SoundDevice::allowMoves();
    services.files = std::make_unique<Files>(userFolders());
    // Comes before the window, so that a second game is turned away without opening one.
    claimSaves(services.files->folders().data);
    services.window = std::make_unique<DesktopWindow>(windowTitle);
    services.clock = std::make_unique<SystemClock>();
    services.device = std::make_unique<DesktopDevice>();
    services.links = std::make_unique<BrowserLinks>();
    services.switchboard->notify = notifyDesktop;
    services.open();
}

void tellFailure(const std::string& title, const std::string& sentence) {
    std::fprintf(stderr, "%s\n", sentence.c_str());
    if (showMessageBox(title, sentence)) return;
    // Sending does not wait, so the flush has to follow in case the program ends next.
    notifyDesktop(title, sentence, false);
    flushNotifications();
}

} // namespace platform
