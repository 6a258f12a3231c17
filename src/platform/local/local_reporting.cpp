/*
 * Writes reports and push events to the event log, and answers its callers through the switchboard
 * in a later step. A crash is found by a file that startCrashReports() writes and the destructor
 * removes: if the file is there at the next start, the earlier run did not end in order.
 */
#include "platform/local/local_reporting.h"

#include "platform/clock.h"
#include "platform/files.h"
#include "platform/local/event_log.h"
#include "platform/local/switchboard.h"

#include <cstdio>

namespace platform {

LocalReporting::~LocalReporting() {
    // The path is empty unless startCrashReports() ran, so a run without it leaves an earlier mark
    // in place.
    if (!runningMark.empty()) std::remove(runningMark.c_str());
}

void LocalReporting::checkDependencies(std::function<void(Status)> done) {
    // The switch is read now and not when the answer runs, so a later change does not alter this
    // answer.
    const Status status = switchboard().failing("reporting") ? Status::UnavailableOther : Status::Available;
    switchboard().later([status, done = std::move(done)] { done(status); });
}

void LocalReporting::startCrashReports() {
    runningMark = files().dataPath("running");
    // The old mark must be read before the next line overwrites it, as it holds the time when that
    // run began.
    if (const auto began = readWholeFile(runningMark)) event_log::append("crashes", "Crash", {{"runBegan", *began}});
    files().write(runningMark, clock().utcNow().toString());
}

void LocalReporting::listenForPush(PushHandlers handlers) {
    // Handlers are kept even while push is unavailable, so deliverPush() can reach them once it is
    // back.
    push = std::move(handlers);
    if (switchboard().unavailable("push")) return;
    switchboard().later([this] {
        event_log::append("push", "Registered");
        push.tokenReceived("stand-in");
    });
}

void LocalReporting::deliverPush(const std::string& sender) {
    if (!push.messageReceived || switchboard().unavailable("push")) return;
    switchboard().later([this, sender] {
        event_log::append("push", "Message", {{"sender", sender}});
        push.messageReceived(sender);
    });
}

void LocalReporting::enableCollection() {
    event_log::append("reporting", "CollectionEnabled");
}

void LocalReporting::setUserProperty(const std::string& name, const std::string& value) {
    event_log::append("reporting", "UserProperty", {{name, value}});
}

void LocalReporting::setSessionSeconds(int minimum, int timeout) {
    event_log::append("reporting", "SessionSeconds", {{"minimum", minimum}, {"timeout", timeout}});
}

} // namespace platform
