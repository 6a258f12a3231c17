#pragma once

#include <string>

struct SDL_Window;

namespace platform {

/// The text of the drop that has just been completed; empty when the window is not X11's. Of a drop that is offered as
/// a list of addresses, as browsers offer a link, SDL passes on only the local files.
std::string readX11Drop(SDL_Window* window);

} // namespace platform
