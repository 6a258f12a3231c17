#pragma once

#include "platform/reporting.h"

namespace platform {

/// Stands in for a crash-report and push service: all goes to the local event log. It knows a crash by the mark that
/// the crashed run could not take away, and reports it in the next run.
class LocalReporting : public Reporting {
public:
    ~LocalReporting() override;

    void checkDependencies(std::function<void(Status)> done) override;
    void startCrashReports() override;
    void listenForPush(PushHandlers handlers) override;
    void enableCollection() override;
    void setUserProperty(const std::string& name, const std::string& value) override;
    void setSessionSeconds(int minimum, int timeout) override;

    /// For tests: no server sends any.
    void deliverPush(const std::string& sender);

private:
    PushHandlers push;
    std::string runningMark;
};

} // namespace platform
