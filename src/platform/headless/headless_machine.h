#pragma once

#include "platform/clock.h"
#include "platform/device.h"
#include "platform/headless/offscreen_window.h"
#include "platform/links.h"
#include "platform/services.h"

#include <string>
#include <vector>

namespace platform {

/// A clock that moves only when told to.
class VirtualClock : public Clock {
public:
    DateTime utcNow() const override { return utc; }
    TimeSpan utcOffset(DateTime) const override { return zone; }

    void setLocal(DateTime local) { utc = local - zone; }
    void advance(double seconds) { utc = utc.addSeconds(seconds); }

    DateTime utc = DateTime::from(2026, 3, 2, 10);
    TimeSpan zone;
};

class VirtualDevice : public Device {
public:
    std::vector<std::string> locales() const override { return {tag}; }
    std::string system() const override { return "Linux"; }

    std::string tag = "en";
};

/// Notes the addresses and opens nothing.
class RecordedLinks : public Links {
public:
    std::vector<std::string> opened;

private:
    bool launch(const std::string& address) override {
        opened.push_back(address);
        return true;
    }
};

/// The services of a machine with no screen, no real time and a home folder of its own, which goes when it does.
/// Tests and the playtest driver set it up as they like.
class HeadlessMachine {
public:
    HeadlessMachine();
    ~HeadlessMachine();

    /// The newest one that exists. Every unit test starts with a fresh one.
    static HeadlessMachine& current();

    /// Keeps all of the user's files in this folder from now on, and leaves it behind.
    void setHome(const std::string& folder);
    const std::string& home() const { return homeFolder; }

    Services& services() { return *owned; }
    VirtualClock& clock() { return static_cast<VirtualClock&>(*owned->clock); }
    VirtualDevice& device() { return static_cast<VirtualDevice&>(*owned->device); }
    RecordedLinks& links() { return static_cast<RecordedLinks&>(*owned->links); }
    OffscreenWindow& window() { return static_cast<OffscreenWindow&>(*owned->window); }

    /// The texts of the notifications that have fallen due.
    std::vector<std::string> notified;

private:
    std::unique_ptr<Services> owned;
    std::string temporaryFolder;
    std::string homeFolder;
    HeadlessMachine* outer;
};

} // namespace platform
