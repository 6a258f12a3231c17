#pragma once

#include <memory>

namespace platform {

class Achievements;
class Advertising;
class Analytics;
class Assets;
class Attribution;
class Backend;
class Clock;
class Connectivity;
class Device;
class Files;
class Http;
class Links;
class Notifications;
class Preferences;
class Purchasing;
class Reporting;
class RevenueTracker;
class Settings;
class ShareSheet;
class SocialNetwork;
class Switchboard;
class Window;

/// Owns one of each service. While it exists it is the set that the accessors (`prefs()`, `clock()` and the rest)
/// answer with; when it goes, the set that was there before answers again. The desktop and the headless machine each
/// fill in the first group, then call `open`.
struct Services {
    Services();
    ~Services();
    Services(const Services&) = delete;
    Services& operator=(const Services&) = delete;

    /// Reads the preferences and starts the stand-ins afresh, as a launch of the game does.
    void open();
    /// Lets the stand-ins answer. The loop calls it early in each step.
    void step();

    // The machine.
    std::unique_ptr<Assets> assets;
    std::unique_ptr<Settings> settings;
    std::unique_ptr<Files> files;
    std::unique_ptr<Clock> clock;
    std::unique_ptr<Device> device;
    std::unique_ptr<Links> links;
    std::unique_ptr<Window> window;
    std::unique_ptr<Switchboard> switchboard;

    // One run of the game.
    std::unique_ptr<Preferences> preferences;
    std::unique_ptr<Advertising> advertising;
    std::unique_ptr<Purchasing> purchasing;
    std::unique_ptr<Analytics> analytics;
    std::unique_ptr<RevenueTracker> revenueTracker;
    std::unique_ptr<Reporting> reporting;
    std::unique_ptr<Achievements> achievements;
    std::unique_ptr<Attribution> attribution;
    std::unique_ptr<ShareSheet> shareSheet;
    std::unique_ptr<Notifications> notifications;
    std::unique_ptr<Connectivity> connectivity;
    std::unique_ptr<Http> http;
    std::unique_ptr<SocialNetwork> socialNetwork;
    std::unique_ptr<Backend> backend;

private:
    Services* outer;
};

Services& services();

} // namespace platform
