// The windows about one cat: adopting it, its arrival, and its biography.

#include "data/cat_pictures.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/in_map_cat_purchase.h"
#include "engine/animation/animator.h"
#include "scenes/album/album_scene.h"
#include "scenes/economy/pickups.h"
#include "ui/album/album_controller.h"
#include "ui/album/cat_collection.h"
#include "ui/album/cat_info_window.h"
#include "ui/album/cat_pickup_controller.h"
#include "ui/fader.h"
#include "ui/foreground.h"
#include "ui/post_cards_controller.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace albumScene {
namespace {

constexpr int factCount = 3;
constexpr int jokeCount = 6;
constexpr float noteWidth = 820;

/// A photo ("Photo") on a mount, taped to the page.
Node addSnapshot(Node parent, float side) {
    const Node mount = parent.icon("Snapshot", "album/photo_mount", side).turned(-3);
    // Picture 0 fills the frame until another is set. Callers fetch this node by the name "Photo",
    // so the name must stay; at a side of 500 it is 445 wide, which leaves a rim of the mount.
    mount.icon("Photo", catPhoto(0), side * 0.89f);
    mount.image("Tape", "album/tape", side * 0.42f, side * 0.15f).at(anchor::top, {0, -8}).tint(kit::colors::gold);
    return mount;
}

// Adds a text and a scribble for each joke in the same round, so JokeTexts and CensorBars match
// index by index.
void addJokes(Node parent, CatInfoWindow& info) {
    const Node note = parent.image("Secrets", "album/note", noteWidth, 440);
    note.heading("Invitation", "Miz_CatInfo_Note_2", 36).size(noteWidth - 80, 54).at(anchor::top, {0, -52});
    for (int line = 0; line < jokeCount; ++line) {
        // Lines are 55 apart and 52 high: the first is at -110 and the sixth at -385, within the
        // note's 440.
        const Vec2 place(0, -110 - 55 * static_cast<float>(line));
        info.JokeTexts.push_back(note.label("Joke" + std::to_string(line), {}, 32)
                                     .size(noteWidth - 90, 52)
                                     .align(anchor::left)
                                     .at(anchor::top, place));
        // Uneven lengths make the scribbles look drawn by hand: 560, 710, 660, 610, 560, 710.
        const float length = 560 + 50 * static_cast<float>(line * 3 % 4);
        // Half the length less 365 puts the left end of a scribble at -365 whatever its length,
        // which is where the texts, 730 wide, begin.
        info.CensorBars.push_back(
            note.image("Censor", "album/scribble", length, 40).at(anchor::top, place + Vec2(length / 2 - 365, 0)));
        // One picture serves all these lengths, so it has to stretch.
        info.CensorBars.back()->get<Image>().fit = Image::Fit::Stretch;
    }
    info.PaperClip = note.image("Clip", "album/paper_clip", 150, 60).at(anchor::topRight, {-20, 0}).turned(8);
}

} // namespace

// Builds two windows for adopting a cat, one opened from the album and one from the map. The first
// is bought through the album itself, the second through InMapCatPurchase, which is placed on its
// window and is looked up there by the map's setup.
void addAdoptionWindows(Node screen, AlbumController& album) {
    const kit::Window window = screen.window("BuyCatWindow", "BuyCatTittle");
    album.buyCatWindow = window;
    const Node halves = window.split();
    const Ref<Image> photo = addSnapshot(halves, 440)["Photo"];
    const Node offer = halves.column("Offer");
    const Ref<Text> name = offer.heading("Name", {}, 64);
    const Node buy = offer.button("Buy", "buy_ns").sound("ui/buy").onClick(album, &AlbumController::BuyCat);
    buy.icon("Coin", "icons/coin", 80);
    const Ref<Text> price = buy.title("Price");
    // The contents are written anew at each opening, so catToBuy and catPrize must be set before
    // the window opens. The references to photo, name and price are copied into the handler, as
    // the locals are gone by then.
    window.animation().opening.connect(album, [=, &album] {
        photo->picture = catPhoto(album.catToBuy);
        name->text = catCollection::nameOf(album.catToBuy);
        price->text = std::to_string(album.catPrize);
    });

    const kit::Window onMap = screen.window("MapCatWindow", "BuyCatTittle");
    auto& purchase = onMap.add<InMapCatPurchase>();
    purchase.albumWindow = album;
    purchase.catImage = addSnapshot(onMap, 440)["Photo"];
    // Both the level that unlocks the cat and the price are built here, and the purchase holds
    // each as a block with its own text.
    const Node lock = onMap.amount("Unlock", "icons/lock", "status");
    purchase.unlockElements = lock;
    purchase.LevelUnlockNumber = lock.heading("Number", {}, 56);
    const Node cost = onMap.amount("Price", "icons/coin");
    purchase.prizeElemnts = cost;
    purchase.priceText = cost;
    purchase.buttonsLayounts =
        onMap.button("Buy", "buy_ns").sound("ui/buy").onClick(purchase, &InMapCatPurchase::BuyCatFromMap);
}

// Ties three parties together: CatInfoWindow fills the window, the album can open it through
// InfoWindow, and the post cards get what they need for a picture of it.
void addBiography(Node screen, AlbumController& album, PostCardsController& photos) {
    // The title is a mere space because the cat's name takes its place through titleLabel.
    const kit::Window window = screen.window("BiographyWindow", plain(" ")).hue(Hue::Teal);
    auto& info = window.add<CatInfoWindow>();
    album.InfoWindow = info;
    info.album = album;
    info.CatName = window.titleLabel();
    const Node backdrop = Node(window.object()).background("ui/meadow").hidden();
    backdrop->setSiblingIndex(1);
    photos.CatsInfoBackgroundObject = backdrop;

    const Node halves = window.split();
    const Node snapshot = addSnapshot(halves, 500).onClick(info, &CatInfoWindow::openPhoto);
    info.catImage = snapshot["Photo"];
    info.crown = snapshot.icon("Crown", "icons/crown", 150).at(anchor::topLeft, {20, -20}).turned(22);

    const Node words = halves.column("Words").gap(18);
    const Node facts = words.well("Facts").gap(2).pad({40, 18});
    facts.heading("Heading", "Miz_CatInfo_Note_1", 40);
    // The facts are added from top to bottom, so an index in DataTexts is also a line of the page.
    for (int line = 0; line < factCount; ++line)
        info.DataTexts.push_back(
            facts.label("Fact" + std::to_string(line), {}, 36).size(noteWidth - 90, 50).align(anchor::left));
    addJokes(words, info);

    const Node buttons = window.row("Buttons").height(130);
    info.equipBtn = buttons.button("Equip", "Equip_Album")
                        .small()
                        .sound("comic/mew_happy")
                        .onClick(info, &CatInfoWindow::SetUpWindowFromUI);
    const Node share = buttons.button("SharePhoto", "shareFB", Hue::Blue).small();
    share.onClick(photos, &PostCardsController::TakeInfoCatScreenshoot).icon("Icon", "icons/camera", 64);
    info.sharebutton = share;
    // The post cards get the button row and the close button as groups, so that both can be faded
    // together.
    photos.catInfoButtons = {buttons.add<Group>(), window.closeButton().add<Group>()};

    const kit::Window zoom = screen.window("ZoomWindow").frameless();
    info.zoomWindow = zoom.add<ZoomBioImage>();
    // A click on the enlarged photo closes it again.
    info.zoomWindow->CatBioPhoto = addSnapshot(zoom, 900).closes(zoom)["Photo"];
}

// Builds the full-screen show for a new cat, hidden at first, and leaves its running to
// CatPickupController. The album and the post cards share parts of it by reference. In portrait
// the titles and buttons lie on either side of the cat; in landscape the cat moves left and both
// go to its right.
void addNewCatShow(Node screen, AlbumController& album, PostCardsController& photos) {
    const Node root = screen.sheet("NewCat").onLayer(kit::layer::windows).blocking().hidden();
    auto& show = root.add<CatPickupController>();
    album.CatPickUp = show;
    show.rewardsAudioController = root.add<AudioSource>();
    show.getPrizeAudio = "economy/prize";
    show.prizeLoop = "album/new_cat";
    show.prizeClose = "album/farewell";
    show.BackGroundPanel = root.veil("Backdrop", kit::colors::ink.withAlpha(0.93f)).add<Fader>();
    show.BackGroundPanel->departure = 0.35f;

    photos.CatsBackground = root.background("Backgrounds/MT_0").hidden();
    // Position in the list and number in the name agree: world 0 is MT_0 and world 7 is MT_7.
    for (int world = 0; world < 8; ++world) photos.backgrounds.emplace_back("Backgrounds/MT_" + std::to_string(world));

    const Node stage = root.box("Stage").at(anchor::center, {0, 70}).landscapeAt(anchor::center, {-430, -10});
    const Node shine = stage.box("Shine");
    shine.icon("Glow", "ui/glow", 1200).tint(kit::colors::gold.withAlpha(0.6f)).pulsing();
    shine.icon("Rays", "ui/rays", 1300).tint(kit::colors::gold).spinning();
    for (int i = 0; i < 7; ++i) {
        // Steps of 0.9 radians from 0.3 to 5.7 spread seven sparkles almost evenly around a circle
        // of radius 440. Their sizes repeat as 70, 90, 110.
        const float angle = static_cast<float>(i) * 0.9f + 0.3f;
        shine.icon("Sparkle", "ui/sparkle", 70 + 20 * static_cast<float>(i % 3))
            .at(anchor::center, Vec2(std::cos(angle), std::sin(angle)) * 440.f)
            .pulsing();
    }
    show.shineVFX = shine;
    show.pivot = stage.box("Pivot");
    show.rigPivot = Node(*show.pivot).box("Figure");

    const Node titles =
        root.column("Titles").gap(14).at(anchor::center, {0, 640}).landscapeAt(anchor::center, {470, 290});
    show.amazingAnimator = pickups::addLeaving(titles.title("Cheer", "Pickup_NewCat", 84).tint(kit::colors::gold));
    const Node name = titles.ribbon("Name", plain(" "), Hue::Pink);
    pickups::addLeaving(name);
    show.subtitle = name;

    const Node buttons =
        root.column("Buttons").gap(18).at(anchor::center, {0, -640}).landscapeAt(anchor::center, {470, -170});
    show.buttons = buttons.add<Group>();
    // The buttons start invisible, and the show holds their group to bring them in.
    show.buttons->alpha = 0;
    photos.catPickButtons = buttons;
    // Captures nothing and asks for the gifts manager when pressed, so its Instance must exist by
    // then.
    const auto claim = [] { GiftsManager::Instance->ClaimYourCat(); };
    // Going back does the same as the claim button, so the cat is claimed on that way out too.
    root.add<ScreenHolder>().backAction = claim;
    show.ClaimRewards = buttons.button("Claim", "claim").width(560).sound("ui/claim").onClick(claim);
    // Always there, so that the lesson, which hides the others, can be left.
    buttons.button("Meet", "Miz_CatInfo_Note_1", Hue::Orange).small().width(560).onClick(album, [&album, claim] {
        claim();
        album.InfoWindow->setUpCatInfoFromPickUp();
    });
    const Node share = buttons.button("SharePhoto", "shareFB", Hue::Blue).small().width(560);
    share.onClick(photos, &PostCardsController::TakeCatScreenshoot);
    // The number comes from the post cards' own constant, so the label changes along with it.
    share.title("Reward", plain("+" + std::to_string(PostCardsController::coinsPerCatPhoto)), 48);
    share.icon("Coin", "icons/coin", 60);
    show.BetterRewards = share;
}

} // namespace albumScene
