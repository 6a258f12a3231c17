#pragma once

#include <functional>

/// The publisher's splash stays loaded while the other start-up screens are added beside it, and its background serves
/// them as a curtain. Without the splash there is no curtain, and these do nothing.
namespace curtain {

inline constexpr float fadeTime = 1;

/// Hides the logo and fades the background out. `then` is called when it is gone: at once, if there is no curtain.
void open(std::function<void()> then = {});
void close();

} // namespace curtain
