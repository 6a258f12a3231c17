/*
 * Turns taps on the album's cells into actions. A cat's cell that is not available ignores the
 * tap, one that is not unlocked leads to an offer, and the rest equip or open the biography. Item
 * cells pass the tap on to the album. The crowns and colours come from the album too, so
 * AlbumObject must be set before a cell is used.
 */
#include "ui/album/album_cells.h"

#include "economy/get_coins.h"
#include "engine/canvas/image.h"
#include "engine/tween.h"
#include "ui/album/album_controller.h"
#include "ui/album/album_notifications.h"
#include "ui/album/cat_collection.h"

void AlbumCatItem::ChangeSelectedCat() {
    if (!Available) return;
    if (!Unlocked) return offer();

    isItRandomSpace ? catCollection::equipAtRandom() : catCollection::equip(index);
    // Goes through every cell, since the one that wore the crown until now must lose it.
    for (const Ref<AlbumCatItem>& cell : AlbumObject->CreatedCats) cell->showEquipped(cell == this);
    tween::punchScale(Crown->object(), Vec3(0.35f), 0.4f);
    AlbumObject->UINotifications->catEquipped();
}

void AlbumCatItem::CheckInfo() {
    if (!Unlocked || isItRandomSpace) return ChangeSelectedCat();
    NotificationObject->setActive(false);
    AlbumObject->OpenInfoWindow(index);
}

void AlbumCatItem::showEquipped(bool on) {
    Crown->picture = on ? AlbumObject->crownSprite : AlbumObject->crownBW;
    IndicadorOne->color = IndicadorTwo->color = on ? AlbumObject->SelectedColor : AlbumObject->NormalColor;
}

void AlbumCatItem::offer() const {
    // A balance equal to the price is enough.
    wallet::balance() < Price ? AlbumObject->OpenShopWindow() : AlbumObject->OpenSellWindow(index, Price);
}

void ItemObject::SelectItem() {
    AlbumObject->viewDescription(index);
}

void ItemObject::showHighlight(bool on) {
    IndicadorOne->color = IndicadorTwo->color = on ? AlbumObject->SelectedColor : AlbumObject->NormalColor;
    Background->color = on ? AlbumObject->SelectedBackgroundColor : AlbumObject->NormalColor;
}
