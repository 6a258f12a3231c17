// The commands for the player's online account.

#include "platform/backend.h"
#include "playtest/commands.h"
#include "playtest/driver.h"

#include <fmt/format.h>
#include <optional>

namespace {

// Before the loading window can be awaited as hidden it must have been seen, or the wait could end
// before the window has opened at all.
void logIn(Driver& game, const Arguments& arguments) {
    game.run(fmt::format(R"(
        tap SettingsButton
        wait tappable FacebookButton
        tap FacebookButton
        wait tappable AccountName
        tap AccountName
        type "{}"
        tap CreateAccount
        wait visible LoadingWindow
        wait hidden LoadingWindow
        wait 0.5)",
                         arguments[0]),
             "login");
}

// Goes back out through both windows and ends once the settings are hidden, so that the next
// command starts from the map.
void logOut(Driver& game, const Arguments&) {
    game.run(R"(
        tap SettingsButton
        wait tappable FacebookButton
        tap FacebookButton
        tap LogoutWindow/Yes
        wait 1
        tap LoggedOutWindow/Continue
        wait hidden LoggedOutWindow
        tap SettingsWindow/Close
        wait hidden SettingsWindow)",
             "logout");
}

// The callback holds a reference to the caller's variable, which must therefore live until the
// backend has answered. Without an error it stays empty.
platform::Backend::Failed keepIn(std::optional<std::string>& problem) {
    return [&problem](const platform::BackendError& error) { problem = error.message; };
}

void submit(Driver& game, const Arguments& arguments) {
    std::optional<std::string> problem;
    platform::backend().updateStatistic({arguments[0], arguments.integer(1)}, {}, keepIn(problem));
    // The answer is looked at after one step of the game, so an error has to come in by then to
    // fail the command.
    game.step();
    if (problem) throw PlayFailure(*problem);
}

void expectStatistic(Driver& game, const Arguments& arguments) {
    std::optional<std::string> problem;
    int value = 0;
    const auto find = [&](const std::vector<platform::Statistic>& statistics) {
        for (const platform::Statistic& each : statistics)
            if (each.name == arguments[0]) value = each.value;
    };
    platform::backend().readStatistics(find, keepIn(problem));
    game.step();
    // Tested before the value, because a failed read leaves the value at 0 and would otherwise
    // pass for a statistic that is missing.
    if (problem) throw PlayFailure(*problem);
    if (value != arguments.integer(1)) throw PlayFailure(fmt::format("the statistic is {}", value));
}

} // namespace

// The words in capitals reach the handler as arguments counted from 0: for "statistic NAME VALUE"
// the name is arguments[0] and the value arguments.integer(1).
Commands commands::ofAccount() {
    return {
        {"login NAME", "on the story map, log in through the settings and wait until the map is back", logIn},
        {"logout", "on a map, log out through the settings", logOut},
        {"statistic NAME VALUE", "send the backend a value, as the player might from another device", submit},
        {"expect statistic NAME VALUE", "the backend has this for the player; a missing one reads as 0",
         expectStatistic},
    };
}
