/*
 * Opens the game's SDL window with an OpenGL ES 3 context and turns SDL's events into InputEvents.
 * Hints and context attributes come first, since SDL reads them when it starts the video and
 * creates the window. Each frame then binds the window's framebuffer and ends in present, while
 * takeEvents drains the queue through translate. Sizes and pointer positions are given in pixels,
 * although SDL reports the pointer in window units. Pasted and dropped links share one path, which
 * trims them and drops empty ones.
 */
#include "platform/desktop/desktop_window.h"

#include "platform/desktop/wayland_window.h"
#include "platform/desktop/x11_window.h"
#include "platform/utf8.h"

#include <SDL.h>
#include <algorithm>
#include <epoxy/gl.h>
#include <glib.h>
#include <optional>
#include <stdexcept>
#include <string_view>
#include <utility>

namespace platform {

namespace {

using Kind = InputEvent::Kind;

constexpr int smallestSide = 320;

// A constructor that throws gets no destructor call, so SDL is shut down here. The reason is
// already a string of its own by then, so SDL's error text in it survives.
[[noreturn]] void giveUp(const std::string& reason) {
    SDL_Quit();
    throw std::runtime_error(reason);
}

void startVideo() {
    // Hints must be set before SDL_Init to affect the choice of driver. An SDL_VIDEODRIVER in the
    // environment still wins over the list below.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    // Left to itself, SDL falls back on a driver that shows nothing, and the game would run unseen.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, SDL_getenv("WAYLAND_DISPLAY") ? "wayland,x11" : "x11",
                            SDL_HINT_DEFAULT);
    if (SDL_Init(SDL_INIT_VIDEO) != 0) giveUp("there is no display to open a window on");
}

/// Portrait, and as tall as sits comfortably on the screen.
Window::Size firstSize() {
    // These values stand when SDL cannot tell the bounds. A height of 1080 gives a window of 540
    // by 960.
    SDL_Rect screen{0, 0, 1920, 1080};
    SDL_GetDisplayUsableBounds(0, &screen);
    // The + 1 makes up for integer division: 320 * 16 / 9 is 568, which would give a width of 319,
    // while 569 gives 320.
    const int height = std::max(screen.h * 8 / 9, smallestSide * 16 / 9 + 1);
    return {height * 9 / 16, height};
}

std::optional<Key> keyFor(SDL_Keycode code) {
    switch (code) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK: return Key::Back;
    case SDLK_BACKSPACE: return Key::Backspace;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return Key::Enter;
    case SDLK_F12: return Key::Capture;
    default: return std::nullopt;
    }
}

/// A layout without Latin letters has the shortcut where V would be.
bool isPaste(const SDL_Keysym& key) {
    // Codes below 0x80 are ASCII. On a Latin layout such as Dvorak, the key that types V counts,
    // wherever it sits.
    const bool latin = key.sym < 0x80;
    return (key.mod & KMOD_CTRL) && (latin ? key.sym == SDLK_v : key.scancode == SDL_SCANCODE_V);
}

// Takes over a string that SDL allocated and frees it once it has been copied; null gives an empty
// text.
std::string takeText(char* owned) {
    std::string text = asUtf8(owned ? owned : "");
    SDL_free(owned);
    return text;
}

/// A link is copied or dragged with whatever white space stood around it.
void addLink(std::string text, std::vector<InputEvent>& events) {
    // Strips in place, which is why the text is taken by value.
    const std::string link = g_strstrip(text.data());
    if (!link.empty()) events.push_back({.kind = Kind::LinkDropped, .text = link});
}

void paste(bool typing, std::vector<InputEvent>& events) {
    std::string text = takeText(SDL_GetClipboardText());
    if (typing)
        events.push_back({.kind = Kind::Text, .text = std::move(text)});
    else
        addLink(std::move(text), events);
}

} // namespace

DesktopWindow::DesktopWindow(const std::string& title) {
    startVideo();
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);

    const Size first = firstSize();
    handle = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, first.width, first.height,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (handle) context = SDL_GL_CreateContext(handle);
    // One check covers both failures, since without a window no context is made.
    if (!context) giveUp(std::string("the display offers no OpenGL ES 3 (") + SDL_GetError() + ")");

    endWithCompositor(handle);
    SDL_SetWindowMinimumSize(handle, smallestSide, smallestSide);
    SDL_GL_SetSwapInterval(1);
    SDL_EventState(SDL_DROPTEXT, SDL_ENABLE);
    // Sets the baseline, so takeEvents reports a resize only for a change after this point.
    reportedSize = size();
}

DesktopWindow::~DesktopWindow() {
    // The context goes before its window, and both before SDL itself.
    SDL_GL_DeleteContext(context);
    SDL_DestroyWindow(handle);
    SDL_Quit();
}

Window::Size DesktopWindow::size() const {
    Size pixels;
    SDL_GL_GetDrawableSize(handle, &pixels.width, &pixels.height);
    // Neither side is below 1, so callers can divide by them.
    return {std::max(pixels.width, 1), std::max(pixels.height, 1)};
}

bool DesktopWindow::minimised() const {
    return SDL_GetWindowFlags(handle) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN);
}

bool DesktopWindow::hasFocus() const {
    return SDL_GetWindowFlags(handle) & SDL_WINDOW_INPUT_FOCUS;
}

bool DesktopWindow::mayBeMinimised() const {
    // Wayland does not tell a program that its window is minimised, so there a lack of focus has
    // to count as a maybe.
    return minimised() || (!hasFocus() && SDL_GetCurrentVideoDriver() == std::string_view("wayland"));
}

float DesktopWindow::pixelsPerInch() const {
    float density = 0;
    const bool known = SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(handle), &density, nullptr, nullptr) == 0;
    return known && density > 0 ? density : Window::pixelsPerInch();
}

void DesktopWindow::turnUpright() {
    int width = 0, height = 0;
    SDL_GetWindowSize(handle, &width, &height);
    if (width <= height) return;
    // A maximised window must leave that state before a new size can hold. Swapping the sides
    // turns 1200 by 700 into 700 by 1200.
    SDL_RestoreWindow(handle);
    SDL_SetWindowSize(handle, height, width);
}

bool DesktopWindow::beginFrame() {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    return true;
}

void DesktopWindow::present() {
    if (!compositorIsGone()) SDL_GL_SwapWindow(handle);
}

void DesktopWindow::setIcon(int width, int height, const void* pixels) {
    // The surface borrows the pixels, four bytes each with no gap between rows. SDL copies the
    // icon, so they are needed only during this call.
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<void*>(pixels), width, height, 32, width * 4,
                                                           SDL_PIXELFORMAT_RGBA32);
    if (icon) SDL_SetWindowIcon(handle, icon);
    SDL_FreeSurface(icon);
}

std::vector<InputEvent> DesktopWindow::takeEvents(bool typing) {
    // Repeated on each call from then on, without touching SDL's queue.
    if (compositorIsGone()) return {{Kind::Close}};
    std::vector<InputEvent> events;
    for (SDL_Event event; SDL_PollEvent(&event);) translate(event, typing, events);
    // Asked for outright, since a move to a denser screen changes the pixels and not the window.
    if (size() != reportedSize) {
        reportedSize = size();
        // Goes to the front because the pointer positions in this batch were scaled with the
        // window's new size.
        events.insert(events.begin(), {Kind::Resize, float(reportedSize.width), float(reportedSize.height)});
    }
    return events;
}

InputEvent DesktopWindow::pointerEvent(Kind kind, int x, int y) const {
    int points = 1;
    SDL_GetWindowSize(handle, &points, nullptr);
    // A window 540 units wide with 1080 pixels has a density of 2, so x = 100 becomes 200. The
    // horizontal ratio serves both axes.
    const float density = float(size().width) / float(std::max(points, 1));
    return {kind, float(x) * density, float(y) * density};
}

void DesktopWindow::translate(const SDL_Event& event, bool typing, std::vector<InputEvent>& events) {
    switch (event.type) {
    case SDL_QUIT: events.push_back({Kind::Close}); break;
    case SDL_MOUSEMOTION: events.push_back(pointerEvent(Kind::PointerMove, event.motion.x, event.motion.y)); break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT) break;
        events.push_back(pointerEvent(event.button.state == SDL_PRESSED ? Kind::PointerDown : Kind::PointerUp,
                                      event.button.x, event.button.y));
        break;
    case SDL_MOUSEWHEEL: events.push_back({Kind::Wheel, event.wheel.preciseX, event.wheel.preciseY}); break;
    case SDL_KEYDOWN:
    case SDL_KEYUP: {
        const bool down = event.key.state == SDL_PRESSED;
        const std::optional<Key> key = keyFor(event.key.keysym.sym);
        if (down && !event.key.repeat && isPaste(event.key.keysym)) paste(typing, events);
        // Holding a key down sends one press, except for Backspace, which goes on deleting.
        if (!key || (event.key.repeat && *key != Key::Backspace)) break;
        // A release before each repeat makes it look like a fresh press to the receiver.
        if (event.key.repeat) events.push_back({.kind = Kind::KeyUp, .key = *key});
        events.push_back({.kind = down ? Kind::KeyDown : Kind::KeyUp, .key = *key});
        break;
    }
    case SDL_TEXTINPUT: events.push_back({.kind = Kind::Text, .text = event.text.text}); break;
    case SDL_DROPTEXT:
    case SDL_DROPFILE:
        // SDL hands over ownership of this string, and takeText frees it.
        addLink(takeText(event.drop.file), events);
        dropDelivered = true;
        break;
    case SDL_DROPCOMPLETE:
        // SDL ends a drop with this event. If no text or file came before it, the link is read
        // from X11 instead. The exchange also clears the flag for the next drop, which may span
        // several calls of takeEvents.
        if (!std::exchange(dropDelivered, false)) addLink(readX11Drop(handle), events);
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) events.push_back({Kind::FocusLost});
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) events.push_back({Kind::FocusGained});
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) releaseX11Button(handle);
        break;
    }
}

bool showMessageBox(const std::string& title, const std::string& text) {
    const bool onDesktop = SDL_getenv("DISPLAY") || SDL_getenv("WAYLAND_DISPLAY");
    // SDL allows this call before SDL_Init, so it works when no window could be opened. False
    // tells tellFailure to send a notification instead.
    return onDesktop && SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), nullptr) == 0;
}

} // namespace platform
