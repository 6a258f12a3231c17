/*
 * Lets the player go on once the toggles allow it. evaluateToggle works out the play button and
 * the saved consent afresh from the toggles. playGame sets `leaving`, which makes later toggle
 * changes count for nothing, then closes the curtain and adds the comic.
 */
#include "core/startup/privacity_script.h"

#include "core/startup/curtain.h"
#include "engine/canvas/toggle.h"
#include "engine/loop.h"
#include "engine/scene.h"
#include "platform/links.h"
#include "platform/log.h"
#include "platform/settings.h"
#include "storage/save_format.h"
#include "ui/window_animation.h"

#include <utility>

namespace {

void showPage(std::string_view addressSetting, WindowAnimation& ownPage) {
    const std::string address = platform::settings().get(addressSetting);
    if (address.empty() || !platform::links().open(address)) ownPage.ShowWindow();
}

} // namespace

void PrivacityScript::onStart() {
    curtain::open();
}

void PrivacityScript::SendPrivacy() {
    showPage("privacyPolicyUrl", *policyPage);
}

void PrivacityScript::SendTerms() {
    showPage("termsUrl", *termsPage);
}

void PrivacityScript::evaluateToggle() {
    if (leaving) return;
    const bool mayPlay = AceptPolitc->isOn() && (ageFifteen->isOn() || ageSixteen->isOn());
    // With ageFifteen on there is no consent, even if ageSixteen is on too. Only ageSixteen alone,
    // with the terms accepted, gives true.
    const bool consent = mayPlay && !ageFifteen->isOn();
    playEnable->interactable = mayPlay;
    playDisable->setActive(!mayPlay);
    saved::dataConsent.set(consent);
    logInfo("{} data collection", consent ? "Enabling" : "Disabling");
}

void PrivacityScript::playGame() {
    // exchange hands back the old value, so a second tap sees true and starts no second load.
    if (!std::exchange(leaving, true)) run(loadGameCoroutine());
}

Routine PrivacityScript::loadGameCoroutine() {
    curtain::close();
    saved::policyAnswered.set(1);
    // Waits out the fade, so that the change of screens happens behind the closed curtain.
    co_await seconds(curtain::fadeTime);
    scenes::loadInBackground("MT Comic", LoadMode::Add);
    object().setActive(false);
}

void PrivacityScript::ExitGame() {
    loop::requestQuit();
}
