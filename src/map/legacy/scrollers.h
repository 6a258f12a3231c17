#pragma once

/// Two ways of scrolling a flat map, from before the canvas had lists.

#include "engine/component.h"

class Control;

/// Follows the pointer up and down, without limits, while `area` is held.
class ScrollMap : public Component {
public:
    Ref<Control> area;

private:
    void onStart() override;
    void onUpdate() override;

    float startMousePosY = 0;
    float startPosY = 0;
};

namespace FS::Handlers {

/// Scrolls its object between the heights 0 and `contentOverflowY`, with a glide and springy ends.
class InertialScroll : public Component {
public:
    /// Where a drag must begin.
    Ref<Control> area;
    /// Each is worked out while it is 0: from the other two, from the view, and from the canvas.
    float contentOverflowY = 0;
    float contentHeight = 0;
    float viewHeight = 0;
    float inertiaDuration = 0.95f;
    float elasticSpringBackTime = 0.5f;

    /// To be called once a step. True while the player is scrolling.
    bool ScrollController();
    void setupBounds();
    void Reset() { contentOverflowY = contentHeight = viewHeight = 0; }
    void SpringToEdge();

private:
    static constexpr float SCROLL_RESISTANCE_COEFFICIENT = 8;

    void shift(float distance);
    bool follow(float movement);
    void glide();

    float scrollVelocity = 0;
    double timeTouchPhaseEnded = 0;
    bool touching = false;
};

} // namespace FS::Handlers
