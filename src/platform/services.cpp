/*
 * Keeps a pointer to the current set of services, through which the accessors at the end reach its
 * members. Constructing a set makes it current and remembers the one before, so sets nest and must
 * be destroyed in the reverse order. `open` replaces the services that belong to one run, and
 * `step` drives the HTTP client and the switchboard.
 */
#include "platform/services.h"

#include "platform/assets.h"
#include "platform/clock.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/http.h"
#include "platform/links.h"
#include "platform/local/local_achievements.h"
#include "platform/local/local_advertising.h"
#include "platform/local/local_analytics.h"
#include "platform/local/local_attribution.h"
#include "platform/local/local_backend.h"
#include "platform/local/local_connectivity.h"
#include "platform/local/local_notifications.h"
#include "platform/local/local_purchasing.h"
#include "platform/local/local_reporting.h"
#include "platform/local/local_share_sheet.h"
#include "platform/local/local_social_network.h"
#include "platform/local/switchboard.h"
#include "platform/preferences.h"
#include "platform/settings.h"
#include "platform/window.h"

#include <stdexcept>
#include <utility>

namespace platform {

namespace {
Services* current = nullptr;
}

// `outer` is declared last and so initialized last: if an asset or setting fails to load with an
// exception, the earlier set is still current.
Services::Services()
    : assets(std::make_unique<Assets>(Assets::besideExecutable())),
      settings(std::make_unique<Settings>(*assets, "settings.json")), switchboard(std::make_unique<Switchboard>()),
      outer(std::exchange(current, this)) {}

// The commit comes while this set is still current, because a failure reports through `files()`
// and `switchboard()`. The members are destroyed after `current` has moved back.
Services::~Services() {
    switchboard->hangUp();
    if (preferences) preferences->commitNow();
    current = outer;
}

void Services::open() {
    switchboard->hangUp();
    // There are no preferences at the first `open`; at a later one this saves what the ending run
    // changed.
    if (preferences) preferences->commitNow();
    // The old connection must close before the new one reads the same file. It holds an exclusive
    // lock, and assigning directly would build the new object while the old one still lived, and
    // find the file busy.
    preferences.reset();
    preferences = std::make_unique<Preferences>(files->dataPath("preferences.sqlite"));
    advertising = std::make_unique<LocalAdvertising>();
    purchasing = std::make_unique<LocalPurchasing>();
    analytics = std::make_unique<LocalAnalytics>();
    revenueTracker = std::make_unique<LocalRevenueTracker>();
    reporting = std::make_unique<LocalReporting>();
    achievements = std::make_unique<LocalAchievements>();
    attribution = std::make_unique<LocalAttribution>();
    shareSheet = std::make_unique<LocalShareSheet>();
    notifications = std::make_unique<LocalNotifications>();
    connectivity = std::make_unique<LocalConnectivity>();
    http = std::make_unique<Http>();
    socialNetwork = std::make_unique<LocalSocialNetwork>();
    backend = std::make_unique<LocalBackend>();
}

void Services::step() {
    // Null until `open`, so a step before that drives the switchboard alone.
    if (http) http->poll();
    switchboard->step();
}

// Throws when no set exists, but the accessors below do not check their own member. The assets,
// settings and switchboard are there from construction, the rest of the machine once its owner has
// filled it in, and the others after `open`.
Services& services() {
    if (!current) throw std::logic_error("the platform's services are not set up");
    return *current;
}

// clang-format off
Achievements& achievements() { return *services().achievements; }
Advertising& advertising() { return *services().advertising; }
Analytics& analytics() { return *services().analytics; }
Assets& assets() { return *services().assets; }
Attribution& attribution() { return *services().attribution; }
Backend& backend() { return *services().backend; }
Clock& clock() { return *services().clock; }
Connectivity& connectivity() { return *services().connectivity; }
Device& device() { return *services().device; }
Files& files() { return *services().files; }
Http& http() { return *services().http; }
Links& links() { return *services().links; }
Notifications& notifications() { return *services().notifications; }
Preferences& prefs() { return *services().preferences; }
Purchasing& purchasing() { return *services().purchasing; }
Reporting& reporting() { return *services().reporting; }
RevenueTracker& revenueTracker() { return *services().revenueTracker; }
Settings& settings() { return *services().settings; }
ShareSheet& shareSheet() { return *services().shareSheet; }
SocialNetwork& socialNetwork() { return *services().socialNetwork; }
Switchboard& switchboard() { return *services().switchboard; }
Window& window() { return *services().window; }
// clang-format on

} // namespace platform
