/*
 * Goes past SDL to the X server, using the display and window handles that SDL hands out. Each
 * function first asks for these handles and gives up when the window belongs to another system.
 */
#include "platform/desktop/x11_window.h"

#include <SDL_syswm.h>
#include <X11/Xatom.h>

namespace platform {

namespace {

/// False where the window is not X11's.
bool find(SDL_Window* window, SDL_SysWMinfo& system) {
    // SDL compares this version with its own before it fills in the rest, so it has to be set
    // first.
    SDL_VERSION(&system.version);
    return SDL_GetWindowWMInfo(window, &system) && system.subsystem == SDL_SYSWM_X11;
}

} // namespace

std::string readX11Drop(SDL_Window* window) {
    SDL_SysWMinfo system{};
    if (!find(window, system)) return "";

    // SDL has had the drop delivered into this property of the window, and leaves it there.
    constexpr long mostWords = 4096;
    // X counts the length in units of four bytes, so at most 16384 bytes are read, and it deletes
    // the property only when nothing is left over.
    constexpr bool thenDelete = true;
    Atom type = None;
    int bitsPerItem = 0;
    unsigned long items = 0, bytesLeft = 0;
    unsigned char* data = nullptr;
    XGetWindowProperty(system.info.x11.display, system.info.x11.window, XA_PRIMARY, 0, mostWords, thenDelete,
                       AnyPropertyType, &type, &bitsPerItem, &items, &bytesLeft, &data);
    if (!data) return "";
    // Items are bytes only in the 8-bit format; any other gives an empty text.
    std::string text(reinterpret_cast<const char*>(data), bitsPerItem == 8 ? items : 0);
    XFree(data);
    return text;
}

void releaseX11Button(SDL_Window* window) {
    SDL_SysWMinfo system{};
    if (!find(window, system)) return;
    XEvent release{};
    release.xbutton.type = ButtonRelease;
    release.xbutton.window = system.info.x11.window;
    release.xbutton.button = Button1;
    XSendEvent(system.info.x11.display, system.info.x11.window, False, NoEventMask, &release);
}

} // namespace platform
