/*
 * Stages the arrival of a new cat and clears it away again. ClaimCat builds the figure under
 * rigPivot, grows pivot and the shine from nothing and starts playSounds. PutAwayCats runs the
 * reverse, and when its shrink ends, Reset destroys the figure and switches the object off. The
 * two may overlap: ClaimCat kills a shrink that is still running, whose Reset would take the new
 * cat away. CatsUnlock is separate and just picks a pose at start.
 */
#include "ui/album/cat_pickup_controller.h"

#include "core/game_controll.h"
#include "engine/animation/animator.h"
#include "engine/canvas/group.h"
#include "engine/canvas/text.h"
#include "engine/template.h"
#include "engine/tween.h"
#include "platform/random.h"
#include "ui/fader.h"

namespace {

constexpr const char* showPoses[] = {"Greeting", "Hunting", "LickingHand", "Sitting", "Standing", "YarnBall"};
constexpr const char* idlePoses[] = {"ButtLicking", "Greeting", "Hunting", "LickingHand",
                                     "Sitting",     "Sleeping", "Standing"};
constexpr float tuneDelay = 1.5f;

} // namespace

void CatPickupController::ClaimCat(int index, const std::string& catName) {
    // The last cat may still be on its way out.
    tween::kill(*pivot);
    tween::kill(*shineVFX);
    if (catRig) catRig->destroy();

    fadeButtons(true, 0.4f);
    // Without consent the button is hidden; with it nothing is switched on here, so the button
    // stays as it was last set.
    if (!GameControll::instance->allowDataCollection) DeactivateBetterRewards();
    catRig = instantiate(templates::load("MitzlSpines/SpineUI_" + std::to_string(index)), rigPivot.get());
    catRig->get<Animator>().set(0, platform::decorRandom().pick(showPoses), true);
    subtitle->findBelow<Text>()->text = catName;
    BackGroundPanel->show();

    run(playSounds());
    tween::scale(pivot->setScale(0.f), 1.f, 0.4f).ease(Ease::OutBack);
    tween::scale(shineVFX->setScale(0.f), 1.f, 0.5f).ease(Ease::OutBack).delay(0.1f);
}

Routine CatPickupController::playSounds() {
    rewardsAudioController->loop = false;
    rewardsAudioController->play(getPrizeAudio);
    co_await seconds(tuneDelay);
    // Looping is off for the opening sound and goes on only here, tuneDelay seconds later, when
    // prizeLoop takes over.
    rewardsAudioController->loop = true;
    rewardsAudioController->play(prizeLoop);
}

void CatPickupController::PutAwayCats() {
    // A cat put away within its first 1.5 seconds still has playSounds waiting, which would
    // otherwise start prizeLoop after the source was stopped.
    stopRoutines();
    rewardsAudioController->stopPlaying();
    // Not through the source, which falls silent with this object.
    audio::play(prizeClose);

    fadeButtons(false, 0.3f);
    amazingAnimator->trigger("Travel");
    subtitle->get<Animator>().trigger("Travel");
    tween::scale(*shineVFX, 0.f, 0.35f).ease(Ease::InBack).delay(0.2f);
    // The buttons are gone after 0.3 s and this ends at 0.2 + 0.35 = 0.55 s, so Reset comes after
    // both.
    tween::scale(*pivot, 0.f, 0.35f)
        .ease(Ease::InBack)
        .delay(0.2f)
        .ownedBy(*this)
        .onStart([this] { DeactivateBG(); })
        .onComplete([this] { Reset(); });
}

void CatPickupController::fadeButtons(bool shown, float duration) {
    buttons->takesPointer = shown;
    tween::kill(*buttons);
    tween::fade(*buttons, shown ? 1 : 0, duration).ease(Ease::OutCubic);
}

void CatPickupController::Reset() {
    if (catRig) catRig->destroy();
    object().setActive(false);
}

void CatPickupController::ActivateBetterRewards() {
    BetterRewards->setActive(true);
}

void CatPickupController::DeactivateBetterRewards() {
    BetterRewards->setActive(false);
}

void CatPickupController::ActivateClaimButton() {
    ClaimRewards->setActive(true);
}

void CatPickupController::DeactivateClaimButton() {
    ClaimRewards->setActive(false);
}

void CatPickupController::DeactivateBG() {
    BackGroundPanel->dismiss();
}

void CatsUnlock::onStart() {
    if (catSkeleton->object().isActive()) catSkeleton->set(0, platform::decorRandom().pick(idlePoses), true);
}
