#pragma once

#include "core/singleton.h"
#include "engine/curve.h"
#include "engine/draw/picture.h"

class Image;

/// Two festive decorations that slide out from a window's top and bottom edges. The lower one shows another picture
/// each time.
class HolidayController : public Singleton<HolidayController> {
public:
    Ref<Object> topWindowElement;
    Ref<Image> bottomWindowElement;
    /// The last of several is never drawn.
    std::vector<Picture> holidaySprites;
    float topDistanceToMove = -2;
    float BottomDistanceToMove = 4;
    float TimeToMove = 0.5f;
    Curve TimeCurve{{0, 0}, {1, 1}};
    /// On a nearly square screen the top decoration is this much larger, and rests this much higher.
    float Offset_SquareDeviceScale = 0.27f;
    float Offset_SquareDevicePos = 35;

    void setUpWindowDecorations(bool TurnOn = true);
    void WindowDecorationsOut() { setUpWindowDecorations(false); }
    static bool IsSquareDevice();

private:
    void SingletonAwake() override {}
    void onStart() override;
    Routine Move(bool activate);

    Vec3 TopInitalPos{0}, TopFinalPos{0};
    Vec3 BottomInitalPos{0}, BottomFinalPos{0};
};
