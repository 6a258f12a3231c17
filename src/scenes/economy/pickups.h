#pragma once

/// Flying rewards for a kit screen. Each is made hidden, in the middle of `parent`, and returns there when it is
/// hidden again; so give it a parent that stands where it should start. Set `finalPosGO`, then activate it.

#include "engine/template.h"
#include "scenes/kit/node.h"

class Animator;
class PickupCoinAnimation;
class PickupHeartAnimation;
class PickupStarAnimation;
class UnlimitedPowerUpController;

namespace pickups {

/// It waits for `TriggerTravel`, then flies to `wallet` with nine small coins behind it.
PickupCoinAnimation& addCoin(kit::Node parent, std::string name, Ref<Object> wallet);
/// One of those small coins.
Template followerCoin();
/// Any picture that waits for `PutAway` or `TriggerTravel`: a heart, a medal, a ticket.
PickupHeartAnimation& addHeart(kit::Node parent, std::string name, Picture picture = "icons/heart");
/// It sets off by itself whenever it is activated, and lights the star at which it arrives.
PickupStarAnimation& addStar(kit::Node parent, std::string name);

/// A hidden ring with an item for every kind of gift, whose slots are the numbers of `TypeOfPresent`. As made, it is
/// the HUD's: it shows its `types` when it is first activated. An item without a `finalPosGO` shrinks away.
UnlimitedPowerUpController& addRing(kit::Node parent, std::string name);

/// Makes a title pop up whenever it is shown, and shrink away on `trigger`.
Animator& addLeaving(kit::Node node, const char* trigger = "Travel");
/// A puff of sparkles, each about `size` across, that removes itself.
Template sparkleBurst(float size);

} // namespace pickups
