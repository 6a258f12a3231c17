/*
 * Counts the switchboard's steps down to the next probe of the configured address; the reply
 * decides both what answering() says and how long the next wait is, while reachable() goes by the
 * offline switch alone.
 */
#include "platform/local/local_connectivity.h"

#include "platform/http.h"
#include "platform/local/switchboard.h"
#include "platform/settings.h"

namespace platform {

namespace {

constexpr int timeoutMilliseconds = 5000;
/// 30 seconds, or 5 where the player may be waiting to be online again.
constexpr int stepsWhileOnline = 30 * 60, stepsWhileOffline = 5 * 60;

} // namespace

LocalConnectivity::LocalConnectivity() {
    switchboard().everyStep([this] { keepAsking(); });
}

bool LocalConnectivity::reachable() const {
    return !switchboard().offline;
}

bool LocalConnectivity::answering() const {
    return !switchboard().unavailable("connectivity") && answered;
}

void LocalConnectivity::keepAsking() {
    const std::string address = settings().get("connectivityProbeUrl");
    // The tests run from left to right, so the countdown stands still without an address or while
    // a request is out, and no second request starts before the first is answered.
    if (address.empty() || asking || stepsToNext-- > 0) return;
    asking = true;
    http().send({.url = address, .timeoutMilliseconds = timeoutMilliseconds, .statusOnly = true},
                [this](const HttpReply& reply) {
                    asking = false;
                    answered = reply.status >= 200 && reply.status <= 298;
                    stepsToNext = answered ? stepsWhileOnline : stepsWhileOffline;
                });
}

} // namespace platform
