#include "map/drum_view.h"

#include "engine/object.h"

#include <algorithm>

namespace {

/// The share of the gap to the drum's angle that closes in a step.
constexpr float catchUp = 0.3f;
/// In degrees. Any further behind, and the scenery would be seen changing.
constexpr float longestLag = 10;
constexpr float unseenLag = 0.01f;

} // namespace

void DrumView::onLateUpdate() {
    const float angle = drum->euler().x;
    if (shownAngle == angle) return;

    float lag = std::clamp((shownAngle.value_or(angle) - angle) * (1 - catchUp), -longestLag, longestLag);
    if (std::abs(lag) < unseenLag) lag = 0;
    shownAngle = angle + lag;
    object().setEuler({lean + drift * angle + lag, object().euler().y, 0});
    for (LookAtCameraMapObject* props : object().allBelow<LookAtCameraMapObject>()) props->MakeObjectsLook();
}

void LookAtCameraMapObject::MakeObjectsLook() {
    for (const Ref<Object>& prop : MovingObjects)
        if (prop) prop->setWorldRotation(noTurn);
}
