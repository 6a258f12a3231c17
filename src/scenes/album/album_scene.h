#pragma once

/// The story map's keepsakes: the album with all its windows, the achievements and the post cards. Also the special
/// event's notices, and the level's item card.

#include "scenes/kit/window.h"

class AlbumController;
class PostCardsController;
struct MapScene;
struct SlowPopUp;

namespace albumScene {

/// After the gift system.
void add(MapScene& map);
/// The badge and the notices on the story map; the countdown and the gifts' contents on the event's.
void addSpecialEvent(MapScene& map);
/// Hidden; it plays when it is first activated.
kit::Node addItemCard(kit::Node parent, Vec2 size);

// The pieces of `add`.

AlbumController& addAlbumWindow(kit::Node screen);
PostCardsController& addPostCards(MapScene& map);
void addAdoptionWindows(kit::Node screen, AlbumController& album);
void addBiography(kit::Node screen, AlbumController& album, PostCardsController& photos);
void addNewCatShow(kit::Node screen, AlbumController& album, PostCardsController& photos);
/// Answers the mark on its button.
kit::Node addAchievements(MapScene& map);

SlowPopUp slowPopUp(kit::Window window);
/// A hidden red "!" on a corner.
kit::Node addMark(kit::Node button);

} // namespace albumScene
