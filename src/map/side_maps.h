#pragma once

/// The two short maps beside the story.

#include "engine/audio.h"
#include "map/drum_map.h"

class SceneryHalves;
class Slider;

/// The special event's map: five levels on a part of the drum.
class SwipeMap_v4_SpecialEvent : public DrumMap {
public:
    static constexpr float degreesPerLevel = 28.8f;

    SwipeMap_v4_SpecialEvent();
    void movingY() override;

private:
    void onStart() override;
};

/// The extra map: 25 levels on one turn of the drum, and a gift at its end.
class SwipeMap_SpecialLeveles : public DrumMap {
public:
    SwipeMap_SpecialLeveles();

    Ref<SceneryHalves> halves;
    Ref<Object> GiftMarker;

    void movingY() override;

private:
    void onStart() override;
    void showFrontLevel(bool opening);
};

/// The event's bar of stars, which offers a gift box at ten stars and another at all fifteen.
class PrograssSE : public Component {
public:
    static constexpr int starsForFirstGift = 10;
    static constexpr int allStars = 15;

    Ref<Slider> imgBar;
    /// Keeps the pointer from the map while a box is offered.
    Ref<Object> blockPanel;
    /// The two boxes, inactive until they are offered.
    Ref<Object> anim1, anim2;
    Sound boxAppear = "ui/fanfare";

    /// The box that the stars have earned and that has not been claimed: 1, 2, or 0 for none.
    static int boxDue();

private:
    void onStart() override;
    Routine offer(Ref<Object> box);
};
