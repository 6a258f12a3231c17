#include "engine/camera.h"
#include "engine/scene.h"
#include "map/drum_map.h"
#include "map/move_on_path.h"
#include "scenes/map/map_scene.h"

void mapScene::addDrum(MapScene& map) {
    map.camV = map.scene.add("CameraV").add<Camera>();
    map.camH = map.scene.add("CameraH").add<Camera>();
    map.marker.Swiper = map.drum;
}
