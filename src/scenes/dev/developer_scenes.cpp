/*
 * Builds the developers' menu, the toolbar that follows them into later scenes, and the hidden
 * scene with its party of cats, and registers scenes by name. A button made by `tool` loads a
 * scene by its name, opens a window of the menu, or calls a component. The menu has an order to
 * keep: the toolbar comes first, since the cheat panel takes the log viewer from it, and the panel
 * comes before the buttons that call its component. `defineScenes` has to run before a load can
 * find any of the scenes it registers.
 */
#include "scenes/dev/developer_scenes.h"

#include "core/dev/cheetos.h"
#include "core/dev/monitors.h"
#include "core/dev/shortcuts.h"
#include "core/game_controll.h"
#include "engine/tween.h"
#include "scenes/cats/cat.h"
#include "scenes/controller.h"
#include "scenes/economy/legacy/older_economy.h"
#include "scenes/map/legacy/older_maps.h"
#include "storage/legacy/version_db.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace developer {
namespace {

constexpr const char* home = "Developer";

// Each entry is at once the label of a button and the name that is loaded, so it must match the
// name under which the scene is defined.
constexpr const char* olderScreens[] = {
    "OlderDrumMap",  "OlderFlatMap",   "OlderSectionMap",  "FirstDrum",     "PlainDrum",  "SwipeDrum",
    "ScrollBarDrum", "OlderQueue",     "OlderStore",       "OlderRoulette", "OlderComic", "OlderSplash",
    "Cinematic",     "TowerPrototype", "OlderMapTutorial", "LoadingMap",
};
constexpr const char* sheets[] = {"WidgetKit", "CatSheet", "RewardSheet", "ScoreDesk", "TestBench"};

/// The swap mode has no levels of its own.
constexpr int swapLevel = 2;

/// What follows a developer from scene to scene: the way back, the log and the frame time.
Node addToolbar(Scene& scene) {
    // The bar outlives a load, so a second visit to the menu finds the first bar. Without this
    // return the bars would pile up, one for each visit.
    if (Object* kept = scenes::find("DeveloperBar")) return *kept;
    const Node bar = kit::screen(scene, "DeveloperBar", kit::layer::system - 1);
    scenes::keepAcrossLoads(bar.object());
    bar.roundButton("ToDeveloper", "icons/gear", Hue::Grey, 84).dock(anchor::left, {6, 0}).onClick([] {
        scenes::load(home);
    });

    const Node frameTime = bar.label("FrameTime", {}, 38).dock(anchor::topLeft, {10, 4}).hidden();
    frameTime.tint({0, 0, 0.5f, 1}).add<FrameRateController>();

    auto& viewer = bar.add<LogViewer>();
    const Node log = bar.card("LogViewer").dock(anchor::bottom, {0, 20}).blocking().hidden();
    viewer.label = log.label("Lines", {}, 30).size(940, 600).align(anchor::bottomLeft);
    const Node buttons = log.row();
    tool(buttons, "Clear").onClick(viewer, &LogViewer::clear);
    // The handler holds its own copy of the node, since the locals are gone by the time of a
    // click.
    tool(buttons, "Hide", Hue::Red).onClick([log] { log->setActive(false); });
    return bar;
}

Node addGroup(Node parent, const char* heading, int columns) {
    const Node well = parent.well(heading);
    well.heading("Heading", plain(heading));
    return well.grid("Buttons", columns).gap(12);
}

void addLinks(Node group, std::span<const char* const> names, Hue hue) {
    // Only the pointer is captured. That holds because the names are literals in constant arrays,
    // which last as long as the program; a name from a temporary string would dangle.
    for (const char* name : names) tool(group, name, hue).onClick([name] { scenes::load(name); });
}

void playInSwapMode() {
    // Loads a level under the mode "Defend" and sets the mode afterwards. In the other order,
    // whatever the load writes to `typeGameplay` would replace Match.
    GameControll::instance->loadLevel(swapLevel, "Defend");
    GameControll::instance->typeGameplay = GameControll::gamplayType::Match;
}

void buildDeveloperScene(Scene& scene) {
    addController(scene);
    addLivesDirector(scene);
    // Either a new bar or the one kept from an earlier visit. Its parts are looked up by name
    // below, so "LogViewer" and "FrameTime" must keep their names.
    const Node bar = addToolbar(scene);
    const Node ui = kit::screen(scene);
    ui.background("ui/meadow");
    kit::backKey(ui);
    ui.add<VersionDB>().version = ui.title("Version", plain(olderMaps::version), 36).dock(anchor::topRight, {24, 16});

    const kit::Window menu = ui.panel("Menu", plain(home)).headroom(30);
    const Node halves = menu.split();
    const Node left = halves.column("Left");
    // Both the tools and the paw button call this component, so the panel is made before any
    // button.
    Cheetos& cheats = addCheatPanel(ui, bar["LogViewer"].object());

    const Node tools = addGroup(left, "Tools", 2);
    tool(tools, "Cheats", Hue::Green).onClick(cheats, &Cheetos::open);
    tool(tools, "Levels", Hue::Green).opens(addLevelChooser(ui));
    tool(tools, "Resets", Hue::Green).opens(addResetPanel(ui));
    tool(tools, "Links", Hue::Green).opens(addLinkBuilder(ui));
    tool(tools, "Probes", Hue::Green).opens(addProbes(ui));
    tool(tools, "Log", Hue::Green).onClick(cheats, &Cheetos::reporterOn);
    // The label belongs to the toolbar and not to this scene, so the choice stays in force after
    // the next load.
    tool(tools, "FrameRate", Hue::Green).onClick([label = bar["FrameTime"]] { label->setActive(!label->isActive()); });
    tool(tools, "ToMap", Hue::Orange).onClick(ui.add<TestBack>(), &TestBack::clickBack);
    addLinks(addGroup(left, "Sheets", 2), sheets, Hue::Teal);

    const Node older = addGroup(halves.column("Right"), "Older screens", 2);
    addLinks(older, olderScreens, Hue::Purple);
    tool(older, "PathMode", Hue::Purple).onClick([] { GameControll::instance->loadLevel(1, "Conquer"); });
    tool(older, "SwapMode", Hue::Purple).onClick(playInSwapMode);

    menu.pictureButton("Paw", "icons/paw", 90).at(anchor::topLeft, {90, -70}).onClick(cheats, &Cheetos::showCheats);
    menu.pictureButton("Egg", "map/egg", 110)
        .at(anchor::topRight, {-90, -70})
        .onClick(ui.add<EasterEgg>(), &EasterEgg::callEaster);
}

} // namespace

// The object's name doubles as the untranslated label, which is why `name` is passed twice and
// never moved. The reset panel finds one of its buttons by this name.
Node tool(Node parent, std::string name, Hue hue) {
    const Node button = parent.button(name, plain(name), hue).small().font(36).pad({24, 24, 8, 22});
    // A fixed size keeps short and long names in line: two columns with a gap of 12 take 792
    // units.
    button.widget().size = {390, 96};
    return button;
}

// Unlike the menu it hands music to the controller. The party has one cat for each known id.
void buildHiddenScene(Scene& scene) {
    addController(scene, "music/map");
    const Node ui = kit::screen(scene);
    ui.background("scenery/backdrop_carnival");
    kit::backKey(ui);

    const Node stage = ui.column("Stage").scaleToFit(50).gap(30);
    auto& credits = stage.add<egs>();
    stage.image("Logo", "startup/logo", 760, 380).bobbing().onClick(credits, &egs::east);
    credits.texto = stage.title("Credits", plain("♥ ♥ ♥"));
    const Node party = stage.grid("Party", 6).gap(6);
    // Six columns in portrait and eight in landscape, where there is more width than height.
    party.oriented([](Node node, bool landscape) { node.asGrid(landscape ? 8 : 6); });
    for (const int id : cats::ids) {
        const Node cat = cats::onCanvas(party, "Cat" + std::to_string(id), id, 220);
        // The node is captured by value, so each cat bounces by itself and needs no entry in a
        // list.
        cat.onClick([cat] { tween::punchScale(cat.object(), Vec3(0.25f), 0.5f); });
    }
    stage.button("Exit", "regresarMapa").onClick(stage.add<ExitEaster>(), &ExitEaster::exit0);
}

// Hands over the builders without running them; a scene is built when it is loaded. A scene
// renamed here must also be renamed in the lists of buttons above, since nothing but the text
// connects them.
void defineScenes() {
    scenes::define(home, buildDeveloperScene);
    scenes::define("WidgetKit", buildWidgetSheet);
    scenes::define("CatSheet", buildCatSheet);
    scenes::define("RewardSheet", buildRewardSheet);
    scenes::define("ScoreDesk", buildScoreDesk);
    scenes::define("TestBench", buildTestBench);
    scenes::define("OlderStore", shop::buildOlderStore);
    scenes::define("OlderRoulette", economy::buildOlderRoulette);
    scenes::define("OlderMapTutorial", olderMaps::buildTutorial);
    scenes::define("Cinematic", buildOlderPolicy);
    scenes::define("OlderComic", buildOlderComic);
    scenes::define("OlderSplash", buildOlderSplash);
    scenes::define("s", buildHiddenScene);
    olderMaps::defineDrums();
    olderMaps::defineFlatMaps();
    scenes::define("OlderQueue", olderMaps::buildWithFirstQueue);
}

} // namespace developer
