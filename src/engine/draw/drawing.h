#pragma once

#include "engine/draw/bitmap.h"

#include <functional>

class Painter;

/// Draws whole frames: every camera in its order, then the canvas. All but `setOverlay` and `lastFrame` need a current
/// OpenGL ES 3 context; nothing else in the engine does. Sizes are in pixels.
namespace drawing {

struct FrameStats {
    int drawCalls = 0;
    int triangles = 0;
    /// Pictures and texts that had to be rasterised for this frame.
    int rasterised = 0;
};

enum class Target {
    /// The framebuffer that is bound. It needs a depth buffer, and no multisampling or stencil.
    Window,
    /// A surface of our own, of any size.
    Offscreen,
};

/// What is painted over the cameras' pictures: the canvas.
void setOverlay(std::function<void(Painter&)> paint);

void drawFrame(int width, int height, Target target = Target::Window);
/// Two full-screen textured quads, one of them blended: the yardstick for a frame's cost.
void drawBareFrame(int width, int height, Target target = Target::Offscreen);
/// Waits until all that was drawn is really done, for timing.
void finish();
/// Draws a frame off the screen, with every picture at its sharpest, and reads it back.
Bitmap capture(int width, int height);

FrameStats lastFrame();
/// Frees all that lives in the context. Call it before the context goes; drawing sets itself up again when next used.
void release();

} // namespace drawing
