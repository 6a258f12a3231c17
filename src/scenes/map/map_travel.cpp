// The ways along and between the maps: the world chooser, the banner of each world, and the buttons that lead back.

#include "core/loading.h"
#include "engine/draw/sprite_renderer.h"
#include "level/effects/beats.h"
#include "map/decorations/figures.h"
#include "map/decorations/holiday_controller.h"
#include "map/drum_rules.h"
#include "map/load_se.h"
#include "map/map_sign_controller.h"
#include "map/side_maps.h"
#include "map/swipe_map.h"
#include "map/world_chooser.h"
#include "scenes/cats/cat.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_scene.h"
#include "scenes/map/world/world_looks.h"

namespace {

// Also sets the size of the chooser's list, so a wider banner widens the list in both
// orientations.
constexpr Vec2 bannerSize{800, 230};
/// Clear of the bottom bar.
constexpr Vec2 cornerMargin{26, 250};
// In landscape the corner buttons sit 26 units above the foot instead of 250.
constexpr Vec2 wideCornerMargin{26, 26};

// Used by the chooser as the template for one world's banner. The texts are left empty and handed
// to `CheckLevelMap` along with the picture and the sail, so nothing in here depends on which
// world it is.
void buildBanner(Object& object) {
    const kit::Node card = kit::into(object).image("", "map/meadow/banner", bannerSize.x, bannerSize.y).clickable();
    auto& banner = card.add<CheckLevelMap>();
    banner.bannerImage = card;
    banner.mapButton = card;
    banner.nameText = card.title("Name", {}, 54).size(520, 76).align(anchor::left).dock(anchor::topLeft, {30, 14});

    const kit::Node range = card.row("Range").gap(14).dock(anchor::left, {30, 0});
    banner.levelsText = range.title("Levels", {}, 38);
    banner.levelsPerMapText = range.title("Numbers", {}, 38);
    const kit::Node stars = card.row("Stars").gap(10).dock(anchor::bottomLeft, {28, 20});
    stars.icon("Icon", "icons/star", 62);
    banner.amountText = stars.title("Amount", {}, 44);
    banner.imageSail = card.icon("Sail", "icons/flag", 96).at(anchor::topRight, {-62, -62}).bobbing(8);
}

void addHolidayDecorations(kit::Window window) {
    auto& holiday = window.box("Holiday").at(anchor::center).add<HolidayController>();
    holiday.holidaySprites = {"map/holiday/winter", "map/holiday/harvest", "map/holiday/spring", "map/holiday/summer"};
    holiday.topWindowElement = window.image("Bunting", "map/holiday/bunting", 820, 110).at(anchor::top, {0, -70});
    holiday.bottomWindowElement =
        window.image("Festive", holiday.holidaySprites.front(), 900, 140).at(anchor::bottom, {0, -10});
    holiday.topDistanceToMove = -60;
    holiday.BottomDistanceToMove = 90;
    holiday.Offset_SquareDeviceScale = 0.05f;
    // The decorations follow the window's opening and closing signals, so they need no call from
    // whoever shows the chooser.
    window.animation().opening.connect(holiday, [&holiday] { holiday.setUpWindowDecorations(); });
    window.animation().closing.connect(holiday, [&holiday] { holiday.WindowDecorationsOut(); });
}

// The list is filled by `SetStarsWorld`, which gets the banner template, the parent to put banners
// under and the art. `WorldChooser` sits on that same parent, the list's content. "LoadingWindow"
// is looked up on the screen, so it has to be there already.
kit::Window addChooser(kit::Node screen, DrumMap& drum) {
    const kit::Window window = screen.window("WorldsWindow", "mundos");
    const kit::Node guide = cats::onCanvas(window.topper(230), "Guide", 0, 300).at(anchor::center, {0, -10});
    auto& greeting = guide.add<RigAnimationSequencer>();
    greeting.rigTiger = guide;
    greeting.states = {{0, "Greeting", false, 0}, {0, "Idle", true, 0}};

    window.spacer(30);
    const kit::Node list = window.list("Worlds", bannerSize.x + 60, 980);
    // Room for two banners side by side: 2 * 800 + 80 = 1680 wide, against 860 for the single
    // column in portrait. The grid of two on the next line goes with this width.
    list.landscapeSize(2 * bannerSize.x + 80, 560);
    list.oriented([list](kit::Node, bool landscape) { landscape ? list.asGrid(2) : list.asColumn(); });
    auto& chooser = list.content().add<WorldChooser>();
    auto& filler = list.add<SetStarsWorld>();
    filler.uIMapPrefab = {"WorldBanner", buildBanner};
    filler.uIMapParent = list.content();
    // Pushed in order of world, so that the index of a sprite is the number of its world.
    for (int world = 0; world < drumRules::worldCount; ++world)
        filler.bannerSprites.push_back(worldLooks::of(world).art("banner"));

    const kit::Node buttons = window.row("Buttons");
    buttons.button("LastLevel", "myLevel").small().onClick(chooser, &WorldChooser::btnWorldLastLvl);
    buttons.button("Tour", "mapTour", kit::Hue::Blue).small().closes(window).onClick(drum, &DrumMap::clickRot);
    addHolidayDecorations(window);
    chooser.loadingwin = screen["LoadingWindow"];
    return window;
}

/// Names the world as the player scrolls into another part of it.
void addWorldSign(kit::Node screen, SwipeMap_v4& story) {
    // The sign's course: "In" unfolds it in 0.4 s and leads to "Shown", near whose end "read" is
    // raised; "Out" folds it up, raises "gone" and returns to "Away". The event times are shares
    // of a clip, so "read" comes after about 0.99 * 1.6 = 1.58 s. Both names must match the
    // handlers bound to the animator below.
    static const ClipSet clips{{Clip("Away").scale("Sign", 0),
                                Clip("In", 0.4f).scale("Sign", {0, 1.1f, 1}).then("Shown"),
                                Clip("Shown", 1.6f).event(0.99f, "read"),
                                Clip("Out", 0.3f).scale("Sign", {1, 1.1f, 0}).event(0.99f, "gone").then("Away")},
                               {Transition("", "In").on("SendIn"), Transition("", "Out").on("SendOut")}};
    const kit::Node holder = screen.box("WorldSign").at(anchor::top, {0, -400}).landscapeAt(anchor::top, {0, -200});
    const kit::Node sign = holder.ribbon("Sign", kit::plain(" "), kit::Hue::Teal).font(48).width(640).hidden();
    auto& emblem = sign.box("Emblem").at(anchor::top, {0, 50}).add<SpriteRenderer>();
    emblem.picture = "map/emblems";
    emblem.size = Vec2(160);
    // Shows one cell of a sheet eight wide and two high, so 16 emblems share the picture.
    emblem.look.uvTiling = {1.f / 8, 1.f / 2};

    auto& animator = holder->add<Animator>(clips);
    auto& controller = holder.add<MapSignController>();
    controller.baner = emblem;
    // Reading time over, the controller is asked to send the sign out; the sign stays active until
    // "gone", or the folding would not be seen.
    animator.on("read", controller, [&controller] { controller.PlayOut(); });
    // Hides the sign first and then lets the controller check for a further entry, so that
    // whatever this starts is not hidden again by the same handler.
    animator.on("gone", controller, [&controller, sign] {
        sign->setActive(false);
        controller.checkInAnim();
    });
    // The sign is switched on before `PlayIn`, because it was built hidden and is hidden again
    // after each showing.
    story.partEntered.connect(controller, [&controller, sign](int part) {
        sign->setActive(true);
        // Every world has two parts, and the whole division maps both to one name: parts 6 and 7
        // both give world 3. The emblem is set from the part itself.
        sign.get<Text>().text = worldName(part / 2);
        controller.PlayIn(part);
        controller.SetBaner(part);
    });
}

// For the event's map. The bar ends at the star count of the second gift, so a gift's mark stands
// at its share of `allStars`.
void addEventProgress(kit::Node screen) {
    constexpr float barWidth = 560;
    const kit::Node bar = screen.bar("EventStars", barWidth, kit::Hue::Yellow, 56).at(anchor::top, {0, -270});
    bar.landscapeAt(anchor::top, {0, -96});
    bar.icon("Star", "icons/star", 110).at(anchor::left);
    // Without the cast this would be a whole division, which gives 0 for any first gift below the
    // full count and puts its mark at the left end.
    constexpr float firstGift = static_cast<float>(PrograssSE::starsForFirstGift) / PrograssSE::allStars;
    const auto addGiftMark = [&](const char* name, Picture picture, int stars, float share) {
        bar.tile(name, std::move(picture), kit::plain(stars), 120).at({share, 0.5f});
    };
    addGiftMark("FirstGift", "icons/gift_blue", PrograssSE::starsForFirstGift, firstGift);
    addGiftMark("SecondGift", "icons/gift_red", PrograssSE::allStars, 1);

    auto& progress = bar.add<PrograssSE>();
    progress.imgBar = bar;
    progress.anim1 = economy::addStarGift(screen, 1);
    progress.anim2 = economy::addStarGift(screen, 2);
}

// The offset is added to both margins, so buttons keep their distance when the screen turns. With
// {0, 160} the button stands at 410 in portrait and 186 in landscape, in both cases 160 above the
// one without an offset; at 140 high, that leaves 20 between them.
kit::Node cornerButton(kit::Node screen, std::string name, Picture picture, kit::Hue hue, Vec2 offset = Vec2(0)) {
    return screen.roundButton(std::move(name), std::move(picture), hue, 140)
        .dock(anchor::bottomLeft, cornerMargin + offset)
        .landscapeDock(anchor::bottomLeft, wideCornerMargin + offset);
}

} // namespace

void mapScene::addTravel(MapScene& map) {
    // `map.story` doubles as the test for the story map. The branch returns, so the home button
    // below belongs to the two other maps.
    if (map.story) {
        addWorldSign(map.hud, *map.story);
        const kit::Window chooser = addChooser(map.hud, map.drum);
        cornerButton(map.hud, "WorldsButton", "icons/globe", kit::Hue::Teal).opens(chooser);
        const kit::Node back = cornerButton(map.hud, "ReturnButton", "icons/paw", kit::Hue::Orange, {0, 160});
        // Built hidden and handed to the story's drum through `returnButton`.
        back.onClick(*map.story, &SwipeMap_v4::returnToPlayer).hidden().add<ButtonBeats>();
        map.story->returnButton = back;
        return;
    }

    const bool isEvent = map.kind == MapKind::Event;
    // The name differs by map for a reason: `finishMenus` looks for "ExitDLCButton" to fit it to
    // tall screens. The action differs too, `click` on the event's map and `DlcToMap` on the extra
    // one.
    cornerButton(map.hud, isEvent ? "ExitEventButton" : "ExitDLCButton", "icons/home", kit::Hue::Orange)
        .onClick(map.switcher, isEvent ? &LoadSE::click : &LoadSE::DlcToMap);
    if (isEvent) addEventProgress(map.hud);
}
