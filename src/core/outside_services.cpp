// The game controller's dealings with the world outside: advertising, shared pictures and reward links.

#include "core/game_controll.h"

#include "core/data_base.h"
#include "engine/scene.h"
#include "level/camera_controll.h"
#include "online/sharing.h"
#include "platform/advertising.h"
#include "platform/analytics.h"
#include "platform/files.h"
#include "platform/settings.h"
#include "storage/reward_link.h"
#include "storage/save_format.h"
#include "storage/stack_sql.h"

void GameControll::startAdvertising() {
    // Without consent to data collection neither the advertising nor the revenue tracker is
    // started.
    if (!allowDataCollection) return;
    platform::advertising().start(platform::settings().get("advertisingKey"));
    platform::revenueTracker().start(platform::settings().get("revenueTrackerKey"));
}

void GameControll::ScreenShootShareProcess(float delay) {
    run(ScreenShootShareProcessCoroutine(delay));
    // Reported when the process is launched, not when the picture has been shared.
    afShare(scenes::active().name);
}

Routine GameControll::ScreenShootShareProcessCoroutine(float delay) {
    co_await seconds(delay);
    TakeScreenshot();
    // Leaves a second between taking and sharing: with a delay of 2, the picture is taken at 2
    // seconds and shared at 3.
    co_await seconds(1);
    ShareScreenshot();
}

void GameControll::TakeScreenshot() {
    if (cameraControll && cameraControll->mainScreenShoot) cameraControll->mainScreenShoot->TakeScreenshot();
}

void GameControll::ShareScreenshot() {
    if (cameraControll && cameraControll->mainScreenShoot) cameraControll->mainScreenShoot->ShareScreenshot();
}

void GameControll::ClearCache() {
    platform::files().clearCache();
}

void GameControll::onAppOpenAttribution(const std::string& validateResult) {
    using enum rewardLink::Reading::Verdict;
    const rewardLink::Reading link = rewardLink::read(validateResult);
    switch (link.verdict) {
    // Leaves the link saved before as it was.
    case Refused: break;
    case NoReward: saved::lastLink.set(saved::noReward); break;
    case Expired:
        saved::lastLink.set(saved::expired);
        // All expired links are saved under the same mark, so an answer given to an earlier one
        // would otherwise count for this one too.
        saved::linkAnswer(saved::expired).erase();
        break;
    case Reward:
        saved::lastLink.set(link.id);
        saved::lastLinkCoins.set(link.coins);
        break;
    }
    // Comes after the switch, so the link and its coins are already saved when "DeepLink" is
    // announced. A refused link or one without a reward announces nothing.
    if (link.verdict == Expired || link.verdict == Reward) StackSQL::YesAvailable("DeepLink");
}
