#pragma once

namespace platform {

/// The game's one window, and the OpenGL ES 3 context that draws into it.
class Window {
public:
    struct Size {
        int width = 0;
        int height = 0;
        bool operator==(const Size&) const = default;
    };

    virtual ~Window() = default;

    /// In pixels, as pointer positions are.
    virtual Size size() const = 0;
    virtual bool minimised() const = 0;
    /// Of the display that shows it.
    virtual float pixelsPerInch() const { return 96; }
    /// Swaps its width and height if it is wider than it is tall.
    virtual void turnUpright() = 0;

    /// Makes the context current, with a framebuffer of `size()` that has depth bound as the target. Where
    /// there is no screen, the first call creates the context. False when there is no GL to be had.
    virtual bool beginFrame() = 0;
    virtual void present() = 0;
};

Window& window();

} // namespace platform
