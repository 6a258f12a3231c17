#pragma once

/// The cells of the album's pages.

#include "engine/component.h"

#include <string>

class AlbumController;
class Image;
class Text;

/// A cat's cell, or the one that leaves the choice to chance. The album fills it.
class AlbumCatItem : public Component {
public:
    static constexpr int randomIndex = 9999;

    Ref<AlbumController> AlbumObject;
    Ref<Text> Name, PrizeText, ExclusiveText, TimerText, LevelUnlockText, LevelUnlockNumber;
    Ref<Image> PhotoContainder, IndicadorOne, IndicadorTwo, Crown;
    Ref<Object> PrizeElement, ExclusiveElements, LevelUnockElements, NotificationObject, RandomElement, InfoButton;

    /// The cat's id.
    int index = 0;
    int Price = 0;
    /// A tap does something.
    bool Available = false;
    /// The cat is owned.
    bool Unlocked = false;
    bool isItRandomSpace = false;

    /// Equips an owned cat, and offers one that is not.
    void ChangeSelectedCat();
    /// The same, but an owned cat shows its biography.
    void CheckInfo();
    void showEquipped(bool on);

private:
    void offer() const;
};

/// A collectible's cell.
class ItemObject : public Component {
public:
    Ref<AlbumController> AlbumObject;
    Ref<Object> ActiveElements, InactiveElements;
    Ref<Image> ItemImage, IndicadorOne, IndicadorTwo, Background;
    std::string DescriptionText;
    /// Within its world.
    int index = 0;
    bool Unlocked = false;

    void SelectItem();
    void showHighlight(bool on);
};
