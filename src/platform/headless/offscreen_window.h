#pragma once

#include "platform/window.h"

namespace platform {

/// A window that nobody sees. It touches no GL until the first frame is drawn; the context made then serves the whole
/// process, so what the renderer has uploaded stays valid from one launch of the game to the next.
class OffscreenWindow : public Window {
public:
    Size size() const override { return pixels; }
    bool minimised() const override { return false; }
    void turnUpright() override {
        if (pixels.width > pixels.height) pixels = {pixels.height, pixels.width};
    }
    bool beginFrame() override;
    /// Waits until the frame is drawn, so that timing it means something.
    void present() override;

    Size pixels{540, 960};
};

} // namespace platform
