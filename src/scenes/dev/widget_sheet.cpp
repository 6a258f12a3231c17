// "WidgetKit", a developer's view of the widget kit.

#include "scenes/controller.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/kit/kit.h"

using kit::Hue;
using kit::plain;

namespace {

// Lays out samples of the kit's widgets on one screen: a panel of buttons and controls, two pills,
// a tray and three windows. Each window has a function that builds and returns it, and the
// screen's builder passes the result straight to the pill or button that opens it. The rows of
// this type pair a word and a sentence in one script with a hue, and feed both the buttons of the
// panel and the lines of the list window. The numbers on show are fixed samples.
struct Sample {
    const char* word;
    const char* sentence;
    Hue hue;
};
// The sentences carry colour markup around a few words, so they also show how a label treats tags
// inside different scripts. Row 0 is used again for the speech bubble in prizeWindow, so the table
// can't be empty.
constexpr Sample samples[] = {
    {"Play", "Tap a <color=#2c9aa9>group of cubes</color> of one colour to bring the tower down.", Hue::Green},
    {"Играть", "Нажми на <color=#2c9aa9>группу кубиков</color> одного цвета, чтобы убрать её.", Hue::Blue},
    {"プレイ", "同じ色の<color=#2c9aa9>キューブ</color>をタップして、タワーをくずそう。", Hue::Purple},
    {"플레이", "같은 색의 <color=#2c9aa9>큐브</color>를 눌러 탑을 무너뜨리세요.", Hue::Orange},
    {"开始游戏", "点击同色的<color=#2c9aa9>方块</color>，让高塔倒下。", Hue::Pink},
    {"เล่นเกม", "แตะ<color=#2c9aa9>กลุ่มลูกบาศก์</color>สีเดียวกันเพื่อทลายหอคอย", Hue::Teal},
};
constexpr const char* boosters[] = {"wand", "plane", "hammer", "tnt", "unicorn"};

// Adds the folder, so "bomb" becomes "icons/bomb". The view is turned into a string first because
// the result needs storage of its own.
Picture icon(std::string_view name) {
    return "icons/" + std::string(name);
}

// Shows a window divided into two halves, goals in one and boosters in the other, with the play
// button below as a child of the window itself.
kit::Window levelWindow(kit::Node ui) {
    const kit::Window window = ui.window("LevelWindow", plain("Level 14"));
    window.topper(170).icon("Crown", "icons/crown", 200).bobbing(6);
    window.stars("Stars", 2);
    const kit::Node halves = window.split();
    const kit::Node goals = halves.well();
    goals.heading("Heading", plain("Goals"));
    const kit::Node tiles = goals.row();
    for (const char* goal : {"bomb", "gift", "heart"}) tiles.tile("Goal", icon(goal), plain(30));
    const kit::Node offer = halves.column().gap(18);
    offer.heading("Heading", plain("Boosters"));
    const kit::Node choices = offer.row();
    // The same word names the node and, through icon, picks the picture, so renaming one changes
    // the other.
    for (const char* booster : {"arrow_bomb", "extra_moves", "shield"})
        choices.squareButton(booster, icon(booster)).badge("Count", plain(3));
    window.button("Play", plain("Play")).width(520).closes(window).pulsing();
    return window;
}

// Shows two bodies in one window, a list and a set of pages, with a tab for each.
kit::Window listWindow(kit::Node ui) {
    const kit::Window window = ui.window("ListWindow", plain("Lettering")).hue(Hue::Blue);
    // The row of tabs is created first to take its place above the bodies, but filled last,
    // because a tab needs the body it shows.
    const kit::Node tabs = window.row("Tabs").gap(12);
    const kit::Node list = window.list("Scripts", 840, 1100).landscapeSize(1400, 600);
    for (const Sample& sample : samples) {
        const kit::Node line = list.card().asRow().fill();
        // The sentence fills the width that the button leaves, so long and short translations line
        // up.
        line.label("Sentence", plain(sample.sentence), 38).fill().align(anchor::left);
        line.button(sample.word, plain(sample.word), sample.hue).small();
    }
    const kit::Node pages = window.pages("Pages", 840, 1100).landscapeSize(1400, 600);
    for (int page = 1; page <= 2; ++page) {
        const kit::Node grid = pages.grid("Page" + std::to_string(page), 2).size(840, 1100).landscapeSize(1400, 600);
        // Four cards stand as two by two in portrait and as a single row in landscape, where the
        // page is 1400 wide but just 600 high.
        grid.oriented([](kit::Node node, bool landscape) { node.asGrid(landscape ? 4 : 2); });
        // Page 1 runs from 1 to 4 and page 2 from 4 to 7, so each page has four cards and pack 4
        // is on both. Pack 4 shows the picture "coins_4", 1000 coins and the price 4.99.
        for (int pack = 3 * page - 2; pack <= 3 * page + 1; ++pack) {
            const kit::Node card = grid.card().fill();
            card.icon("Pile", icon("coins_" + std::to_string(pack)), 220);
            card.amount("Coins", "icons/coin", plain(pack * 250), 60);
            card.button("Buy" + std::to_string(pack), plain(std::to_string(pack) + ".99")).small();
        }
    }
    tabs.tab("ScriptsTab", plain("Scripts")).shows(list);
    tabs.tab("PagesTab", plain("Pages")).shows(pages);
    return window;
}

kit::Window prizeWindow(kit::Node ui) {
    const kit::Window window = ui.window("PrizeWindow", plain("A gift!")).hue(Hue::Orange);
    const kit::Node halves = window.split();
    halves.showcase("Prize", "icons/gift");
    const kit::Node words = halves.column();
    words.bubble().label("Line", plain(samples[0].sentence)).maxWidth(600);
    // Besides its caption the button gets a coin and a price as children, which tests a button
    // with more than one piece of content.
    const kit::Node buy = words.button("Buy", plain("Open"), Hue::Yellow).closes(window);
    buy.icon("Coin", "icons/coin", 80);
    buy.title("Price", plain(120), 62);
    return window;
}

void addControls(kit::Node column) {
    const kit::Node switches = column.row();
    switches.iconToggle("Music", "icons/music");
    switches.iconToggle("Sound", "icons/sound", false);
    switches.toggle("Switch", true);
    switches.toggle("OtherSwitch");
    column.checkbox("Agree", plain("Cats land on their feet"), true);

    const kit::Node bar = column.bar("Bar", 700);
    const kit::Node slider = column.slider("Slider", 700);
    // Connected before the first value is set, so that the change to 0.6 can reach the bar as
    // well. The handler holds a copy of the node handle, since this function's variables are gone
    // when the slider is moved.
    slider.get<Slider>().changed.connect(bar.object(), [bar](float value) { bar.get<Slider>().setValue(value); });
    slider.get<Slider>().setValue(0.6f);
    column.field("Name", plain("Your name"));
}

} // namespace

void developer::buildWidgetSheet(Scene& scene) {
    addController(scene);
    const kit::Node ui = kit::screen(scene);
    ui.background("ui/meadow");
    kit::backKey(ui);

    const kit::Window sheet = ui.panel("Sheet").headroom(50, 190);
    const kit::Node halves = sheet.split();
    const kit::Node buttons = halves.grid("Buttons", 2).gap(20);
    for (const Sample& sample : samples) buttons.button("Sample", plain(sample.word), sample.hue);
    buttons.button("Cream", plain("Later"), Hue::Cream);
    // Shows how the kit draws a button that can't be pressed.
    buttons.button("Off", plain("Locked"), Hue::Red).get<Button>().interactable = false;
    addControls(halves.column());

    const kit::Node lives = ui.pill("Lives", "icons/heart", plain("4 · 12:40"), 440).dock(anchor::topLeft, {50, 36});
    lives["Label"].stretch({92, 100, 8, 20});
    // The window is built here, once, while the screen is being set up; a press just opens it
    // again.
    lives.roundButton("OpenList", "icons/plus", Hue::Green, 96).at(anchor::right, {-40, 4}).opens(listWindow(ui));
    ui.pill("Coins", "icons/coin", plain(1250)).dock(anchor::topRight, {40, 36}).opens(prizeWindow(ui));

    const kit::Node tray = ui.row("Tray").dock(anchor::bottom, {0, 36}).gap(18);
    for (const char* booster : boosters) tray.squareButton(booster, icon(booster)).badge("Count", plain(12));
    tray.roundButton("OpenLevel", "icons/play", Hue::Orange).opens(levelWindow(ui));
}
