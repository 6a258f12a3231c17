// The album's list of cats, and their adoption.

#include "data/cat_pictures.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "engine/canvas/image.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/album/album_cells.h"
#include "ui/album/album_controller.h"
#include "ui/album/album_notifications.h"
#include "ui/album/cat_collection.h"
#include "ui/album/cat_info_window.h"
#include "ui/album/cat_pickup_controller.h"
#include "ui/window_animation.h"

#include <algorithm>

using catCollection::Cat;

namespace {

constexpr int tutorialCat = 4;
constexpr float pageTurnDelay = 1.5f;
constexpr Color lockedPhoto = Color::hex(0x6f6590);

} // namespace

// Destroys every cell and makes new ones, so a reference to a cell taken before this call must not
// be used after it.
void AlbumController::SetUpCats(bool isItNewCat) {
    // Emptying CreatedCats first matters, since addCell takes its size as the next free pivot.
    for (const Ref<AlbumCatItem>& cell : std::exchange(CreatedCats, {})) {
        cell->object().setActive(false);
        cell->object().destroy();
    }

    const int highest = SqlQuery::getMaxLevel();
    // Runs before the check of the equipped cat, so a free cat that this level has just reached
    // counts as owned there.
    const std::vector<Cat*> listed = catCollection::promoteAndList(highest);
    const Cat* equipped = catCollection::find(saved::selectedCat.get());
    // A cat within reach that is not owned cannot stay equipped: the choice falls back to id 0,
    // and the list is built as if nothing had been bought.
    if (equipped && equipped->UnlockLevel <= highest && equipped->Status != Cat::owned) {
        saved::selectedCat.set(0);
        isItNewCat = false;
    }

    createRandom(isItNewCat);
    for (const Cat* cat : listed) {
        // The size before the cell is added is the index it will get; the random cell has taken 0.
        if (cat->UIIndex == tutorialCat) tutorialCatPos = static_cast<int>(CreatedCats.size());
        // An owned exclusive cat stays when its offer ends. One that is not owned gets no cell,
        // yet still counts in the total below.
        if (cat->Status == Cat::owned || !catCollection::offerEnded(*cat))
            createCatForAlbum(*cat, cat->UnlockLevel <= highest, isItNewCat);
    }
    // Looks at the first pivot of each page: 13 cells keep the pages that start at 0, 6 and 12,
    // and hide one that starts at 18.
    for (std::size_t first = 0; first < Pivots.size(); first += catsPerPage)
        Pivots[first]->parent()->setActive(first < CreatedCats.size());

    const auto catsCount = std::ranges::count(listed, Cat::owned, &Cat::Status);
    TotalCatsText->text = std::to_string(catsCount) + "/" + std::to_string(listed.size());
    UINotifications->catEquipped();
}

// Needs a free pivot. AlbumObject is set here because showEquipped reads the crowns and colours
// from it.
AlbumCatItem& AlbumController::addCell(int id, std::string name) {
    auto& cell = instantiate(CatObject, Pivots[CreatedCats.size()].get()).get<AlbumCatItem>();
    cell.object().name = "Cat" + std::to_string(id);
    cell.AlbumObject = this;
    cell.index = id;
    cell.Name->text = std::move(name);
    CreatedCats.emplace_back(cell);
    return cell;
}

void AlbumController::createRandom(bool isItNewCat) {
    AlbumCatItem& cell = addCell(AlbumCatItem::randomIndex, texts::game("randomText"));
    cell.RandomElement->setActive(true);
    // Both flags are on so that a tap equips and never leads to an offer.
    cell.Available = cell.Unlocked = cell.isItRandomSpace = true;
    cell.showEquipped(catCollection::isRandom() && !isItNewCat);
}

void AlbumController::createCatForAlbum(const Cat& cat, bool reached, bool isItNewCat) {
    AlbumCatItem& cell = addCell(cat.UIIndex, catCollection::nameOf(cat.UIIndex));
    cell.PhotoContainder->picture = catPhoto(cat.UIIndex);
    // The last test is the exact opposite of createRandom's, so the random cell and a cat are
    // never crowned together.
    cell.showEquipped(reached && cat.UIIndex == saved::selectedCat.get() && (isItNewCat || !catCollection::isRandom()));
    cell.Available = reached;
    cell.Unlocked = reached && cat.Status == Cat::owned;

    if (!reached) {
        cell.PhotoContainder->color = lockedPhoto;
        cell.InfoButton->setActive(false);
        cell.LevelUnockElements->setActive(true);
        cell.LevelUnlockText->text = texts::game("status");
        cell.LevelUnlockNumber->text = std::to_string(cat.UnlockLevel);
    } else if (cell.Unlocked) {
        cell.NotificationObject->setActive(cat.notificationStatus != 0);
    } else {
        cell.Price = cat.Price;
        cell.PrizeElement->setActive(true);
        cell.PrizeText->text = std::to_string(cat.Price);
        if (!cat.isSpecial) return;
        cell.ExclusiveElements->setActive(true);
        cell.ExclusiveText->text = texts::game("ExclusiveBanner");
        cell.TimerText->text = catCollection::timeLeftText(cat.offerLimit - platform::clock().now());
    }
}

void AlbumController::OpenSellWindow(int id, int price) {
    catToBuy = id;
    catPrize = price;
    buyCatWindow->ShowWindow();
}

void AlbumController::OpenShopWindow() const {
    if (openStore) openStore();
}

void AlbumController::OpenInfoWindow(int id) const {
    // Cleared before the save and the check below, so that this cat no longer lights the mark.
    if (Cat* cat = catCollection::find(id)) cat->notificationStatus = 0;
    GameControll::instance->SaveCatNotificationStatus();
    UINotifications->checkNotifications();
    InfoWindow->object().get<WindowAnimation>().ShowWindow();
    InfoWindow->SetUpWindow(id);
}

void AlbumController::BuyCat() {
    const bool taught = std::exchange(isItTutporial, false);
    // The lesson's price is capped at the balance, so adopt cannot refuse it for lack of coins: a
    // price of 300 with 120 in hand costs 120.
    if (catCollection::adopt(catToBuy, taught ? std::min(catPrize, wallet::balance()) : catPrize)) {
        GameControll::instance->GA_buyCat(false, catToBuy);
        if (taught) {
            CatPickUp->DeactivateBetterRewards();
            CatPickUp->DeactivateClaimButton();
        }
        presentNewCat(catToBuy);
    }
    if (buyCatWindow->isUp()) buyCatWindow->HideWindow();
}

void AlbumController::presentNewCat(int id) {
    UINotifications->checkNotifications();
    CatPickUp->object().setActive(true);
    CatPickUp->ClaimCat(id, catCollection::nameOf(id));
    // Lets setUpCatInfoFromPickUp open this cat's biography later.
    InfoWindow->catBioCheckIndex = id;
    SetUpCats(true);
}

Object* AlbumController::tutorialCell() const {
    const AlbumCatItem& cell = *CreatedCats[tutorialCatPos];
    if (!cell.Available || cell.Unlocked) return nullptr;
    albumScroll->goToPage(tutorialCatPos / catsPerPage, false);
    return &cell.object();
}

void AlbumController::buyCatFromMap(int index, Object& pointToPutCat) {
    OpenAlbum(true);
    catSpawn = pointToPutCat;
    internalIndex = index;
    // Place 13 is on page 2, counted from 0. If no cell has this id, no page is turned.
    for (int place = 0; place < std::ssize(CreatedCats); ++place)
        if (CreatedCats[place]->index == index) run(moveAlbum(place / catsPerPage));
}

Routine AlbumController::moveAlbum(int page) {
    co_await seconds(pageTurnDelay);
    albumScroll->goToPage(page);
}

void AlbumController::spawnCat() {
    // The place is given up as the cat is put there, so a second call does nothing. A cat not yet
    // owned leaves it waiting.
    if (catSpawn && catCollection::owns(internalIndex))
        catCollection::placeOnMap(*std::exchange(catSpawn, nullptr), internalIndex);
}
