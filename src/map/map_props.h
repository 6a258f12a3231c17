#pragma once

/// What fills the story map as the player gets on.

#include "engine/component.h"

#include <vector>

class Renderer;

/// One section of the map, half a world part. It shows a prop for each level won there, the newest with a flourish, and
/// places two cats of the collection: the cat itself if it is owned, else a parcel that leads to the album.
class UnlockObjectsInTheMap : public Component {
public:
    static constexpr int NumberOfItemsPerQuad = 18;
    static constexpr int NumberOfCatsPerQuad = 2;

    /// The section's number along the map, from 0.
    int QuaIndex = 0;
    /// Inactive, in the order of their levels.
    std::vector<Ref<Object>> MapItems;
    std::vector<Ref<Object>> CatPivots;

    /// Puts an owned cat on a cat place, in any of its poses.
    static void placeCat(Object& pivot, int catId);

private:
    void onStart() override;
    void showProps();
    void createCats();
    Routine turnObjectOn(Ref<Object> prop);
};

/// Decorations that go, or give way to others, once a level is won.
class ChangingMapSprites : public Component {
public:
    enum class TypeOfItem { Unchanged, Hidden, Replaced };
    struct MapItem {
        Ref<Object> PreLost;
        Ref<Object> Lost;
        int UnlockLevel = 0;
        TypeOfItem type = TypeOfItem::Unchanged;
    };

    std::vector<MapItem> MainItems;

private:
    void onStart() override;
};

/// Hides the pictures that hold the cats' places until the cats have come.
class ChangingMapCatSprites : public Component {
public:
    std::vector<Ref<Renderer>> Cats;

private:
    void onStart() override;
};

/// The sign at the end of the map, which points to the extra map and to the endless level by turns.
class LastWorldSignal : public Component {
public:
    Ref<Object> DlcSign, EndlessSign;

private:
    void onStart() override;

    bool isDlcActive = false;
};
