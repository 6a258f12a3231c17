/*
 * Joins the album, its windows and their helpers to the story map. The windows come from builders
 * that run in a fixed order: the album first, then the post cards, then the windows that take
 * both. After that they are tied together by references, callbacks and signals, so a change of cat
 * or a closing album reaches the map without the parts knowing each other. Several parts are found
 * by name, and these names must match the ones the builders use.
 */
#include "scenes/album/album_scene.h"

#include "data/cat_pictures.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/map_gifts.h"
#include "economy/in_map_cat_purchase.h"
#include "economy/reward_reader.h"
#include "economy/store/store_front.h"
#include "economy/store/store_window.h"
#include "engine/animation/animator.h"
#include "engine/scene.h"
#include "map/map_cat_gift_controller.h"
#include "map/move_on_path.h"
#include "map/swipe_map.h"
#include "scenes/map/map_menus.h"
#include "ui/achievements.h"
#include "ui/album/album_controller.h"
#include "ui/album/album_notifications.h"
#include "ui/album/cat_collection.h"
#include "ui/post_cards_controller.h"
#include "ui/show_button_ui.h"

using kit::Node;

namespace albumScene {
namespace {

constexpr int amendsSeconds = 8 * 3600;

// Gives the lesson its way into the album as callbacks. They hold the album by reference, so it
// must live as long as the lesson can call them.
void joinLesson(MapScene& map, AlbumController& album) {
    ShowButtonUI::Album& lesson = mapMenus::lessons(map).catObjet;
    lesson.coins = map.hud["CoinPill"];
    lesson.open = [&album] { album.OpenAlbum(true); };
    lesson.cell = [&album] { return album.tutorialCell(); };
    // BuyCat takes no arguments, so the cat, its price and the lesson's flag must be in the
    // album's fields before the call.
    lesson.buy = [&album](int cat, int price) {
        album.catToBuy = cat;
        album.catPrize = price;
        album.isItTutporial = true;
        album.BuyCat();
    };
}

/// Cats that were adopted in the album step out of their parcels as it closes.
void unwrapAdoptedCats(AlbumController& album, InMapCatPurchase& placer) {
    // The album's own cat is dealt with first, then the parcels on the map. A parcel already
    // marked for removal is passed over, and so is one whose cat is not owned.
    album.spawnCat();
    for (const MapCatGiftController* parcel : scenes::findComponents<MapCatGiftController>(scenes::Among::All))
        if (!parcel->object().isDoomed() && catCollection::owns(parcel->index))
            placer.SetUpWindow(parcel->index, *parcel->pivotSpawn);
}

void addAmends(MapScene& map) {
    const kit::Window window = map.hud.window("AmendsWindow", "yourReward");
    auto& amends = map.scene.add("RewardClaim").add<RewardClaim>();
    amends.windowRew = slowPopUp(window.onClose(amends, &RewardClaim::close));
    window.showcase("Gift", "icons/heart_infinite", 240);
    window.label("Message", "amendsMessage");
    // The free time is granted before the pop-up is closed.
    window.button("Claim", "claim").sound("ui/claim").onClick(amends, [&amends] {
        StoreFront::unilimitedFreeHours(amendsSeconds);
        amends.close();
    });
}

} // namespace

// Needs a child of the window named "Shade".
SlowPopUp slowPopUp(kit::Window window) {
    return {window, window["Shade"]};
}

// Returns the badge, not the button, and leaves it hidden until some controller shows it.
Node addMark(Node button) {
    return button.badge("Mark", kit::plain("!")).pulsing().hidden();
}

void add(MapScene& map) {
    // First, since it may equip another cat as it starts.
    auto& marks = map.scene.add("AlbumNotifications").add<AlbumNotificationsController>();
    AlbumController& album = addAlbumWindow(map.hud);
    album.UINotifications = marks;
    // The store is looked up at the moment of the call, so it need not exist yet; without one,
    // nothing opens.
    album.openStore = [] {
        if (auto* store = scenes::findComponent<ShowNewStore>(scenes::Among::All)) store->ShowWindow();
    };

    const auto open = [&album] { album.OpenAlbum(true); };
    marks.NotificationObject = addMark(mapMenus::tab(map, mapMenus::Tab::Album).onClick(album, open));
    marks.AchievementsNotification = addAchievements(map);
    marks.OptionsNotification = addMark(map.hud["MenuTab"]);
    // A paid achievement may leave nothing to announce, so the marks are worked out again.
    map.hud["AchievementsWindow"].get<AchivementComponent>().rewarded.connect(marks,
                                                                              [&marks] { marks.checkNotifications(); });

    // Both are made by addAlbumWindow on its progress page, the walker under the name used here.
    auto& portrait = Node(album.object()).get<PortraitImageController>();
    auto& walker = Node(album.object())["Walker"].get<Animator>();
    // One signal brings three pictures of the equipped cat up to date. The skin's name is the
    // cat's number as text, so cat 3 wears "3".
    marks.catEquipped.connect(portrait, [&portrait, &walker, &marker = map.marker] {
        walker.setSkin(std::to_string(equippedCat()));
        portrait.ChangeCatImage();
        marker.wearEquippedCat();
    });

    PostCardsController& photos = addPostCards(map);
    addAdoptionWindows(map.hud, album);
    addBiography(map.hud, album, photos);
    addNewCatShow(map.hud, album, photos);
    // Exists once addAdoptionWindows has run.
    auto& placer = map.hud["MapCatWindow"].get<InMapCatPurchase>();
    // The captured names are references to components in the scene, not to locals, so the handler
    // still works after this function has returned.
    album.object().get<WindowAnimation>().closing.connect(placer, [&] { unwrapAdoptedCats(album, placer); });

    // CatPickUp is set by addNewCatShow, so this must stay below it.
    map.scene.get("GiftsManager").get<GiftsManager>().catPickup = album.CatPickUp;
    for (Object* root : map.scene.roots())
        if (auto* giver = root->find<MapGifts>()) giver->Album = album;
    map.story->offerCat = [&album](int cat, Object& place) { album.buyCatFromMap(cat, place); };
    joinLesson(map, album);
    addAmends(map);
}

// The card is a square for the picture at the left and the text beside it. At 700 by 200 the text
// is 440 wide, and the square's centre lies 250 left of the middle, moved 12 inwards.
Node addItemCard(Node parent, Vec2 size) {
    const Node card = parent.box("ItemCard", size.x, size.y).hidden();
    auto& reader = card.add<RewardReader>();
    card.sheet("Plate").framed("ui/well");
    reader.rewardText =
        card.label("ItemDescription", {}, 46).size(size.x - size.y - 60, size.y - 30).dock(anchor::right, {26, 0});
    reader.rewardImageTarget = card.box("Place").at(anchor::center, {(size.y - size.x) / 2 + 12, 0});
    // The item starts in the middle of the card, while "Place" marks the spot at the left; the
    // reader gets both.
    const Node pivot = card.box("Item").at(anchor::center);
    // Many items are pale, and would be lost on the cream.
    pivot.icon("Disc", "ui/circle", size.y - 26).tint(kit::colors::teal);
    pivot.icon("Rays", "ui/rays", size.y + 30).tint(kit::colors::gold).spinning();
    reader.rewardImage = pivot.icon("Picture", "icons/gift", size.y * 0.64f);
    reader.rewardPivot = pivot;
    return card;
}

} // namespace albumScene
