// The flat maps, from which the path mode's levels were started and paid for with troops.

#include "map/legacy/flat_maps.h"

#include "core/legacy/time_in_background.h"
#include "data/texts.h"
#include "level/effects/screens.h"
#include "level/legacy/default_counter_power_ups.h"
#include "level/legacy/troops.h"
#include "map/legacy/first_drums.h"
#include "map/legacy/scrollers.h"
#include "map/legacy/set_status_tower.h"
#include "scenes/controller.h"
#include "scenes/kit/kit.h"
#include "scenes/map/legacy/older_maps.h"
#include "storage/legacy/sqlite_queries_class.h"
#include "storage/legacy/version_db.h"
#include "ui/screen_translators.h"

using FS::Handlers::InertialScroll;
using kit::Node;
using kit::plain;
using Queries = SQLiteQueriesClass;

namespace {

/// A section's picture, and the road that it shows.
constexpr Vec2 sectionSize{1920, 3840};
// The period goes three times into a section's height of 3840, so a section holds six bends and
// their spacing carries on evenly into the next section.
constexpr float roadSwing = 420, roadPeriod = 1280;
constexpr int sectionCount = 5;

constexpr const char* troopKinds[] = {"soldier", "archer", "goblin", "spider", "fauno"};

Picture portraitOf(const std::string& troop) {
    return "invaders/" + troop + "_portrait";
}

Node addStage(Scene& scene) {
    addController(scene, "music/map");
    const Node ui = kit::screen(scene);
    ui.veil("Sea", kit::colors::sky);
    kit::backKey(ui);
    return ui;
}

// Works for any fitter with the fields mapCanvas and map. The sheet it makes is looked up again as
// "View" by both scene builders, so keep the name and call this before the lookup.
template <class Fitter>
void fitToWidth(Node ui, Node map) {
    auto& fitter = ui.add<Fitter>();
    fitter.mapCanvas = ui.sheet("View");
    fitter.map = map;
}

Node addSection(Node map, std::string name, float y) {
    const Node panel = map.image(std::move(name), {}, sectionSize.x, sectionSize.y).at(anchor::center, {0, y});
    // It is unseen at first and has no picture. The flat map passes it on to flatMap::show, the
    // section map leaves it to MapScriptNew.
    panel.get<Image>().visible = false;
    // A hair too tall, so that no seam shows.
    panel->setScale({1, 1.001f, 1});
    return panel;
}

/// It stands on the road's bend of that number, counted upwards from a section's middle.
SetStatusTower& addTower(Node map, float middle, int level, int bend, int stars) {
    // Bends lie half a period apart: bend 0 is 320 above the middle, bend 1 is 960 above it and
    // bend -1 is 320 below. Odd bends go left and even ones right. A negative odd bend leaves a
    // remainder of -1, which still counts as odd.
    const float y = middle + roadPeriod * (static_cast<float>(bend) / 2 + 0.25f);
    const Node icon = map.box("Tower" + std::to_string(level), 400, 480)
                          .at(anchor::center, {bend % 2 ? -roadSwing : roadSwing, y + 120});
    // The tower is not ready when it is answered. The caller has to set estado and then call
    // setStatus, as both builders do.
    auto& tower = icon.add<SetStatusTower>();
    tower.level = level;
    tower.torreNormal = "map/flat/tower";
    tower.torreDestruida = "map/flat/tower_broken";
    tower.torreGemaNormal = "map/flat/tower_gem";
    tower.torreSiguiente = "map/flat/tower_next";
    tower.torreGemaSiguiente = "map/flat/tower_gem_next";
    tower.gema = "map/flat/gem";

    icon.image("Plinth", "map/button_locked", 420, 300).at(anchor::center, {0, -130});
    const Node body = icon.image("Body", {}, 420, 480).at(anchor::center, {0, 40});
    tower.towerImg = body;
    tower.gemaImg = body.icon("Gem", {}, 130).at(anchor::center, {0, 190});
    tower.iconActionImg = body.icon("Action", {}, 190);
    tower.timerFull = icon.icon("Timer", "icons/clock", 150).at(anchor::center, {170, 150}).hidden();
    const Node empty = icon.row("StarsEmpty").gap(0).at(anchor::bottom, {0, -40});
    // Lies exactly over the grey row. An unearned star only has its image made invisible, so it
    // keeps its place and the others do not move: with two stars, the third spot shows the grey
    // one beneath.
    const Node earned = icon.row("StarsCounter").gap(0).at(anchor::bottom, {0, -40});
    for (int star = 0; star < 3; ++star) {
        empty.icon("Star", "icons/star_grey");
        earned.icon("Star", "icons/star").get<Image>().visible = star < stars;
    }
    tower.starsBG = empty;
    tower.starsCounter = earned;
    icon.title("Number", plain(level), 130).at(anchor::bottomLeft, {10, 120});
    return tower;
}

void addTroopBar(Node ui) {
    const Node bar = ui.card("Troops").asRow().gap(16).dock(anchor::bottom).blocking();
    bar.add<SetPosition>();
    // The counter is given the row while that is still empty; the loop below fills it.
    bar.add<CharCounter>().characters = bar.row("Entries").gap(16);
    for (const char* troop : troopKinds) {
        const Node entry = bar["Entries"].box(std::string(troop) + "Entry", 170, 180);
        entry.icon(troop, portraitOf(troop), 130).dock(anchor::top);
        entry.icon("Lock", "icons/lock", 70).at(anchor::center, {44, 0})->setActive(!Queries::isUnlocked(troop));
        entry.image("Plate", "ui/pill", 166, 58).dock(anchor::bottom).get<Image>().slices.scale = 0.6f;
        entry.label("Count", plain("-"), 34).size(150, 48).dock(anchor::bottom, {0, 8});
    }
}

/// A sheet that is shown by being switched on, with a panel that is its only other child.
Node addPlainWindow(Node ui, std::string name, Vec2 size) {
    const Node sheet = ui.sheet(std::move(name)).onLayer(kit::layer::windows).blocking().hidden();
    sheet.veil("Shade", kit::colors::ink.withAlpha(0.6f));
    // The panel is answered, not the sheet, so whoever wants to show the window must switch on the
    // panel's parent.
    return sheet.image("Panel", "ui/window", size.x, size.y).scaleToFit(50).asColumn().gap(30).pad(60);
}

Node addCloseButton(Node panel) {
    return panel.roundButton("Close", "icons/close", kit::Hue::Red, 120).at(anchor::topRight, {-30, -24});
}

/// Answers how to open it for a level.
std::function<void(int)> addRequirements(Node ui, Object& map) {
    // Both windows are built once, hidden, and then used again for each level. The answered
    // function only refills the second one and shows it.
    const Node message = addPlainWindow(ui, "Message", {800, 360});
    message.label("Text", "noTroops", 54).maxWidth(640);
    const Node dismiss = addCloseButton(message);
    dismiss.onClick(dismiss.add<CloseMessage>(), &CloseMessage::close);

    const Node panel = addPlainWindow(ui, "Requirements", {1106, 652});
    auto& closer = panel.add<CloseReqs>();
    closer.windReq = panel;
    addCloseButton(panel).onClick(closer, &CloseReqs::close);
    const Node title = panel.ribbon("Ribbon", plain(" ")).at(anchor::top);
    const Node needs = panel.well().row("Needs").gap(50).pad(30);
    // Each tile is named after its troop, which is how the opener finds it again.
    for (const char* troop : troopKinds) needs.tile(troop, portraitOf(troop), {}, 190);

    auto& starter = panel.add<RunLevel>();
    starter.mapa = map;
    // Both references point to components on the panel that holds this button, so they last as
    // long as it does.
    panel.button("Play", "jugar").onClick(starter, [&starter, &closer, message] {
        starter.runLevel();
        if (!starter.runGame) return;
        closer.close();
        message->parent()->setActive(true);
    });

    // This closure outlives the call, so the nodes are copied into it. Only the starter is held by
    // reference, as it belongs to the panel.
    return [&starter, panel, title, needs](int level) {
        starter.level = level;
        title.get<Text>().text = texts::game("nivel") + " " + std::to_string(level);
        for (const char* troop : troopKinds) {
            // A troop that the level does not ask for has its tile switched off. The tile must be
            // switched on again for the next level that needs it, hence the call in both cases.
            const int count = Queries::getRequerimentLevelChar(level, troop);
            needs[troop]->setActive(count > 0);
            needs[troop].get<Text>().text = std::to_string(count);
        }
        panel->parent()->setActive(true);
    };
}

// Finished levels come first, whatever their status says. Otherwise a level is open if its own
// status is above Locked or if the level before it is finished: with level 3 done, level 4 is Next
// even while its own status is still Locked.
int lookOf(int level) {
    if (Queries::getFinishedLevel(level) != 0) return SetStatusTower::Conquered;
    const bool open =
        Queries::getStatusLevel(level) > SetStatusTower::Locked || Queries::getFinishedLevel(level - 1) != 0;
    return open ? SetStatusTower::Next : SetStatusTower::Locked;
}

void addOlderTitleStart(Node ui) {
    const Node version = ui.title("Version", plain(olderMaps::version), 36).dock(anchor::topRight, {24, 16});
    ui.add<VersionDB>().version = version.onLayer(kit::layer::screen + 1);
    ui.add<timeInBackground>();
    auto& powers = ui.add<DefaultCounterPowerUps>();
    powers.Freeze = powers.Reverse = 9;
    powers.DestroyPower = powers.SlowMotion = 6;
    powers.Swap = powers.Comodin = 3;
}

void buildFlatMap(Scene& scene) {
    const Node ui = addStage(scene);
    addOlderTitleStart(ui);
    Control& area = ui.sheet("DragArea").add<Control>();
    const Node map = ui.box("Map");
    fitToWidth<SetSizeMap>(ui, map);
    map.add<ScrollMap>().area = area;

    auto& script = ui.add<MapScript>();
    script.canvasRect = ui["View"];
    script.map = map;
    for (int i = 0; i < 3; ++i) {
        // The top section gets the highest number: i = 0 lies at 3840 and shows "2", i = 1 lies at
        // 0 and shows "1", i = 2 lies at -3840 and shows "0".
        script.listMaps[i] = addSection(map, "Panel", sectionSize.y * static_cast<float>(1 - i));
        flatMap::show(*script.listMaps[i], std::to_string(2 - i));
    }

    addTroopBar(ui);
    const auto openLevel = addRequirements(ui, map.object());
    for (const int level : Queries::getAllLevels()) {
        // Level 3 takes bend 0, just above the middle section's centre. Level 1 gets bend -2,
        // whose road point is 960 below that centre, and higher levels climb from there.
        SetStatusTower& tower = addTower(map, 0, level, level - 3, Queries::getStars(level));
        tower.estado = lookOf(level);
        tower.setStatus();
        // Locked towers get no handler at all, so a tap on them opens nothing. The closure copies
        // openLevel, a local of this function, along with the level.
        if (tower.estado != SetStatusTower::Locked) Node(tower.object()).onClick([=] { openLevel(level); });
    }
}

/// Runs the scroller of a section map, and has the sections follow it.
class SectionScroller : public Component {
public:
    // This and the next field must be set before the first update, which uses both without a test.
    // The builder does so right after adding the component.
    Ref<InertialScroll> scroll;
    Ref<MapScriptNew> sections;

private:
    void onUpdate() override {
        // The order matters: the height must be known before the controller runs, and the sections
        // come last so that they follow this frame's scrolling. The height is worked out anew each
        // time because it depends on the scale: 19200 at scale 1, 9600 at scale 0.5.
        scroll->Reset();
        scroll->contentHeight = sectionSize.y * sectionCount * object().scale().y;
        scroll->ScrollController();
        sections->changeMap();
    }
};

void buildSectionMap(Scene& scene) {
    const Node ui = addStage(scene);
    Control& area = ui.sheet("DragArea").add<Control>();
    const Node map = ui.box("Map").at(anchor::top);
    fitToWidth<SetScale>(ui, map);
    map.add<MapPosition>().posMap = ui.box("Start").at(anchor::top);

    auto& driver = map.add<SectionScroller>();
    driver.scroll = map.add<InertialScroll>();
    driver.scroll->area = area;
    driver.sections = ui.add<MapScriptNew>();
    driver.sections->canvasRect = ui["View"];
    driver.sections->indexMap = 1;
    // A drag calls changeMapV3 as it happens, on top of the changeMap in each update.
    area.dragged.connect(driver, [&driver](Vec2) { driver.sections->changeMapV3(); });
    // Sections hang downwards from the map's top edge: the first is named "4" with its middle at
    // -1920, the last is named "0" with its middle at -17280.
    for (int i = 0; i < sectionCount; ++i)
        driver.sections->maps.push_back(
            addSection(map, std::to_string(sectionCount - 1 - i), -sectionSize.y * (static_cast<float>(i) + 0.5f)));

    // One tower in each look; a tap gives it the next.
    constexpr int looks = SetStatusTower::Conquered;
    for (int look = 1; look <= looks; ++look) {
        // All of them stand around the first section's middle, each look one bend lower than the
        // one before: look 1 on bend 1, look 2 on bend 0.
        SetStatusTower& tower = addTower(map, -sectionSize.y / 2, look, 2 - look, look / 2);
        tower.estado = look;
        tower.setStatus();
        Node(tower.object()).onClick(tower.object().add<ClickButtonLvl>(), &ClickButtonLvl::click).onClick([&tower] {
            // The last look leaves a remainder of 0 and so starts again at 1; an earlier one goes
            // up by one. The picture changes only with the setStatus that follows.
            tower.estado = tower.estado % looks + 1;
            tower.setStatus();
        });
    }

    ui.ribbon("Heading", plain(" ")).at(anchor::top, {0, -100})["Label"].add<TranslatorLevels>();
    const Node gems = ui.pill("Gems", "map/flat/gem", plain(0)).dock(anchor::bottomLeft, {50, 260});
    auto& harvest = gems.add<HarvestGem>();
    // onClick answers the node itself, so this wires the tap and hands over the counter in one go.
    harvest.expCounter = gems.onClick(harvest, &HarvestGem::HarvestExperience);

    const Node hint = ui.ribbon("Hint", plain("Tap a tower")).at(anchor::bottom, {0, 140});
    // The hint ribbon serves as the manager's window here, as this scene has no requirements
    // window.
    ui.add<ProceduralWindowsManager>().LevelRequerimentsWindow = hint;
}

} // namespace

void olderMaps::defineFlatMaps() {
    scenes::define("OlderFlatMap", buildFlatMap);
    scenes::define("OlderSectionMap", buildSectionMap);
}
