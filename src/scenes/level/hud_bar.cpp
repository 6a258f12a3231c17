// The booster bar, the pause button with its menu, and the notes that slide in.

#include "level/game_huds.h"
#include "level/tiger_control.h"
#include "online/sharing.h"
#include "scenes/level/hud.h"

using kit::Hue;
using kit::Node;

namespace {

// The name serves twice: for the button's node and, with an ending added, for its two places in
// addBoosterBar.
struct BoosterLook {
    const char* name;
    const char* icon;
};

/// By `Booster`.
constexpr BoosterLook looks[] = {{"BlockPU", "icons/wand"},
                                 {"RowPU", "icons/plane"},
                                 {"ColPU", "icons/hammer"},
                                 {"AreaPU", "icons/tnt"},
                                 {"ColorPU", "icons/unicorn"}};
// In portrait the buttons stand 174 apart, which leaves 22 units between neighbours.
constexpr float buttonSide = 152;
/// From the right edge, in landscape.
constexpr float columnMiddle = 236;

void addBooster(Node place, GameHuds& hud, Booster booster) {
    // The enum's value is used as an index without a check, so looks must keep the order of
    // Booster. A new booster needs a row there and a spot in spotsH.
    const BoosterLook& look = looks[static_cast<int>(booster)];
    const Node button = place.squareButton(look.name, look.icon, Hue::Blue, buttonSide).sound({});
    // The booster is captured by value because the parameter is gone by the time of a click. The
    // HUD is held by reference and must live as long as the button can be pressed.
    button.onClick(hud, [&hud, booster] { hud.onBooster(booster); });

    GameHuds::BoosterButton& parts = hud.buttonOf(booster);
    parts.button = button;
    button.add<Group>();
    parts.picture = button["Icon"].size(116, 116);
    // A child of the button but behind its other children, so it covers the blue face and leaves
    // the icon and the badge in view. The rays are 330 wide against the button's 152, so they
    // stick out all round.
    const Node selection = button.sheet("Selection").behind().hidden();
    selection.icon("Rays", "ui/rays", 330).tint(kit::colors::gold).spinning(6);
    // With the button's own slices the yellow face gets the same corners, so no blue shows round
    // it.
    selection.sheet("Face").framed(kit::art("button", Hue::Yellow)).get<Image>().slices = button.get<Image>().slices;
    parts.selection = selection;

    const Node badge = button.badge("Count").at(anchor::bottomRight, {-16, 18});
    // Keeps the digits at one size; otherwise a longer count would be set smaller than those on
    // the neighbouring buttons.
    badge["Label"].height(60).get<Text>().style.shrinkToFit = false;
    parts.badge = badge;
    parts.count = badge;
    // Both texts are created empty and show nothing until they are filled in.
    parts.freeText = button.title("Free", {}, 32).size(150, 44).at(anchor::top, {0, 0}).tint(kit::colors::gold);
    parts.freeTimer = button.title("FreeTimer", {}, 28).size(104, 40).at(anchor::bottomLeft, {52, 20});
    // Takes nearly the same corner as the badge, so it would lie over the count if both were
    // shown.
    parts.lock = button.icon("Lock", "icons/lock", 72).at(anchor::bottomRight, {-20, 24}).hidden();
}

/// A card with an "Icon", a "Title" and a "Text", which slides to its place over the counters.
Node addNote(Node ui, std::string name, Picture picture) {
    // The place holds the position and the note is its child, so the note can slide relative to
    // it. To put the card elsewhere, move the parent, as addNotes does. The name is copied here
    // first because the next line moves it away.
    const Node place = ui.box(name + "Place").at(anchor::top, {0, -134});
    const Node note = place.image(std::move(name), "ui/window", 1030, 240).landscapeSize(900, 220).hidden();
    note.add<PrivateNote>();
    note.showcase("Picture", std::move(picture), 130).at(anchor::left, {134, 8});
    // The insets are left, right, top and bottom: of the card's 240 units of height the title gets
    // 240 - 26 - 130 = 84, and the 256 on the left keep clear of the picture.
    note.heading("Title", {}, 52).stretch({256, 40, 26, 130}).align(anchor::left);
    note.label("Text", {}, 40).stretch({256, 40, 96, 40}).align(anchor::left);
    return note;
}

} // namespace

// Makes two trays but only one set of buttons. The buttons are built on the portrait tray, and
// empty boxes on the landscape one mark where they belong there. Each tray is a child of its
// place, so it can move while the place stays put.
void levelScene::addBoosterBar(Node ui, GameHuds& hud) {
    const Node placeV = ui.box("PUWindowVpos").at(anchor::bottom);
    const Node tray = placeV.box("PUWindowV");
    // Wider than any upright screen, and with its lower corners out of sight.
    tray.image("Tray", "ui/window", 2000, 320).at(anchor::center, {0, 60}).blocking();
    hud.PUWindowVpos = placeV;
    hud.PUWindowV = tray;

    const Node placeH = ui.box("PUWindowHpos").at(anchor::right, {-columnMiddle, -70});
    const Node board = placeH.image("PUWindowH", "ui/window", 410, 590).blocking();
    hud.PUWindowHpos = placeH;
    // Lies 36 units nearer the edge than the usual place, at -236 + 36 = -200, which matches the
    // mascot's HEX place in addHud.
    hud.PUWindowHposEX = ui.box("PUWindowHposEX").at(anchor::right, {-columnMiddle + 36, -70});
    hud.PUWindowH = board;

    // Indexed by Booster, like looks: two columns 180 apart, rows 176 apart, and the fifth button
    // centred below them.
    constexpr Vec2 spotsH[] = {{-90, 186}, {90, 186}, {-90, 10}, {90, 10}, {0, -166}};
    for (const BoosterFacts& facts : boosters::all()) {
        const int i = static_cast<int>(facts.booster);
        const std::string name = std::string(looks[i].name) + "Position";
        // For i from 0 to 4 the middles run from -436 to 260. The next step would be 434, and that
        // room is left for the pause button, whose place is at 446.
        const Node spot = tray.box(name + "V").at(anchor::center, {-436 + 174 * i, 112});
        hud.buttonOf(facts.booster).positionV = spot;
        hud.buttonOf(facts.booster).positionH = board.box(name + "H").at(anchor::center, spotsH[i]);
        addBooster(spot, hud, facts.booster);
    }
}

void levelScene::addMenu(Node ui, GameHuds& hud) {
    TigerControl& mascot = *hud.tigerControl;
    const Node place = ui.box("MenuPositionV").at(anchor::bottom, {446, 96});
    mascot.menuPositionV = place;
    mascot.menuPositionH = ui.box("MenuPositionH").at(anchor::bottomRight, {-columnMiddle, 92});

    const Node menu = place.box("Menu");
    mascot.menuGO = menu;
    hud.pauseButton = menu.squareButton("Pause", "icons/pause", Hue::Orange, 128).onClick(hud, &GameHuds::openPause);
    // Above the pause button in portrait, where the tray fills the row. In landscape it stands
    // beside it, at -236 + 136 = -100 from the right edge.
    const Node opener = menu.box("MenuOpener").at(anchor::center, {20, 196}).landscapeAt(anchor::center, {136, 0});
    opener.roundButton("OpenFloatMenu", "icons/menu", Hue::Purple, 96).onClick(hud, &GameHuds::onOpenFloatMenu);

    // A child of the opener, so it goes along when the menu changes place. Its layer puts it under
    // the windows and also under the tap hint, which is one layer higher.
    const Node flyout = opener.box("FloatMenu").onLayer(kit::layer::windows - 2);
    auto& animation = flyout.add<WindowAnimation>();
    animation.animatedSections = {{flyout.object(), -1, -1}};
    // The size overshoots to 1.06 at 65 percent of the curve and then settles at 1.
    animation.curve = {{0, 0}, {0.65f, 1.06f}, {1, 1}};
    animation.fadeInDuration = animation.fadeOutDuration = 0.2f;
    animation.eLDscaleMultiplier = 1;
    animation.openSound = "level/open_window";
    animation.closeSound = "level/close_window";
    hud.floatMenu = animation;

    const Node card = flyout.card("Switches").dock(anchor::bottom, {0, -78}).pad({14, 14, 18, 28}).blocking();
    // Returns the slash and not the button, so xMusic and xSound are the overlays that mark a
    // switch as off. The handler comes as a member pointer, which lets one helper serve both
    // switches.
    const auto addSwitch = [&](const char* name, Picture picture, void (GameHuds::*flip)()) {
        const Node button = card.roundButton(name, std::move(picture), Hue::Blue, 112).onClick(hud, flip);
        return button.icon("Off", "icons/slash", 96).at(anchor::center, {0, 4});
    };
    hud.xMusic = addSwitch("MusicSwitch", "icons/music", &GameHuds::onMusicFloatMenu);
    hud.xSound = addSwitch("SoundSwitch", "icons/sound", &GameHuds::onSoundFloatMenu);
    card.roundButton("CloseFloatMenu", "icons/arrow_down", Hue::Purple, 96).onClick(hud, &GameHuds::onCloseFloatMenu);
}

void levelScene::addNotes(Node ui, GameHuds& hud) {
    // In landscape the tower reaches the top of the screen, and must stay in sight for the aim.
    const Node description = addNote(ui, "BoosterDescription", looks[0].icon);
    Node(*description->parent()).landscapeAt(anchor::topRight, {-columnMiddle, -168});
    description.landscapeSize(440, 310);
    // The landscape card is 440 wide. Beside the picture, with insets of 256 and 40, only 144
    // units would be left for the text; without it, insets of 34 on both sides leave 372.
    description["Picture"].oriented([](Node node, bool landscape) { node->setActive(!landscape); });
    description["Title"].oriented([](Node node, bool landscape) {
        node.stretch(landscape ? Insets(34, 34, 30, 190) : Insets(256, 40, 26, 130));
    });
    description["Text"].oriented(
        [](Node node, bool landscape) { node.stretch(landscape ? Insets(34, 34, 120, 44) : Insets(256, 40, 96, 40)); });
    hud.powerUpDescriptionWindow = description;
    // The first booster's icon merely fills the frame at the start; through this node the HUD can
    // put in another.
    hud.powerUpImage2 = description["Icon"];
    hud.puTitle2 = description["Title"];
    hud.puDescription2 = description["Text"];

    const Node news = addNote(ui, "Achievement", "icons/trophy");
    hud.achivementDescriptionWindow = news;
    // Over the result it keeps clear of that window's title and of the advertising banner.
    const Node above = Node(*news->parent()).scaled(0.64f).onLayer(kit::layer::effects);
    hud.newsOverResult = above.at(anchor::top, {0, -170}).landscapeAt(anchor::topLeft, {304, -90});
    // In play it comes up from behind the booster bar, at the tower's foot.
    const Node foot = ui.box("NewsInPlay").scaled(0.64f).behind();
    // A second place for the same card, which is built under the other one. Both have the scale
    // 0.64, so moving the news between them does not change its size.
    hud.newsInPlay = foot.at(anchor::bottom, {0, 299}).landscapeAt(anchor::bottom, {0, 78});
    // Larger fonts make up for the scale: 68 comes out at about 44 and 58 at about 37, against 52
    // and 40 in the unscaled description.
    hud.achivementTitleTxt = news["Title"].font(68);
    hud.achivementDescriptionTxt = news["Text"].font(58);
}
