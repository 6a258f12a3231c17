/*
 * Draws into an EGL pbuffer on Mesa's surfaceless platform, so that GL works without a display.
 * beginFrame() makes one context on its first call, shared by the whole process, and binds a
 * surface of the window's size to it before drawing starts; present() ends the frame. Setup is
 * tried once: if a step of it fails, the context stays EGL_NO_CONTEXT and beginFrame() returns
 * false from then on.
 */
#include "platform/headless/offscreen_window.h"

#include <epoxy/egl.h>
#include <epoxy/gl.h>

namespace platform {

namespace {

class OffscreenContext {
public:
    OffscreenContext() {
        if (!epoxy_has_egl() || !epoxy_has_egl_extension(EGL_NO_DISPLAY, "EGL_MESA_platform_surfaceless")) return;
        display = eglGetPlatformDisplayEXT(EGL_PLATFORM_SURFACELESS_MESA, nullptr, nullptr);
        // clang-format off
        const EGLint wanted[] = {
            EGL_SURFACE_TYPE, EGL_PBUFFER_BIT, EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT,
            EGL_RED_SIZE, 8, EGL_GREEN_SIZE, 8, EGL_BLUE_SIZE, 8, EGL_DEPTH_SIZE, 24, EGL_NONE};
        // clang-format on
        EGLConfig configs[64];
        EGLint count = 0;
        if (!eglInitialize(display, nullptr, nullptr) || !eglChooseConfig(display, wanted, configs, 64, &count)) return;
        // Deeper colour is listed first, but a screen has eight bits.
        for (EGLint i = 0, red = 0; i < count && !config; ++i) {
            // The 8 asked for above is a minimum, so a config with 10 bits of red matches too and
            // is passed over here.
            if (eglGetConfigAttrib(display, configs[i], EGL_RED_SIZE, &red) && red == 8) config = configs[i];
        }
        const EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
        if (config) context = eglCreateContext(display, config, EGL_NO_CONTEXT, version);
    }

    bool makeCurrent(Window::Size size) {
        if (context == EGL_NO_CONTEXT) return false;
        // The surface from the last call is still bound, so a window of unchanged size needs no
        // new one.
        if (surface != EGL_NO_SURFACE && size == surfaceSize) return true;
        const EGLint shape[] = {EGL_WIDTH, size.width, EGL_HEIGHT, size.height, EGL_NONE};
        EGLSurface next = eglCreatePbufferSurface(display, config, shape);
        if (next == EGL_NO_SURFACE || !eglMakeCurrent(display, next, next, context)) return false;
        // The old surface goes only after the new one has become current.
        if (surface != EGL_NO_SURFACE) eglDestroySurface(display, surface);
        surface = next;
        surfaceSize = size;
        return true;
    }

private:
    EGLDisplay display = EGL_NO_DISPLAY;
    EGLConfig config = nullptr;
    EGLContext context = EGL_NO_CONTEXT;
    EGLSurface surface = EGL_NO_SURFACE;
    Window::Size surfaceSize;
};

} // namespace

bool OffscreenWindow::beginFrame() {
    static OffscreenContext context;
    if (!context.makeCurrent(pixels)) return false;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, pixels.width, pixels.height);
    return true;
}

void OffscreenWindow::present() {
    // A pbuffer has no buffers to swap.
    glFinish();
}

} // namespace platform
