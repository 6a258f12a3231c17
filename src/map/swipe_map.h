#pragma once

#include "engine/signal.h"
#include "map/drum_map.h"

#include <functional>

class MapBackground;
class SceneryHalves;
class ShowButtonUI;

/// The story map: 560 levels on 35 buttons that are renumbered as the drum turns. It also swaps the scenery and the
/// sky, and shows where the gifts and the next hard level wait.
class SwipeMap_v4 : public DrumMap {
public:
    SwipeMap_v4();

    Ref<SceneryHalves> halves;
    Ref<MapBackground> background;
    Ref<ShowButtonUI> TutorialController;
    /// Takes a tap on a parcel: the id of its cat, and the place where it stands.
    std::function<void(int, Object&)> offerCat;
    Ref<Object> worldDivider;
    /// Shown while the player's level is far from the front.
    Ref<Object> returnButton;
    Ref<Object> dificultySign;
    /// The gifts at the end of a world part, in its middle, and at level 6.
    Ref<Object> GiftMarker, SecondGiftMarker, FirstGiftInMap;

    /// The drum stands still while a map gift is due; whoever gives the gift clears this.
    bool isItPresentTime = false;
    /// Level buttons ignore taps while a lesson is about to begin.
    bool isItTutorialTime = false;
    std::vector<int> DificultLevels;
    /// The player has scrolled into another world part, counted from 0.
    Signal<int> partEntered;

    /// With the story won, points to the extra levels instead, until they are won too.
    void openNextLevel() override;
    void movingY() override;
    void ClickDown() override;
    /// Fills `DificultLevels` from the star table.
    void readDificulty();
    /// Glides back to the player's level.
    void returnToPlayer();

private:
    void onStart() override;
    /// Only a level that is still to be won is called hard.
    bool isHard(int level) const override;

    void blockTapsForLesson();
    void showFrontLevel(bool opening);
    void placeDificultySign();
    void showGifts();

    float lastScrollPos = 0;
    int worldNumber = 0;
};
