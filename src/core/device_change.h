#pragma once

#include "engine/component.h"
#include "engine/screen.h"
#include "engine/signal.h"

/// Looks at the screen twice a second, and tells the layout code on its object when the shape has changed.
class DeviceChange : public Component {
public:
    Signal<Vec2> OnResolutionChange;
    Signal<Orientation> OnOrientationChange;
    float CheckDelay = 0.5f;

private:
    void onStart() override;
    void check();

    Vec2 resolution{0};
    Orientation orientation = Orientation::Portrait;
};
