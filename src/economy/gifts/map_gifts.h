#pragma once

#include "economy/gifts/gift.h"
#include "engine/component.h"
#include "map/drum_rules.h"

class AlbumController;
class GiftBoxController;
class SwipeMap_v4;

/// Hands out the gifts that lie on a map: coins at level 6, a present in the middle of every 35 levels, a cat at their
/// end, and one gift at the end of the extra map. A box opens, and the reward pop-up follows. A gift is due only while
/// its level is the highest won, and is granted as the pop-up opens.
class MapGifts : public Component {
public:
    enum class Due { Nothing, First, Middle, End };

    static constexpr int LevelGift = drumRules::firstGiftLevel;
    static constexpr int dlcMaxLevel = drumRules::extraLevels;

    /// Each carries a `GiftBoxController`. The extra map has only the last.
    Ref<Object> FirstGiftInMap, SecondGiftInMap, GiftInMap;
    Ref<AlbumController> Album;
    Ref<SwipeMap_v4> mapController;
    /// From the opening of the box to the pop-up.
    float timeToWait = 1.3f;

    /// The gift that lies at a level of the story map, taken or not.
    static Due giftAt(int level);
    /// The gift that waits for a player whose highest level this is.
    static Due dueAt(int level);

    /// Puts the gift that is due on the story map, if any, in line for the screen.
    void ShowPresentWindow(float delay = 0);

private:
    void onStart() override;

    Routine OpenGiftInMap(Due due, float delay = 0);
    void OpenWindow(Due due, int level);
    Gifts GiveAPresent();
    void GiveACat(int level);
    void putBoxAway(Due due);
    GiftBoxController* boxOf(Due due) const;
};
