// The cameras of a map, the sky behind the drum and the weather before it.

#include "engine/camera.h"
#include "engine/draw/camera_effects.h"
#include "engine/draw/particle_system.h"
#include "engine/scene.h"
#include "map/drum_rules.h"
#include "map/map_background.h"
#include "map/swipe_map.h"
#include "scenes/map/map_scene.h"
#include "scenes/map/world/drum_shape.h"
#include "scenes/map/world/ornaments.h"
#include "scenes/map/world/world_looks.h"

namespace {

/// The cameras stand level with the top of the drum and look straight ahead, so upright props face them squarely.
constexpr Vec3 eye{0, drumShape::radius, -1.96f * drumShape::radius};

// Stands 2 below the cameras and 12 in front of them. The object is returned so that the story map
// can switch each world's weather on and off.
Object& addWeather(Scene& scene, int world) {
    auto& weather = scene.add("Weather" + std::to_string(world), eye + Vec3(0, -2, 12)).add<ParticleSystem>();
    weather.settings = worldLooks::of(world).particles();
    weather.sortingOrder = drumShape::order::weather;
    return weather.object();
}

} // namespace

void mapScene::addSky(MapScene& map) {
    map.camV = addCamera(map.scene, "CameraV", 0.66f, 0.9f);
    map.camH = addCamera(map.scene, "CameraH", 0.75f, 0.96f);
    Object& sky = map.scene.add("Sky", {0, drumShape::radius, 6});
    ornaments::addBird(sky);

    // Event and extra maps have a single world, so its sky and weather are set once and no
    // MapBackground is made.
    if (!map.story) {
        const int world = map.kind == MapKind::Event ? worldLooks::event : worldLooks::extra;
        for (const Ref<Camera>& camera : {map.camV, map.camH})
            MapBackground::setSky(camera->object().get<Backdrop>(), world);
        addWeather(map.scene, world);
        return;
    }

    auto& background = sky.add<MapBackground>();
    map.story->background = background;
    // Each camera gets a second backdrop with the same focus, so that the present sky and the past
    // one line up when both are drawn.
    for (const Ref<Camera>& camera : {map.camV, map.camH}) {
        auto& present = camera->object().get<Backdrop>();
        auto& past = camera->object().add<Backdrop>();
        past.focus = present.focus;
        background.skies.push_back({present, past});
    }
    for (int world = 0; world < drumRules::worldCount; ++world) {
        // The index in the list is the world's number, so the order of this loop matters. All
        // start switched off.
        background.WorldParticules.push_back(addWeather(map.scene, world));
        background.WorldParticules.back()->setActive(false);
    }
}

Camera& mapScene::addCamera(Scene& scene, std::string name, float horizon, float depression) {
    Object& object = scene.add(std::move(name), eye);
    object.tag = "MainCamera";
    auto& camera = object.add<Camera>();
    // The whole view spans a slope of depression / horizon, so the horizon's share of it spans
    // exactly depression. For CameraV, 0.9 / 0.66 / 2 is about 0.68, which gives a field of view
    // of about 68.6 degrees.
    camera.fieldOfView = 2 * glm::degrees(std::atan(depression / horizon / 2));
    // A horizon of 0.5 needs no shift; 0.75 gives 0.5. Shifting the lens instead of tilting the
    // camera keeps the view level.
    camera.lensShift.y = 2 * horizon - 1;
    camera.nearPlane = 2;
    object.add<Backdrop>().focus.y = horizon;
    return camera;
}
