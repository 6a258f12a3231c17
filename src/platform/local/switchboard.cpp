#include "platform/local/switchboard.h"

#include "platform/log.h"

#include <exception>
#include <utility>

namespace platform {

namespace {

/// Answers call into the game, where an error must not end the run or cost the other answers their turn.
void runGuarded(const std::function<void()>& call) {
    try {
        call();
    } catch (const std::exception& error) {
        logError("In a service's answer: {}", error.what());
    }
}

} // namespace

void Switchboard::later(std::function<void()> answer) {
    answers.push_back(std::move(answer));
}

void Switchboard::everyStep(std::function<void()> poll) {
    polls.push_back(std::move(poll));
}

void Switchboard::step() {
    for (const auto& answer : std::exchange(answers, {})) runGuarded(answer);
    for (const auto& poll : polls) runGuarded(poll);
}

void Switchboard::hangUp() {
    answers.clear();
    polls.clear();
}

const std::vector<std::string>& Switchboard::serviceNames() {
    static const std::vector<std::string> names = {
        "achievements",        //
        "advertising",         // no video is ready
        "advertising-show",    // one is ready, but cannot be shown
        "analytics",           //
        "attribution",         //
        "backend",             //
        "connectivity",        // there is a network, but the probe gets no answer
        "http",                //
        "mail",                //
        "notifications",       //
        "purchasing",          // it cannot be started
        "purchasing-delivery", // a paid purchase does not reach the game
        "purchasing-payment",  // no payment is taken
        "push",                //
        "reporting",           // its dependency check fails
        "share",               //
        "social",              //
    };
    return names;
}

bool Switchboard::refuses(std::string_view service) {
    const bool itsTurn = callsBeforeFailure >= 0 && callsBeforeFailure-- == 0;
    return itsTurn || unavailable(service);
}

void Switchboard::setFailing(const std::string& service, bool fails) {
    if (fails)
        failingServices.insert(service);
    else
        failingServices.erase(service);
}

} // namespace platform
