// The album's window: its tabs, its three pages and their cells.

#include "engine/draw/sprite_renderer.h"
#include "map/drum_rules.h"
#include "scenes/album/album_scene.h"
#include "scenes/cats/cat.h"
#include "scenes/kit/kit.h"
#include "storage/sql_query.h"
#include "ui/album/album_cells.h"
#include "ui/album/album_controller.h"
#include "ui/album/cat_pickup_controller.h"
#include "ui/post_cards_controller.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace albumScene {
namespace {

// The tall sizes are for portrait, the wide ones for landscape.
constexpr Vec2 tallPage{860, 1290};
constexpr Vec2 widePage{1500, 700};
// Two tall cells with a gap of 12 take 832 of the page's 860, and three wide ones 1320 of 1500.
constexpr Vec2 tallCell{410, 380};
constexpr Vec2 wideCell{440, 296};
constexpr float footHeight = 110;
constexpr float itemSide = 150;

/// The size of a page, less some height.
Node pageSized(Node node, float less = 0) {
    // The height is taken off in both orientations: less 110, a page is 860 by 1180 or 1500 by
    // 590.
    return node.size(tallPage.x, tallPage.y - less).landscapeSize(widePage.x, widePage.y - less);
}

// Builds the cell with the parts for all its states at once. Price, lock and exclusive banner
// start hidden, and AlbumCatItem holds references through which it can show the ones that suit its
// cat.
void buildCatCell(Object& object) {
    const Node root = kit::into(object).sheet("");
    auto& cell = root.add<AlbumCatItem>();
    root.onClick(cell, &AlbumCatItem::ChangeSelectedCat);
    cell.IndicadorOne = root.sheet("Card").framed("ui/card");

    const Node photo = root.box("Snapshot", 270, 270).at(anchor::center, {0, 40}).turned(-2);
    // A wide cell is just 296 high, so the photo of 270 shrinks to about 200 there and leaves room
    // for the name. Whatever hangs on the photo, such as the price and the lock, shrinks and tilts
    // with it, while the name, crown and info button hang on the root and keep their size.
    photo.oriented([](Node node, bool landscape) {
        node.at(anchor::center, {0, landscape ? 34 : 40}).scaled(landscape ? 0.74f : 1);
    });
    photo.sheet("Mount").framed("album/photo_mount");
    cell.PhotoContainder = photo.icon("Photo", "album/surprise", 240);
    cell.RandomElement = photo.icon("Sparkle", "ui/sparkle", 70).at(anchor::topRight, {-50, -56}).pulsing().hidden();
    cell.IndicadorTwo = photo.image("Tape", "album/tape", 130, 44).at(anchor::top, {0, -6}).turned(4);
    cell.Name = root.label("Name", {}, 44).size(340, 56).dock(anchor::bottom, {0, 28});
    cell.Crown = root.icon("Crown", "album/crown_grey", 84).at(anchor::topLeft, {52, -50}).turned(18);

    const Node price = photo.pill("Price", "icons/coin", {}, 220).at(anchor::bottom, {0, 44}).scaled(0.85f).hidden();
    // The same pill goes in twice, once as the thing to show or hide and once as the text to
    // write.
    cell.PrizeElement = price;
    cell.PrizeText = price;

    const Node lock = photo.column("Lock").gap(0).at(anchor::center).hidden();
    lock.icon("Padlock", "icons/lock", 110);
    const Node level = lock.row("Level").gap(10);
    cell.LevelUnockElements = lock;
    cell.LevelUnlockText = level.title("Word", {}, 40).maxWidth(140);
    cell.LevelUnlockNumber = level.title("Number", {}, 40);

    const Node exclusive = photo.column("Exclusive").gap(0).at(anchor::top, {0, -56}).hidden();
    cell.ExclusiveElements = exclusive;
    cell.ExclusiveText = exclusive.title("Banner", {}, 40).tint(kit::colors::gold);
    cell.TimerText = exclusive.title("Timer", {}, 32);

    const Node info = root.roundButton("Info", "icons/info", Hue::Blue, 84).at(anchor::topRight, {-48, -52});
    cell.InfoButton = info.onClick(cell, &AlbumCatItem::CheckInfo);
    cell.NotificationObject = addMark(info).at(anchor::bottom, {0, -30});
}

// The cell has two faces, one for a found item and one with a question mark, and ItemObject gets
// both. The click is on their common root, so it does not depend on which face is showing.
void buildItemCell(Object& object) {
    const Node root = kit::into(object).sheet("");
    auto& cell = root.add<ItemObject>();
    root.onClick(cell, &ItemObject::SelectItem);
    const Node found = root.sheet("Found");
    cell.ActiveElements = found;
    cell.Background = found.sheet("Card").framed("ui/card");
    cell.ItemImage = found.icon("Picture", {}, itemSide * 0.66f).at(anchor::center, {0, 4});
    cell.IndicadorOne = found.image("Tape", "album/tape", 62, 22).at(anchor::topLeft, {20, -16}).turned(40);
    cell.IndicadorTwo = found.image("Tape", "album/tape", 62, 22).at(anchor::bottomRight, {-20, 22}).turned(40);
    const Node missing = root.sheet("Missing").framed("ui/well");
    missing.label("Sign", plain("?"), 70).tint(kit::colors::sand);
    cell.InactiveElements = missing;
}

void addCatsPage(Node page, AlbumController& album) {
    const Node pages = pageSized(page.pages("CatPages", 0, 0), footHeight).dock(anchor::top);
    album.albumScroll = pages;
    album.CatObject = {"Cat", buildCatCell};
    album.crownSprite = "icons/crown";
    album.crownBW = "album/crown_grey";
    // Adds whole pages until there are more places than numberOfCats, so that number is itself a
    // valid index into Pivots. With 6 places a page and 12 cats it would stop at 18 places, not at
    // 12.
    while (album.Pivots.size() <= GameControll::numberOfCats) {
        const Node sheet = pageSized(pages.box("Page"), footHeight).asGrid(2).gap(12);
        sheet.oriented([](Node node, bool landscape) { node.asGrid(landscape ? 3 : 2).gap(landscape ? 0 : 12); });
        for (int place = 0; place < AlbumController::catsPerPage; ++place)
            album.Pivots.push_back(sheet.box("Place", tallCell.x, tallCell.y).landscapeSize(wideCell.x, wideCell.y));
    }

    // The count stands apart from the arrows, or it would read as a page number.
    const Node foot = page.box("Foot").along(anchor::bottom, footHeight - 16);
    album.TotalCatsText = foot.pill("CatCount", "icons/paw", {}, 300).dock(anchor::left, {40, 0});
    const Node arrows = foot.row("Arrows").gap(36).dock(anchor::right, {16, 0});
    // The arrows turn this list directly; its pageChanged signal then sets which of them can be
    // pressed.
    SnapList& list = *album.albumScroll;
    const auto addArrow = [&](const char* name, const char* picture, void (SnapList::*turn)()) -> Button& {
        const Node arrow = arrows.roundButton(name, picture, Hue::Teal, 104).onClick(list, turn);
        return arrow.sound("comic/page_turn").get<Button>();
    };
    Button& previous = addArrow("PreviousPage", "icons/arrow_left", &SnapList::previousPage);
    Button& next = addArrow("NextPage", "icons/arrow_right", &SnapList::nextPage);
    // The list opens on its first page, and no signal has come yet to switch this arrow off.
    previous.interactable = false;
    // The last page follows from the cats created, not from the pages built, so the arrow does not
    // lead to spare empty pages. At 6 a page, 12 cats end on page 1 and 13 on page 2, counted from
    // 0.
    list.pageChanged.connect(list, [&album, &previous, &next](int page) {
        previous.interactable = page > 0;
        next.interactable = page < (std::ssize(album.CreatedCats) - 1) / AlbumController::catsPerPage;
    });
}

void addItemsPage(Node page, AlbumController& album) {
    // Placed by hand, since the chosen one moves to the front.
    const Node worlds = page.box("Worlds", tallPage.x, 120).dock(anchor::top);
    // Worlds count from 0 in the code and from 1 in the names and numbers on the buttons.
    for (int world = 0; world < drumRules::worldCount; ++world) {
        const Node button = worlds.icon("World" + std::to_string(world + 1), kit::art("round", Hue::Teal), 96);
        // Each button sits in the middle of its equal share of the row: of 4 worlds, the first
        // would be at 0.125 and the last at 0.875 of the width.
        button.at({(static_cast<float>(world) + 0.5f) / drumRules::worldCount, 0.5f});
        // The world is captured by value, since the loop's variable is gone by the time of a
        // click.
        button.onClick(album, [&album, world] { album.ChangeWorld(world); });
        button.title("Number", plain(world + 1), 46).at(anchor::center, {0, 4});
        album.worldButons.push_back(button);
    }

    // The 300 makes room for the row of worlds, which ends above 130, and for the foot of 156,
    // with 14 to spare.
    const Node list = pageSized(page.list("Items", 0, 0), 300).dock(anchor::top, {0, 130});
    // Five places of 150 with gaps of 10 take 790 of 860, and nine take 1430 of 1500.
    list.oriented([](Node node, bool landscape) { node.asGrid(landscape ? 9 : 5).gap(10); });
    for (int place = 0; place < AlbumController::TotalItemsPerWorld; ++place)
        album.PivotsItems.push_back(list.box("Place", itemSide, itemSide));
    album.itemTemplate = {"Item", buildItemCell};

    const Node foot = page.box("Foot").along(anchor::bottom, 156).framed("ui/well");
    album.ItemDescription = foot.label("Description", {}, 40).stretch({310, 24, 12, 12});
    album.TotalItemsText = foot.pill("ItemCount", "icons/backpack", {}, 270).dock(anchor::left, {34, 0});
}

// Shows the journey twice over, as a mountain and as a road. The mountain is one picture laid down
// two times, faint and whole as "Ahead" and at full strength as "Climbed", whose vertical fill
// starts at 0 and can grow with progress.
void addProgressPage(Node page, AlbumController& album) {
    const Node halves = page.split("Journey").gap(50).at(anchor::center);
    const Node peak = halves.box("Mountain", 660, 660);
    peak.sheet("Ahead").framed("album/journey").add<Group>().alpha = 0.45f;
    album.ProgressObjects = peak.sheet("Climbed").framed("album/journey");
    album.ProgressObjects->fill = {.kind = Fill::Kind::Vertical, .amount = 0};

    const Node side = halves.column("Distance").gap(30);
    // The name "Walker" is how the map's setup finds this cat to change its skin.
    const Node cat = cats::onCanvas(side, "Walker", 0, 250);
    cat.add<CatsUnlock>().catSkeleton = cat;
    const Node level = side.row("Level").gap(16);
    level.heading("Word", "status", 60);
    // Read once, as the window is built; nothing here renews it.
    level.heading("Number", plain(SqlQuery::getMaxLevel()), 60);
    const Node bar = side.bar("Road", 660, Hue::Green, 60);
    bar.icon("Goal", "icons/flag", 110).at(anchor::right, {0, 30});
    album.ProgressObjectsSlider = bar;
    // The handle carries a sprite that PortraitImageController also holds, so the portrait travels
    // along the road with the slider. The controller is put on the album's own object, where the
    // map's setup looks for it.
    const Node handle = bar["Lane"].box("Handle");
    album.ProgressObjectsSlider->handle = handle;
    auto& face = handle.add<SpriteRenderer>();
    face.size = Vec2(120);
    album.object().add<PortraitImageController>().Portrait = face;
}

} // namespace

// Puts the controller on the window itself, then the tabs, then the three pages, and returns the
// controller for the other windows to be tied to.
AlbumController& addAlbumWindow(Node screen) {
    const kit::Window window = screen.window("AlbumWindow", "Scrapbook_Title").hue(Hue::Pink);
    Node(window.content()).gap(18).pad({50, 50, 92, 62});
    auto& album = window.add<AlbumController>();
    album.TittleText = window.titleLabel();
    // Both sprites must be set before the tabs are made, because addTab starts each tab with the
    // inactive one.
    album.ActiveSprite = kit::art("button", Hue::Orange);
    album.InactiveSprite = kit::art("button", Hue::Grey);

    const Node tabs = window.box("Tabs", tallPage.x, 116);
    // The tabs are 286 wide and 286 apart, so they touch and fill 858 of the row's 860.
    const auto addTab = [&](const char* name, const char* key, float x, void (AlbumController::*change)()) {
        const Node tab = tabs.image(name, album.InactiveSprite, 286, 116).at(anchor::center, {x, 0});
        tab.title("Label", key, 42).stretch({22, 22, 10, 26});
        return tab.onClick(album, change).sound("comic/page_turn");
    };
    album.CatsButton = addTab("CatsTab", "Scrapbook_Cats", -286, &AlbumController::ChangeTabToCats);
    album.ItemsButton = addTab("ItemsTab", "Scrapbook_Items", 0, &AlbumController::ChangeTabToItems);
    album.ProgressButton = addTab("ProgressTab", "Scrapbook_Progress", 286, &AlbumController::ChangeTabToProgress);

    const Node pages = pageSized(window.box("Pages"));
    // The containers are set before the pages are filled, since the calls below dereference them.
    // The two hidden pages are filled right away like the first.
    album.CatsContainer = pages.sheet("CatsPage");
    album.ItemsContainer = pages.sheet("ItemsPage").hidden();
    album.ProgressContainer = pages.sheet("ProgressPage").hidden();
    addCatsPage(*album.CatsContainer, album);
    addItemsPage(*album.ItemsContainer, album);
    addProgressPage(*album.ProgressContainer, album);
    return album;
}

} // namespace albumScene
