/*
 * Keeps three things in step: each cat's status in the roster, the list of owned ids that the
 * random choice draws from, and the equipped cat in the save. An id joins the list where its cat
 * turns to owned, in promoteAndList or adopt, and both pass over cats that are owned already, so
 * neither adds an id twice.
 */
#include "ui/album/cat_collection.h"

#include "data/texts.h"
#include "data/wording.h"
#include "economy/get_coins.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/object.h"
#include "map/map_props.h"
#include "platform/clock.h"
#include "platform/random.h"
#include "storage/save_format.h"

#include <algorithm>

namespace catCollection {

Cat* find(int id) {
    std::vector<Cat>& cats = GameControll::instance->Cats;
    const auto found = std::ranges::find(cats, id, &Cat::UIIndex);
    return found == cats.end() ? nullptr : &*found;
}

bool owns(int id) {
    const Cat* cat = find(id);
    return cat && cat->Status == Cat::owned;
}

std::string nameOf(int id) {
    return texts::cat(std::to_string(id) + "_CatName");
}

// The pointers lead into the roster and hold only while it keeps its size.
std::vector<Cat*> promoteAndList(int highestLevel) {
    std::vector<Cat*> listed;
    for (Cat& cat : GameControll::instance->Cats) {
        if (cat.UnlockLevel <= highestLevel && cat.Status != Cat::owned) {
            cat.Status = cat.isItFree ? Cat::owned : Cat::buyable;
            if (cat.isItFree) GameControll::instance->avaibleCats.push_back(cat.UIIndex);
        }
        if (cat.Status >= Cat::locked && cat.Status <= Cat::owned) listed.push_back(&cat);
    }
    // The status is negated so that the highest, owned, comes first; OrderIndex decides among
    // equals.
    std::ranges::sort(listed, {}, [](const Cat* cat) { return std::pair(-cat->Status, cat->OrderIndex); });
    GameControll::instance->SaveCatStatus();
    return listed;
}

bool offerEnded(const Cat& cat) {
    return cat.isSpecial && cat.offerLimit <= platform::clock().now();
}

std::string timeLeftText(TimeSpan left) {
    if (left.days() >= 1) return wording::counted(left.days(), "days");
    // Less than an hour left still reads as 1 hour.
    return wording::counted(std::max<int>(left.hours(), 1), "Time_Hours");
}

bool adopt(int id, int price) {
    Cat* cat = find(id);
    if (!cat || cat->Status == Cat::owned || wallet::balance() < price) return false;

    GameControll& game = *GameControll::instance;
    wallet::change(-price);
    cat->Status = Cat::owned;
    cat->notificationStatus = 1;
    game.avaibleCats.push_back(id);
    game.SaveCatStatus();
    game.SaveCatNotificationStatus();
    // randomCat is left alone, so a random choice goes on and may replace this cat when the map
    // next opens.
    saved::selectedCat.set(id);
    return true;
}

void equip(int id) {
    saved::selectedCat.set(id);
    saved::randomCat.set(0);
}

void equipAtRandom() {
    const std::vector<int>& owned = GameControll::instance->avaibleCats;
    // With no cat owned there is nothing to pick from, and 0 is stored.
    saved::selectedCat.set(owned.empty() ? 0 : platform::random().pick(owned));
    saved::randomCat.set(1);
}

bool isRandom() {
    // A save without this value counts as random.
    return saved::randomCat.get(1) == 1;
}

void placeOnMap(Object& place, int id) {
    place.destroyChildren();
    GiftsManager::Instance->SpawnParticule(place);
    UnlockObjectsInTheMap::placeCat(place, id);
}

} // namespace catCollection
