#pragma once

/// What SDL leaves undone on Wayland. Once the compositor is gone, as at the end of the user's session, SDL may wait
/// for it for ever, and hear no signal meanwhile.

struct SDL_Window;

namespace platform {

/// Ends the process soon after the compositor has gone, should the game not end by itself. Does nothing where the
/// window is not Wayland's.
void endWithCompositor(SDL_Window* window);
/// Whether SDL had better be left alone.
bool compositorIsGone();

} // namespace platform
