/*
 * Fills the map when its scene starts, from the highest level won and the state of each cat. Props
 * and cats are settled once in `onStart` and not looked at again, apart from the delayed entrance
 * of the newest prop. The other components here swap decorations, hide placeholder pictures and
 * alternate two signs.
 */
#include "map/map_props.h"

#include "core/game_controll.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/animation/animator.h"
#include "engine/draw/renderer.h"
#include "engine/template.h"
#include "engine/tween.h"
#include "map/drum_rules.h"
#include "map/map_cat_gift_controller.h"
#include "platform/random.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/album/cat_collection.h"

namespace {

constexpr float entranceDelay = 2;
constexpr float signPeriod = 5;
constexpr const char* catPoses[] = {"ButtLicking", "Greeting", "Hunting",  "LickingHand",
                                    "Sitting",     "Sleeping", "Standing", "YarnBall"};

} // namespace

void UnlockObjectsInTheMap::onStart() {
    showProps();
    createCats();
}

void UnlockObjectsInTheMap::showProps() {
    const int highest = SqlQuery::getMaxLevel();
    // Only ever raised here, so the value of `highest + 1` left by an earlier flourish survives
    // until the player wins again.
    if (saved::pendingPropLevel.get() < highest) saved::pendingPropLevel.set(highest);

    for (int i = 0; i < std::ssize(MapItems); ++i) {
        const int threshold = drumRules::propThreshold(QuaIndex, i + 1, NumberOfItemsPerQuad);
        if (!MapItems[i] || highest < threshold) continue;
        if (saved::pendingPropLevel.get() == threshold) {
            // Keeps the flourish from repeating. With 7 levels won and a prop at 7, this stores 8;
            // on the next visit no reachable threshold equals 8, so the prop is simply there. Once
            // level 8 is won, 8 matches a prop at 8.
            saved::pendingPropLevel.set(highest + 1);
            if (GiftsManager::Instance) GiftsManager::Instance->SpawnParticule(MapItems[i]->child(0));
            run(turnObjectOn(MapItems[i]));
        } else {
            MapItems[i]->setActive(true);
        }
    }
}

Routine UnlockObjectsInTheMap::turnObjectOn(Ref<Object> prop) {
    co_await seconds(entranceDelay);
    prop->setActive(true);
    tween::scale(*prop, 0.f, 0.5f).from().ease(Ease::OutBack);
}

void UnlockObjectsInTheMap::createCats() {
    for (int place = 0; place < std::ssize(CatPivots); ++place) {
        // Section 3 asks for cats 6 and 7 in the collection's order. The remainder starts the
        // collection again when the sections outnumber the cats.
        const int order = (QuaIndex * NumberOfCatsPerQuad + place) % GameControll::numberOfCats;
        Object& pivot = *CatPivots[place];
        for (const GameControll::Cat& cat : GameControll::instance->Cats) {
            if (cat.OrderIndex != order) continue;
            if (cat.Status == GameControll::Cat::owned) {
                placeCat(pivot, cat.UIIndex);
                continue;
            }
            // A cat that is neither owned nor still on offer leaves its place empty.
            if (catCollection::offerEnded(cat)) continue;
            auto& gift = instantiate(templates::load("MapGiftCat/CatBuyMap"), &pivot).get<MapCatGiftController>();
            gift.index = cat.UIIndex;
            // The parcel remembers its place, so that the cat can be put there once bought.
            gift.pivotSpawn = pivot;
        }
    }
}

void UnlockObjectsInTheMap::placeCat(Object& pivot, int catId) {
    Object& cat = instantiate(templates::load("MitzlSpines/SpineMap_" + std::to_string(catId)), &pivot);
    cat.get<Animator>().set(0, platform::decorRandom().pick(catPoses), true);
}

void ChangingMapSprites::onStart() {
    const int highest = SqlQuery::getMaxLevel();
    for (const MapItem& item : MainItems) {
        // Both `Hidden` and `Replaced` lose the old object, but only `Replaced` touches `Lost`,
        // which a `Hidden` item can therefore leave unset.
        if (highest < item.UnlockLevel || item.type == TypeOfItem::Unchanged) continue;
        item.PreLost->setActive(false);
        if (item.type == TypeOfItem::Replaced) item.Lost->setActive(true);
    }
}

void ChangingMapCatSprites::onStart() {
    // Switches off the renderer alone; the object stays active.
    for (const Ref<Renderer>& cat : Cats) cat->visible = false;
}

void LastWorldSignal::onStart() {
    every(signPeriod, [this] {
        // Flipped before use, so the first swap shows `DlcSign`, and each swap leaves exactly one
        // sign up.
        isDlcActive = !isDlcActive;
        DlcSign->setActive(isDlcActive);
        EndlessSign->setActive(!isDlcActive);
    });
}
