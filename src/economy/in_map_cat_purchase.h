#pragma once

#include "engine/component.h"

class AlbumController;
class Image;
class Text;

/// A window that sells one cat for a place of the map, and puts the cat there. The story map sells through the
/// album, and uses only the placing.
class InMapCatPurchase : public Component {
public:
    Ref<Image> catImage;
    Ref<Text> priceText, LevelUnlockNumber;
    Ref<Object> unlockElements, prizeElemnts, buttonsLayounts;
    Ref<AlbumController> albumWindow;

    /// A cat that is owned is placed at once, without the window.
    void SetUpWindow(int index, Object& catPivot);
    void BuyCatFromMap();
    void spawnCat();

private:
    Ref<Object> catSpawn;
    int internalIndex = 0;
};
