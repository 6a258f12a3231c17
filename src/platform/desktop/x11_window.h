#pragma once

/// What SDL leaves undone on X11. Each does nothing where the window is not X11's.

#include <string>

struct SDL_Window;

namespace platform {

/// The text of the drop that has just been completed. Of a drop that is offered as a list of addresses, as browsers
/// offer a link, SDL passes on only the local files.
std::string readX11Drop(SDL_Window* window);
/// Lets go of the left mouse button. X11 tells a window that is put away in mid-press of no release, and SDL would hold
/// the button down until the next click, which it would swallow.
void releaseX11Button(SDL_Window* window);

} // namespace platform
