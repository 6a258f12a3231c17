#pragma once

/// The list of worlds, from which the player jumps along the story map.

#include "engine/component.h"
#include "engine/draw/picture.h"
#include "engine/template.h"

#include <vector>

class Control;
class Image;
class Loading;
class Text;

/// Makes the jump: it notes the target and has the map built afresh.
class WorldChooser : public Component {
public:
    Ref<Loading> loadingwin;

    /// To the first level of a world, counted from 0.
    void btnWorld(int levelIndex);
    void btnWorldLastLvl();

private:
    void jumpTo(int level);
};

/// The banner of one world.
class CheckLevelMap : public Component {
public:
    /// Marks the world of the player's next level.
    Ref<Object> imageSail;
    Ref<Image> bannerImage;
    Ref<Text> nameText, amountText, levelsPerMapText, levelsText;
    Ref<Control> mapButton;
    int levelIni = 0;
    int levelFin = 0;

    void Init(const Picture& sprite);
    void SetButtonEvent(int index, WorldChooser& chooser);
};

/// Fills the list, the last world at the top, and scrolls to the player's own whenever the list shows.
class SetStarsWorld : public Component {
public:
    Template uIMapPrefab;
    /// The list's content, which carries the `WorldChooser`.
    Ref<Object> uIMapParent;
    /// One for each world.
    std::vector<Picture> bannerSprites;

private:
    void onStart() override;
    void onEnable() override;
    void revealPlayersWorld();
};

/// The name of a world, counted from 0, in the player's language.
std::string worldName(int world);
