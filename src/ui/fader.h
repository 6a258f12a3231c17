#pragma once

#include "engine/canvas/widget.h"

/// Fades in whenever its object is switched on, and out before `dismiss` switches it off. What is on its way out takes
/// no taps.
class Fader : public CanvasPart {
public:
    /// The seconds that its coming and its leaving take.
    float arrival = 0.25f, departure = 0.25f;

    /// Also turns back one that is leaving.
    void show();
    void dismiss();
    /// Not on its way out.
    bool isUp() const;

private:
    void onEnable() override;
    void onDisable() override;
    void onUpdate() override;
    void affect(CanvasState& state) const override;

    float shown = 0;
    bool leaving = false;
};
