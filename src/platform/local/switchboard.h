#pragma once

#include <functional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace platform {

class Presenter;

/// What the stand-ins for vendor services share: the queue through which they answer in a later step, the screen on
/// which they show their sheets, and the switches with which a test makes them fail.
class Switchboard {
public:
    /// Runs `answer` early in the next step.
    void later(std::function<void()> answer);
    /// Runs `poll` at the start of every step of this run of the game.
    void everyStep(std::function<void()> poll);
    void step();
    /// Forgets all that was waiting, as the end of the process would.
    void hangUp();

    /// The services that can be made to fail.
    static const std::vector<std::string>& serviceNames();
    void setFailing(const std::string& service, bool fails);
    bool failing(std::string_view service) const { return failingServices.contains(service); }
    /// For services that would need a network: failing, or the machine is offline.
    bool unavailable(std::string_view service) const { return offline || failing(service); }
    /// The same, asked once for each call to an account service: it also counts down `callsBeforeFailure`.
    bool refuses(std::string_view service);

    /// After this many calls to the account services, one call fails. Negative for none.
    int callsBeforeFailure = -1;
    bool offline = false;
    /// Absent until the game has put up its overlay.
    Presenter* presenter = nullptr;
    /// Links that were dropped onto the window and not yet delivered.
    std::vector<std::string> openedLinks;
    /// Shows a notification outside the window.
    std::function<void(const std::string& title, const std::string& text, bool sound)> notify;

private:
    std::vector<std::function<void()>> answers;
    std::vector<std::function<void()>> polls;
    std::set<std::string, std::less<>> failingServices;
};

Switchboard& switchboard();

} // namespace platform
