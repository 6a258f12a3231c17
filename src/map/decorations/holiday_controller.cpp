/*
 * Slides two decorations between a resting and a shown place, both worked out once at the start
 * from where the scene put them. Showing and hiding run the same routine, with the curve's result
 * reversed for hiding, so `onStart` must have run before either is asked for.
 */
#include "map/decorations/holiday_controller.h"

#include "engine/canvas/image.h"
#include "engine/time.h"
#include "map/screen_shape.h"
#include "platform/random.h"

bool HolidayController::IsSquareDevice() {
    return screenShape::isNearSquare();
}

void HolidayController::onStart() {
    TopInitalPos = topWindowElement->position();
    TopFinalPos = TopInitalPos + axis::up * topDistanceToMove;
    BottomInitalPos = bottomWindowElement->object().position();
    BottomFinalPos = BottomInitalPos + axis::up * BottomDistanceToMove;
    if (!IsSquareDevice()) return;
    // The shown place was computed above and stays as it was, so only the rest is raised. From y 0
    // with the default distances, the slide runs from 35 to -2.
    TopInitalPos.y += Offset_SquareDevicePos;
    topWindowElement->setPosition(TopInitalPos).setScale(topWindowElement->scale() + Offset_SquareDeviceScale);
}

void HolidayController::setUpWindowDecorations(bool TurnOn) {
    // The picture changes on the way in only; the lower decoration keeps it while it slides out.
    if (TurnOn) {
        const int imageIndex = platform::decorRandom().integer(0, static_cast<int>(holidaySprites.size()) - 1);
        bottomWindowElement->picture = holidaySprites.at(imageIndex);
    }
    run(Move(TurnOn));
}

Routine HolidayController::Move(bool activate) {
    for (float t = 0; t < 1;) {
        t += gameTime::delta() / TimeToMove;
        // The last step can carry `t` past 1. Clamping the curve's result keeps both decorations
        // between their two places.
        const float shown = activate ? clamp01(TimeCurve(t)) : 1 - clamp01(TimeCurve(t));
        topWindowElement->setPosition(blend(TopInitalPos, TopFinalPos, shown));
        bottomWindowElement->object().setPosition(blend(BottomInitalPos, BottomFinalPos, shown));
        co_await nextFrame();
    }
}
