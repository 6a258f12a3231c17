/*
 * Registers the three map scenes and builds them through one function, with the map's kind
 * choosing the drum component and the extra pieces. `build` makes the components that the pieces
 * share, gathers them in a `MapScene` and passes that from piece to piece. The order of the calls
 * matters: a piece may use what earlier ones left in the struct or on the hud.
 */
#include "scenes/map/map_scene.h"

#include "map/load_se.h"
#include "map/move_on_path.h"
#include "map/side_maps.h"
#include "map/swipe_map.h"
#include "scenes/album/album_scene.h"
#include "scenes/controller.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "scenes/map/world/scenery.h"
#include "scenes/overlays.h"
#include "scenes/social/social.h"

namespace mapScene {
namespace {

DrumMap& addDrumMap(Object& object, MapKind kind) {
    if (kind == MapKind::Event) return object.add<SwipeMap_v4_SpecialEvent>();
    if (kind == MapKind::Extra) return object.add<SwipeMap_SpecialLeveles>();
    return object.add<SwipeMap_v4>();
}

} // namespace

MapScene build(Scene& scene, MapKind kind) {
    GameControll& controller = addController(scene, "music/map");
    addLivesDirector(scene);
    addMapSounds(scene);
    Object& swiper = scene.add("Swiper");
    DrumMap& drum = addDrumMap(swiper, kind);
    auto& marker = scene.add("MapPortrait").add<MoveOnPath>();
    // The cameras are still empty here and are set by `addSky`, which therefore comes before
    // `addMenus`, whose fitting copies them.
    MapScene map{
        scene, kind, controller, drum, swiper.find<SwipeMap_v4>(), marker, swiper.add<LoadSE>(), kit::screen(scene),
        {},    {}};

    addSky(map);
    addDrum(map);
    addMenus(map);
    addTravel(map);

    // The pieces of every map.
    kit::backKey(map.hud);
    addWealth(map);
    social::addTo(map);
    albumScene::addSpecialEvent(map);
    addStore(map);
    addOutreach(map);

    if (kind == MapKind::Story) {
        // The pieces of the story map alone.
        addCounterEffects(map);
        albumScene::add(map);
        addContest(map);
        addStarJar(map);
        addRoulette(map);
        addDailyReward(map);
        overlays::addBoosters(map.hud);
    }

    // Last, so that the buttons of the shared pieces and of the story's own can be found by name.
    finishMenus(map);
    return map;
}

void define() {
    // The templates are defined before the scenes, ahead of any build that could ask for them.
    mapScenery::defineTemplates();
    scenes::define("Map", [](Scene& scene) { build(scene, MapKind::Story); });
    scenes::define("MapSpecialEvent", [](Scene& scene) { build(scene, MapKind::Event); });
    scenes::define("Map_SpecialLevels", [](Scene& scene) { build(scene, MapKind::Extra); });
}

} // namespace mapScene
