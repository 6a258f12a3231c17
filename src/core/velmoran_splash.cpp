/*
 * Brings in the logo and its sound on separate delays. When the logo's scaling completes, the next
 * scene starts loading but is held back until the logo has lingered.
 */
#include "core/velmoran_splash.h"

#include "engine/audio.h"
#include "engine/canvas/image.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "storage/save_format.h"

namespace {

constexpr float soundDelay = 0.25f;
constexpr float logoDelay = 0.5f;
constexpr float logoLinger = 2;

} // namespace

void VelmoranSplash::onStart() {
    tween::scale(*VelmoLogo, 1.f, 1).delay(logoDelay).ownedBy(*this).onComplete([this] { loadGame(); });
    tween::fade(VelmoLogo->get<Image>(), 1, 0.5f).delay(logoDelay);
    after(soundDelay, [this] { object().get<AudioSource>().play(); });
}

Routine VelmoranSplash::GameLoadRoutine() {
    // Either flag at 0 counts as a first run, so a player who quit before answering the policy
    // gets it again.
    const bool firstRun = saved::firstRunBegun.get() == 0 || saved::policyAnswered.get() == 0;
    if (firstRun) saved::firstRunBegun.set(1);

    const std::shared_ptr<SceneLoad> load = scenes::loadInBackground(firstRun ? "Policy" : "IntroGame", LoadMode::Add);
    load->held = true;
    co_await seconds(logoLinger);
    load->held = false;
}
