/*
 * Arranges a set of gifts in a ring and later sends them off. `PopulateCircle` maps each kind to a
 * fixed item in `PowerupArray` and notes the slots in `activatedContents`; titles, skipping and
 * departure all find their items through that list. It must therefore run before the methods that
 * take an item's index. Items are reused from one showing to the next, so each filling first
 * clears what the last one left.
 */
#include "economy/gifts/unlimited_power_up_controller.h"

#include "data/texts.h"
#include "engine/animation/animator.h"
#include "engine/canvas/text.h"
#include "engine/draw/particle_system.h"
#include "engine/tween.h"
#include "level/pickups/pickup_animations.h"

#include <algorithm>
#include <array>

namespace {

constexpr int catSlot = 10;
constexpr float leavingInterval = 0.06f;
constexpr std::array subtitleKeys{"pu6", "pu2", "pu3", "pu4", "pu5"};

int slotOf(TypeOfPresent kind) {
    // The kind's number is its slot. Anything past lives shares the cat's slot.
    return std::min(static_cast<int>(kind), catSlot);
}

} // namespace

void UnlimitedPowerUpController::onStart() {
    if (!zIsForward) PopulateCircle(types);
}

Vec2 UnlimitedPowerUpController::placeOf(int index, int count) {
    if (count < 2) return Vec2(0);
    // Two stand side by side; any other number begins at the top.
    const int degrees = (count == 2 ? -90 : 0) + 360 / count * index;
    const float angle = glm::radians(static_cast<float>(degrees));
    return {std::sin(angle), std::cos(angle)};
}

void UnlimitedPowerUpController::PopulateCircle(const Gifts& gifts) {
    PopulateCircle(gift::kindsOf(gifts));
    // The titles come last, since `InsertTitle` looks up slots that the call above has just filled
    // in.
    for (std::size_t i = 0; i < gifts.size(); ++i) InsertTitle(gifts[i], static_cast<int>(i));
}

void UnlimitedPowerUpController::PopulateCircle(const std::vector<TypeOfPresent>& kinds) {
    // A departure still running would go on to send away the new items, as it reads the same list.
    stopRoutines();
    for (const Ref<CurveAnimation>& item : PowerupArray) item->object().setActive(false);
    activatedContents.clear();

    const int count = static_cast<int>(kinds.size());
    for (int i = 0; i < count; ++i) {
        activatedContents.push_back(slotOf(kinds[i]));
        Object& item = itemAt(i).object();
        // With the default offset five items are drawn at 1 - 0.1 * 4 = 0.6 of full size, and a
        // single one at 1.
        item.setPosition(radius * placeOf(i, count)).setScale(1 - scaleOffset * static_cast<float>(count - 1));
        item.setActive(true);
        itemAt(i).IsSkipped(false);
    }
    if (count > 0) SetBGParticle(count);
}

void UnlimitedPowerUpController::SetBGParticle(int numberObjects) {
    Object& pivot = *frameFXBall->parent();
    // Three items use the third position; more items than positions use the last.
    const int place = std::min(numberObjects, static_cast<int>(frameFXpos.size())) - 1;
    // The pivot is straightened before the spark is placed and turned afterwards, so the spark is
    // carried round with it. Placed on a turned pivot, it would start from a different angle each
    // time.
    pivot.setEuler(Vec3(0));
    frameFXBall->setWorldPosition(frameFXpos[place]->worldPosition());
    pivot.setEuler({0, 0, 90});
    frameFX->setActive(true);
}

Routine UnlimitedPowerUpController::PutAwayCoroutine() {
    if (pickupCoin) scaleDuration = pickupCoin->scaleDuration;
    for (int i = static_cast<int>(activatedContents.size()) - 1; i >= 0; --i) {
        co_await seconds(leavingInterval);
        CurveAnimation& item = itemAt(i);
        // An item with a destination flies there; the others shrink where they stand.
        if (item.finalPosGO)
            item.TriggerTravel();
        else
            tween::scale(item.object(), 0.f, scaleDuration).ease(Ease::InBack);
    }
    for (ParticleSystem* particles : frameFX->allBelow<ParticleSystem>()) particles->stop();
    for (const Ref<Animator>& title : {amazingAnimator, freeAnimator})
        if (title) title->trigger("Travel");
}

void UnlimitedPowerUpController::Skip() {
    for (const int slot : activatedContents) PowerupArray[slot]->IsSkipped(true);
}

void UnlimitedPowerUpController::ChangeCoin(int index) {
    if (pickupCoin) pickupCoin->ChangeSprite(index);
}

void UnlimitedPowerUpController::InsertTitle(const Gift& gift, int index) {
    itemAt(index).AddText(gift.desText);
}

void UnlimitedPowerUpController::InsertDescription() {
    itemAt(0).RaiseText();
    // Items such as coins need not carry this component, so it may be absent.
    if (auto* booster = itemAt(0).object().find<UnlimitedPowerUpAnimation>()) booster->AddSubtitle();
}

CurveAnimation& UnlimitedPowerUpController::itemAt(int index) const {
    // Both lookups are checked and throw for an index that is not on show.
    return *PowerupArray.at(activatedContents.at(index));
}

void UnlimitedPowerUpAnimation::onCreate() {
    CurveAnimation::onCreate();
    if (subtitleGO) subtitleGO->setActive(false);
}

void UnlimitedPowerUpAnimation::onDisable() {
    CurveAnimation::onDisable();
    // Hidden on leaving, so the item's next showing starts without the old subtitle.
    if (subtitleGO) subtitleGO->setActive(false);
}

void UnlimitedPowerUpAnimation::AddSubtitle() {
    if (!subtitleGO) return;
    subtitleGO->setActive(true);
    if (typeIndex >= 0 && typeIndex < static_cast<int>(subtitleKeys.size()))
        subtitleGO->get<Text>().text = texts::game(subtitleKeys[typeIndex]);
}
