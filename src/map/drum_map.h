#pragma once

#include "engine/component.h"
#include "engine/draw/picture.h"
#include "storage/map_kind.h"

#include <map>
#include <string>
#include <vector>

class LevelButton;
class MoveOnPath;
class ScrollView;
class Text;

/// What the three maps share: a drum that a scroll area turns, level buttons round it that are picked by ray, the
/// marker on the next level, and the way from a tap to the level window.
class DrumMap : public Component {
public:
    /// Ten taps on objects of this name lead to the hidden scene.
    static constexpr const char* eggName = "eGGameObject";

    /// The drum; its x angle is the drum angle.
    Ref<Object> world;
    /// Child i is the `LevelButton` in slot i.
    Ref<Object> botones;
    Ref<ScrollView> scrollVert;
    Ref<MoveOnPath> portrait;
    /// The looks of a locked, the next and a finished level.
    Picture bloqueado, siguiente, desbloqueado;

    /// The level window, its title and its play button.
    Ref<Object> lvlReqWin;
    Ref<Text> tittleLevelReq;
    Ref<Object> btnLvlReq;

    const MapKind kind;
    const int maxLevel;
    /// The level at the front of the drum, and the highest one finished.
    int currentLevel = 1;
    int levelMaxPlayed = 0;
    /// A level was won for the first time since this map last opened.
    bool justWon = false;

    /// Opens the window of a level, unless it is locked.
    void loadLevel(const std::string& childNumber);
    /// The same without sound, hard-level sign or leaderboard, for buttons outside the drum.
    void loadLevelFromOut(const std::string& childNumber);

    /// The first level not yet won, or else the last one.
    virtual void openNextLevel();

    /// The scroll area has moved.
    virtual void movingY() = 0;
    /// The pointer was pressed, and released.
    void ClickDown2();
    virtual void ClickDown();
    /// The drum turns by itself, until the player takes hold of it, sends it elsewhere or opens a level.
    void clickRot();

protected:
    DrumMap(MapKind map, int lastLevel) : kind(map), maxLevel(lastLevel) {}

    /// Makes this the current map, reads the progress, and chooses the level on which the map opens.
    void readProgress();
    void turnTo(float degrees);
    /// Moves the scroll area without turning the drum.
    void setScroll(float value);
    /// Whether this change of the scroll area is the player's; if so, the release that ends it is no tap.
    bool takeScroll();
    LevelButton& button(int slot) const;
    /// Numbers the buttons for the level at the front.
    void fillNumbers();
    /// Gives every button its look and stars, and places the marker.
    void changeIconStatus(bool opening);
    /// What the release of the pointer hit; null after a drag.
    Object* tapped();
    void tapButtonOrEgg(Object& hit, bool buttonsBlocked = false);
    /// Shows or hides the gift box that stands at a place on the drum.
    static void showGift(Object& place, bool shown);

private:
    void onUpdate() override;

    virtual bool isHard(int /*level*/) const { return false; }
    int starsOf(int level);
    bool openWindow(const std::string& childNumber);
    void fillWindow(int level, bool withBoosters);

    /// By level; each is read when its button first shows.
    std::map<int, int> stars;
    bool rotationWorld = false;
    bool clickLock = false;
    bool settingScroll = false;
    int contEgg = 0;
};
