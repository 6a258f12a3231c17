// A sketch of the path mode's map, with the tutorial that it had. It is laid out for a wide screen.

#include "scenes/cats/cat.h"
#include "scenes/controller.h"
#include "scenes/kit/kit.h"
#include "scenes/map/legacy/older_maps.h"
#include "scenes/overlays.h"
#include "tutorial/legacy/map_tutorial.h"

using kit::Node;

namespace {

// Shared by the tower on the map, its lit double on the overlay and the hand's tapping point,
// which must stay together.
constexpr Vec2 towerPlace{-420, -230};

// The map and the overlay's stage both use this box, so equal coordinates fall on the same spot of
// the screen.
Node addStage(Node parent, std::string name) {
    return parent.box(std::move(name), 1920, 1080).scaleToFit(0);
}

void addMap(Node map, TutorialScript& script, TutorialReqs& requirements) {
    const Node troops = map.card("Troops").asRow().at(anchor::center, {0, -410});
    for (const int cat : {0, 1, 2}) cats::onCanvas(troops, "Climber", cat, 150);
    map.pill("Coins", "icons/coin", kit::plain(0)).at(anchor::center, {300, 460});
    map.pill("Gems", "tutorial/gem", kit::plain(0)).at(anchor::center, {740, 460});
    script.store1 = map.squareButton("PowerStore", "icons/shop").at(anchor::center, {820, -410}).hidden();

    const Node needs = map.card("Requirements").at(anchor::center, {560, -60}).hidden();
    cats::onCanvas(needs, "Climber", 0, 220);
    needs.title("Count", kit::plain(3));
    script.reqs = needs;
    // Capturing by reference works here because both names are references to components on the ui.
    // A local of this function, such as needs, would be gone by the time of the tap, so the card
    // is reached through the script.
    map.pictureButton("Tower", "tutorial/tower", 340).at(anchor::center, towerPlace).onClick(requirements, [&] {
        script.reqs->setActive(true);
        requirements.showTuto();
    });
}

void addWayPoints(Node stage, TutorialScript& script) {
    // The points are empty boxes that only mark places.
    const auto point = [&](float x, float y) { return stage.box("WayPoint").at(anchor::center, {x, y}); };
    script.topScroll = point(640, 250);
    script.bottomScroll = point(640, -250);
    script.posClickHand = point(towerPlace.x - 60, towerPlace.y);
    // The hand's points come in pairs 60 apart. The first of a pair is the outer one for the
    // troops: -360 to -300 leads right, 360 to 300 leads left.
    script.HandRight1 = point(-360, -410);
    script.HandRight2 = point(-300, -410);
    script.HandLeft1 = point(360, -410);
    script.HandLeft2 = point(300, -410);
    script.HandStoreRight1 = point(670, -410);
    script.HandStoreRight2 = point(730, -410);
    script.HandCoin1 = point(50, 460);
    script.HandCoin2 = point(110, 460);
    script.HandGem1 = point(550, 460);
    script.HandGem2 = point(490, 460);
}

} // namespace

void olderMaps::buildTutorial(Scene& scene) {
    addController(scene, "music/map");
    const Node ui = kit::screen(scene);
    ui.background("ui/meadow");
    // Both scripts exist before the layout, because the helpers write the nodes they make into
    // their fields.
    auto& script = ui.add<TutorialScript>();
    auto& requirements = ui.add<TutorialReqs>();
    addMap(addStage(ui, "OlderMap"), script, requirements);

    const Node overlay = ui.sheet("MapTutorial");
    // Added after the map, the veil dims it and blocks taps on it. Whatever should stand out is
    // therefore drawn again on the stage above.
    overlay.veil("Dimming", Color(0, 0, 0, 0.5f)).blocking();
    const Node stage = addStage(overlay, "Stage");
    script.tower = stage.icon("LitTower", "tutorial/tower", 340).at(anchor::center, towerPlace).hidden();
    const Node gemTower = stage.icon("GemTower", "tutorial/tower", 340).at(anchor::center, {620, -100}).hidden();
    gemTower.icon("Gem", "tutorial/gem", 110).at(anchor::top, {0, 40}).bobbing();
    script.Torre = gemTower;
    script.Icon = stage.icon("Sign", "tutorial/sword", 170).at(anchor::center, {620, 190}).hidden();

    const Node panel = stage.image("Panel", "ui/window", 718, 300).at(anchor::center, {0, 120});
    const Node words = panel.label("TutorialText", kit::plain("¡Bienvenido!"), 42).size(0, 0).stretch({50, 50, 34, 60});
    panel.roundButton("Continue", "icons/arrow_right", kit::Hue::Green, 110)
        .at(anchor::bottomRight, {-70, 0})
        .onClick(script, &TutorialScript::Continuar);
    // The two speakers share one overlay, panel and label. The list's type is spelled out because
    // the pointers differ in type and none could be deduced.
    for (OlderMapPanel* speaker : std::initializer_list<OlderMapPanel*>{&script, &requirements}) {
        speaker->tutorial = overlay;
        speaker->background = panel;
        speaker->texto = words;
    }

    addWayPoints(stage, script);
    // It starts at the place of topScroll, and the left hand at that of HandLeft1, turned the
    // opposite way.
    script.theHand = overlays::addHand(stage, "Hand", -90).at(anchor::center, {640, 250}).hidden();
    script.theHandLeft = overlays::addHand(stage, "HandLeft", 90).at(anchor::center, {360, -410}).hidden();
    kit::backKey(ui);
}
