/*
 * Sells one cat and puts it on the map. The window is filled for one cat and one place, the
 * purchase then works on that remembered pair, and an owned cat and a newly bought one end in the
 * same placing.
 */
#include "economy/in_map_cat_purchase.h"

#include "data/cat_pictures.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "storage/sql_query.h"
#include "ui/album/album_controller.h"
#include "ui/album/cat_collection.h"
#include "ui/window_animation.h"

void InMapCatPurchase::SetUpWindow(int index, Object& catPivot) {
    // Both are kept before any check, because buying and placing read them later.
    internalIndex = index;
    catSpawn = catPivot;
    const catCollection::Cat* cat = catCollection::find(index);
    if (!cat) return;
    if (catCollection::owns(index)) return spawnCat();

    object().get<WindowAnimation>().ShowWindow();
    catImage->picture = catPhoto(index);
    priceText->text = std::to_string(cat->Price);
    LevelUnlockNumber->text = std::to_string(cat->UnlockLevel);
    // Reaching the level is enough: with an UnlockLevel of 13, a highest level of 13 may buy and
    // 12 may not.
    const bool locked = SqlQuery::getMaxLevel() < cat->UnlockLevel;
    unlockElements->setActive(locked);
    prizeElemnts->setActive(!locked);
    buttonsLayounts->setActive(!locked);
}

void InMapCatPurchase::BuyCatFromMap() {
    object().get<WindowAnimation>().HideWindow();
    const catCollection::Cat* cat = catCollection::find(internalIndex);
    if (!cat || catCollection::owns(internalIndex)) return;
    // A refused adoption leads to the shop, and the cat is neither presented nor placed.
    if (!catCollection::adopt(internalIndex, cat->Price)) return albumWindow->OpenShopWindow();
    albumWindow->presentNewCat(internalIndex);
    spawnCat();
}

void InMapCatPurchase::spawnCat() {
    if (catSpawn) catCollection::placeOnMap(*catSpawn, internalIndex);
}
