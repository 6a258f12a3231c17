#pragma once

#include "engine/component.h"
#include "platform/reporting.h"

#include <memory>

class FBAnalytics;

/// The check of what the reporting service depends on. It is made once, and a failure is final for the run.
class FBFirebase : public Tracked {
public:
    void initFirebase();
    platform::Reporting::Status DepStatus() const { return dependencyStatus; }
    bool FirebaseInitialized() const { return dependencyStatus == platform::Reporting::Status::Available; }

private:
    platform::Reporting::Status dependencyStatus = platform::Reporting::Status::UnavailableOther;
};

class FBCrashlytics {
public:
    bool crashlyticsInitialized = false;

    void init();
};

/// The analytics holder, which outlives scene loads. Once in a run, and only with the player's consent, it starts push
/// messages, crash reports and the event logger. A later copy removes itself.
class FirebaseTools : public Component {
public:
    FirebaseTools();
    ~FirebaseTools() override;

    static inline Ref<FirebaseTools> instance;

    /// Both are null without consent.
    static FBAnalytics* Analytics() { return instance ? instance->analytics.get() : nullptr; }
    static FBCrashlytics* CrashLytics() { return instance ? instance->crashLytics.get() : nullptr; }
    static bool Initialized() { return instance && instance->firebase && instance->firebase->FirebaseInitialized(); }

private:
    void onCreate() override;
    void onStart() override { run(startUp()); }

    Routine startUp();
    void init();
    static void OntokenReceived(const std::string& token);
    static void OnMessageReceived(const std::string& sender);

    std::unique_ptr<FBFirebase> firebase;
    std::unique_ptr<FBCrashlytics> crashLytics;
    std::unique_ptr<FBAnalytics> analytics;
};
