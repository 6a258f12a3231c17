#pragma once

/// The still pictures of each cat, by cat id. All are square.

#include "engine/draw/picture.h"

/// The whole cat in its own setting.
Picture catPhoto(int catId);
/// The same from close by, for the biography.
Picture catBioPhoto(int catId);
/// The head in a round frame, for markers and lists.
Picture catPortrait(int catId);

/// The id of the cat that the player has equipped; the first cat's if the save names none that exists.
int equippedCat();
