#pragma once

#include <functional>
#include <string>

namespace platform {

/// The service that gathers crash reports, keeps the analytics sessions and brings push messages. Whether the player
/// has consented is for the caller to check.
class Reporting {
public:
    enum class Status { Available, UnavailableOther };

    struct PushHandlers {
        std::function<void(const std::string& token)> tokenReceived;
        std::function<void(const std::string& sender)> messageReceived;
    };

    virtual ~Reporting() = default;

    /// `done` is called once, in a later step. Nothing else may be used before it has reported `Available`.
    virtual void checkDependencies(std::function<void(Status)> done) = 0;
    virtual void startCrashReports() = 0;
    virtual void listenForPush(PushHandlers handlers) = 0;

    virtual void enableCollection() = 0;
    virtual void setUserProperty(const std::string& name, const std::string& value) = 0;
    virtual void setSessionSeconds(int minimum, int timeout) = 0;
};

Reporting& reporting();

} // namespace platform
