#pragma once

/// The pieces that the roulettes and the daily reward are built from.

#include "economy/gifts/gift.h"
#include "scenes/kit/node.h"

class LightsController;
class PickupHeartAnimation;
class SpinSounds;
class WheelController;

namespace prizeWheel {

/// Across the rim.
inline constexpr float side = 860;

/// A box with a "Disc" to turn, the glows "OuterGlow" and "InnerGlow", the rim with its "Lights", and the pointer.
kit::Node add(kit::Node parent, std::string name);
/// Lets such a wheel spin clockwise, with its lights blinking while `window` is open.
WheelController& motorize(kit::Node wheel, kit::Node window);
/// A face for its disc, with the empty displays "Slot0" to "Slot7". A slot is under the pointer when the disc has
/// turned that far in the direction given.
kit::Node addFace(kit::Node wheel, std::string name, Picture picture, bool clockwise = true);
kit::Node slot(kit::Node face, int index);
/// Gives `sounds` the clips of a spin, and a player that falls silent with `window`.
void addSounds(SpinSounds& sounds, kit::Node window);

/// Room for up to three gifts over a caption, which `display` fills.
kit::Node addDisplay(kit::Node parent, std::string name, float width);
void display(kit::Node place, const Gifts& gifts);

/// A hidden honour that dims the screen when it is activated, and flies to `destination` when it is put away.
PickupHeartAnimation& addHonour(kit::Node screen, std::string name, Picture picture, kit::Words subtitle,
                                kit::Node destination);

} // namespace prizeWheel
