/*
 * Starts the reporting services in a fixed order: wait for the game controller, stop without
 * consent, create the three parts, wait for the dependency check, then start push messages, crash
 * reports and analytics. The later parts ask `FirebaseTools::Initialized` themselves, so they
 * depend on the shared `instance` being set.
 */
#include "online/firebase_tools.h"

#include "core/game_controll.h"
#include "engine/scene.h"
#include "online/fb_analytics.h"
#include "platform/log.h"

using platform::reporting;

void FBFirebase::initFirebase() {
    if (FirebaseInitialized()) return;
    logInfo("Starting the reporting service");
    // The answer can come later, so it is dropped if this object no longer exists.
    reporting().checkDependencies([self = Ref(this)](platform::Reporting::Status status) {
        if (!self) return;
        self->dependencyStatus = status;
        if (self->FirebaseInitialized())
            logInfo("The reporting service is ready");
        else
            logWarning("The reporting service is not available");
    });
}

void FBCrashlytics::init() {
    if (crashlyticsInitialized || !FirebaseTools::Initialized()) return;
    logInfo("Starting crash reports");
    reporting().startCrashReports();
    crashlyticsInitialized = true;
}

void FBAnalytics::init() {
    // Both are in seconds; the timeout is 30 * 60 = 1800.
    constexpr int shortestSession = 10;
    constexpr int sessionTimeout = 30 * 60;
    if (analyticsInitialized || !FirebaseTools::Initialized()) return;
    logInfo("Starting analytics");
    logInfo("Enabling data collection.");
    reporting().enableCollection();
    logInfo("Set user properties.");
    reporting().setUserProperty("sign_up_method", "Google");
    reporting().setSessionSeconds(shortestSession, sessionTimeout);
    // Set last, so that events pass only once collection, the user property and the session times
    // are in place.
    analyticsInitialized = true;
}

FirebaseTools::FirebaseTools() = default;
// Defined here, where `FBAnalytics` is a complete type; the header only declares it, and
// `unique_ptr` needs the full type to delete it.
FirebaseTools::~FirebaseTools() = default;

void FirebaseTools::onCreate() {
    if (instance) return object().destroy();
    instance = this;
    scenes::keepAcrossLoads(object());
}

Routine FirebaseTools::startUp() {
    while (!GameControll::instance) co_await nextFrame();
    // Leaving here keeps all three parts null, and consent given later in the run is not noticed.
    if (!GameControll::instance->allowDataCollection) co_return;
    init();
    while (!Initialized()) co_await nextFrame();

    logInfo("Event TokenReceived and MessageReceived");
    reporting().listenForPush({OntokenReceived, OnMessageReceived});
    crashLytics->init();
    analytics->init();
}

// The event logger exists from here on, before the check has answered; its own flag makes it drop
// events until then.
void FirebaseTools::init() {
    firebase = std::make_unique<FBFirebase>();
    crashLytics = std::make_unique<FBCrashlytics>();
    analytics = std::make_unique<FBAnalytics>(platform::analytics());
    firebase->initFirebase();
}

void FirebaseTools::OntokenReceived(const std::string&) {
    logInfo("Received a registration token");
}

void FirebaseTools::OnMessageReceived(const std::string& sender) {
    logInfo("Received A new message from: {}", sender);
}
