#pragma once

/// The rules of the cat collection: the album's order, adopting and equipping. They work on the controller's roster.

#include "core/game_controll.h"

namespace catCollection {

using Cat = GameControll::Cat;

/// Null for an id that no cat has.
Cat* find(int id);
bool owns(int id);
std::string nameOf(int id);

/// Frees the cats that this level has reached, and lists the owned, the buyable and the locked, each in album order.
std::vector<Cat*> promoteAndList(int highestLevel);
/// An exclusive cat can no longer be adopted.
bool offerEnded(const Cat& cat);
/// How long an exclusive cat is still on offer.
std::string timeLeftText(TimeSpan left);

/// Pays for a cat, marks it as new and equips it. False, with nothing changed, if it is owned already, does not exist
/// or costs too much.
bool adopt(int id, int price);

/// The player's own choice, which ends the random one.
void equip(int id);
/// One of the owned cats now, and another whenever the map opens.
void equipAtRandom();
bool isRandom();

/// Replaces what stands on a place of the map by this cat.
void placeOnMap(Object& place, int id);

} // namespace catCollection
