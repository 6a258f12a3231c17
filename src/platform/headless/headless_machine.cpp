/*
 * Puts together services whose clock, device, links and window are simulated, and opens them on a
 * temporary folder. Machines form a stack: each remembers the one before it and puts it back when
 * it goes, so they have to be destroyed in the reverse order of their making.
 */
#include "platform/headless/headless_machine.h"

#include "platform/files.h"
#include "platform/local/switchboard.h"
#include "platform/settings.h"

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <unistd.h>
#include <utility>

namespace platform {

namespace {

HeadlessMachine* newest = nullptr;

/// In memory where the system allows it: thousands of short games should not wait for a disk.
std::string makeTemporaryFolder() {
    // `mkdtemp` writes the name that it chose over the X's, so the string then holds the real
    // path.
    for (std::string folder : {std::string("/dev/shm"), std::filesystem::temp_directory_path().string()}) {
        folder += "/mitzlings-tumble-XXXXXX";
        if (::mkdtemp(folder.data())) return folder;
    }
    throw std::runtime_error("cannot make a temporary folder");
}

} // namespace

HeadlessMachine::HeadlessMachine()
    : owned(std::make_unique<Services>()), temporaryFolder(makeTemporaryFolder()), outer(std::exchange(newest, this)) {
    owned->clock = std::make_unique<VirtualClock>();
    owned->device = std::make_unique<VirtualDevice>();
    owned->links = std::make_unique<RecordedLinks>();
    owned->window = std::make_unique<OffscreenWindow>();
    // One seed and one script give one game, whatever the publisher's network does.
    owned->settings->set("connectivityProbeUrl", "");
    owned->switchboard->notify = [this](const std::string&, const std::string& text, bool) {
        notified.push_back(text);
    };
    setHome(temporaryFolder);
}

HeadlessMachine::~HeadlessMachine() {
    // The services go first, while their folder is still there and this machine is still the
    // current one.
    owned.reset();
    std::error_code ignored;
    std::filesystem::remove_all(temporaryFolder, ignored);
    newest = outer;
}

HeadlessMachine& HeadlessMachine::current() {
    if (!newest) throw std::logic_error("there is no headless machine");
    return *newest;
}

void HeadlessMachine::setHome(const std::string& folder) {
    // Made absolute, so that a later change of the working directory does not move the files.
    homeFolder = std::filesystem::absolute(folder);
    owned->files =
        std::make_unique<Files>(Files::Folders{homeFolder + "/data", homeFolder + "/cache", homeFolder + "/Pictures"});
    // The constructor has already opened the services once, so a later change of home opens the
    // same ones again, now with the new folders.
    owned->open();
}

} // namespace platform
