#pragma once

/// The widget kit: every screen and window of the game is declared with it. node.h lists all that a node can do.
///
///     kit::Node ui = kit::screen(scene);
///     auto& lives = ui.add<LivesPanel>();
///     kit::Node counter = ui.pill("Lives", "icons/heart").dock(anchor::topLeft, {50, 40});
///     lives.count = counter;                                   // a Ref<Text>: the first one under the node
///
///     kit::Window window = ui.window("LivesWindow", "comprarvid");   // a bare string is a text key
///     lives.window = window;                                   // a Ref<WindowAnimation>
///     counter.opens(window);
///
///     kit::Node halves = window.split();                       // stacked in portrait, side by side in landscape
///     halves.showcase("Heart", "icons/heart");
///     kit::Node offer = halves.column();
///     lives.timer = offer.well().amount("Timer", "icons/clock");
///     kit::Node buy = offer.button("Buy", "buy_ns").onClick(lives, &LivesPanel::buy);
///     buy.icon("Coin", "icons/coin", 80);
///     buy.title("Price", kit::plain(100));
///
/// A template builds its own object with `into`:
///
///     Template line{"Line", [](Object& object) {
///         kit::Node card = kit::into(object).card().asRow().fill();
///         card.label("Name").fill().align(anchor::left);
///         card.button("Send", "send").small();
///     }};
///     instantiate(line, &list.content());

#include "engine/scene.h"
#include "scenes/kit/node.h"
#include "scenes/kit/window.h"

class ExitScript;

namespace kit {

/// A new canvas that fills the screen.
Node screen(Scene& scene, std::string name = "Canvas", int order = layer::screen);
/// The next maker builds `object` itself rather than a child of it, and leaves its name alone.
Node into(Object& object);
/// The scene's back-key handler, on an object "BackKey", with its quit window "ExitWindow".
ExitScript& backKey(Node screen);

} // namespace kit
