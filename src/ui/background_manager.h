#pragma once

#include "engine/component.h"

#include <vector>

class Image;

/// The stack of dimming backdrops behind a scene's windows, one layer for each window level. Raising a layer lowers
/// those under it, and lowering it brings the nearest of them back; such "stacking" changes are not stored.
class BackgroundManager : public Component {
public:
    std::vector<Ref<Image>> backgrounds;
    /// The strength of every layer but the gradient.
    float alphaMax = 0.75f;
    /// Drawn at full strength, and never dimmed by stacking.
    int gradientLevel = 1;

    void OpenBackground(int level, float duration, bool isStacking);
    void CloseBackground(int level, float duration, bool isStacking);
    /// At once, and without changing its stored level.
    void turnOffBackgrounds(int level);

private:
    void startFade(int level, float target, float duration, bool isStacking);
    Routine fade(int level, float target, float duration, bool isStacking);
    bool isUp(int level) const { return level < std::ssize(backgroundsAlpha) && backgroundsAlpha[level] == 1; }

    /// 0 is down, 1 fully up.
    std::vector<float> backgroundsAlpha;
    std::vector<RoutineId> fades;
};
