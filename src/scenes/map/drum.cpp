// The drum of a map, with its buttons, its marker and the area that scrolls it.

#include "engine/draw/mesh_renderer.h"
#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/world_text.h"
#include "engine/physics.h"
#include "map/decorations/motions.h"
#include "map/drum_rules.h"
#include "map/drum_view.h"
#include "map/level_button.h"
#include "map/move_on_path.h"
#include "map/scenery_halves.h"
#include "map/side_maps.h"
#include "map/swipe_map.h"
#include "scenes/cats/cat.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_scene.h"
#include "scenes/map/world/scenery.h"

using namespace drumShape;
using namespace drumRules;

namespace {

struct DrumLayout {
    int slots;
    float degreesPerSlot;
    /// The drum's angle over the whole scroll range.
    float scrollDegrees;
    /// See `DrumView`.
    float lean, drift;
    float buttonScale;
};

DrumLayout layoutOf(MapKind kind) {
    constexpr float storyStep = 360.f / levelsPerPart;
    // The story's slots lie a little further apart than a level's share of the scroll range.
    constexpr float storyDrift = storyStep * storyLevels / storyDegrees - 1;
    constexpr DrumLayout layouts[] = {
        {levelsPerPart, storyStep, storyDegrees, -9, storyDrift, 1},
        {eventLevels, SwipeMap_v4_SpecialEvent::degreesPerLevel, 360, 11, 0, 1.3f},
        {extraLevels, 360.f / extraLevels, 360, 12, 0, 1.1f},
    };
    return layouts[static_cast<int>(kind)];
}

/// Canvas units of a drag to one degree, at which the ground keeps up with the finger.
constexpr float dragPerDegree = 22;
/// A button leans towards the player like a lectern, so that it can be read up to the horizon.
constexpr float buttonTilt = 20;
constexpr float markerHeight = 2.9f;

SpriteRenderer& addSprite(Object& object, Picture picture, float width, float sortingBias) {
    auto& sprite = object.add<SpriteRenderer>();
    sprite.picture = std::move(picture);
    sprite.size = {width, 0};
    sprite.sortingBias = sortingBias;
    return sprite;
}

void buildUnlockEffect(Object& object) {
    auto& stars = object.add<ParticleSystem>();
    stars.autoDestroy = stars.onTop = true;
    stars.settings = {.pictures = {"icons/star", "ui/sparkle"},
                      .bursts = {{0, 14}, {0.35f, 10}},
                      .lifetime = {0.7f, 1.1f},
                      .speed = {4, 7},
                      .size = {0.5f, 0.9f},
                      .spin = {-200, 200},
                      .drag = 2.5f};
    audio::play("ui/sparkle");
}

void addButtonsAndMarker(MapScene& map, LookAtCameraMapObject& keeper, const DrumLayout& layout) {
    Object& surface = keeper.object();
    map.drum.botones = surface.addChild("Buttons");
    map.drum.bloqueado = "map/button_locked";
    map.drum.siguiente = "map/button_next";
    map.drum.desbloqueado = "map/button_done";

    auto& path = surface.addChild("Path").add<PathEditor>();
    for (int slot = 0; slot < layout.slots; ++slot) {
        const float angle = layout.degreesPerSlot * static_cast<float>(slot);
        mapScene::addLevelButton(*map.drum.botones, slot + 1, onRoad(angle), layout.buttonScale);
        // At the button's far edge and away from the next one, so that the cat hides neither number.
        const float toNext = onRoad(angle + layout.degreesPerSlot).x - onRoad(angle).x;
        const float aside = std::abs(toNext) < 2 ? std::copysign(0.85f, -toNext) : 0;
        const Vec3 feet = pointAt(onRoad(angle).moved(aside, (aside == 0 ? 0.7f : 0.45f) * layout.buttonScale), 1);
        path.path_objs.push_back(path.object().addChild("Node", feet));
    }

    Object& marker = map.marker.object();
    marker.setParent(&surface, Object::Keep::LocalPose);
    keeper.MovingObjects.push_back(marker);
    marker.add<Collider>(Vec3(2.2f, markerHeight, 0.2f), Vec3(0, markerHeight / 2, 0));
    cats::inWorld(marker, "Cat", equippedCat(), markerHeight, "Standing").object().get<Renderer>().sortingBias = 3;
    map.drum.portrait = map.marker;
    map.marker.Swiper = map.drum;
    map.marker.pathToFollow = path;
    map.marker.speed = layout.degreesPerSlot * 0.45f;
    if (map.story) map.marker.nextLevelVFX = {"LevelUnlocked", buildUnlockEffect};
}

void addScrollArea(MapScene& map, const DrumLayout& layout) {
    const kit::Node area = kit::screen(map.scene, "MapScroll", kit::layer::screen - 1).sheet("ScrollArea");
    auto& scroll = area.add<ScrollView>();
    scroll.sharesPointer = true;
    scroll.elastic = false;
    scroll.wheelStep = layoutOf(MapKind::Story).degreesPerSlot * dragPerDegree;
    // Longer than the screen by a fixed length, so that no resize moves the map.
    scroll.content = area.sheet("Content");
    scroll.content->pivot = anchor::top;
    scroll.content->size = {0, layout.scrollDegrees * dragPerDegree};

    DrumMap& drum = map.drum;
    drum.scrollVert = scroll;
    scroll.changed.connect(drum, [&drum](float) { drum.movingY(); });
    scroll.pressed.connect(drum, [&drum] { drum.ClickDown2(); });
    scroll.released.connect(drum, [&drum] { drum.ClickDown(); });
}

/// The ground has no collider, so a wall inside the drum keeps taps from its far side. The cameras stand level with
/// the top of the drum: whatever is behind the axle and lower than that is out of sight.
void addHorizon(Scene& scene) {
    scene.add("Horizon").add<Collider>(Vec3(2 * halfWidth, 2 * radius, 0.1f));
}

/// A stream with a bridge, where one world part meets the next.
Object& addDivider(Object& surface) {
    Object& divider = surface.addChild("WorldDivider");
    const Mesh stream = sheet(48, 1, 0.1f, [](Vec2 uv) {
        const float across = uv.x * 2 - 1;
        const float x = halfWidth * across * (0.3f + 0.7f * std::abs(across));
        return Spot{seamAngle, x}.moved(0, (uv.y - 0.5f) * 1.9f + 0.25f * std::sin(x * 0.6f));
    });
    MeshRenderer& water = addFlat(divider, "Stream", stream, "map/water", order::water);
    water.material.uvTiling = {12, 1};
    water.object().add<Offset_Texture>().scrollSpeed = {0.15f, 0};
    addFlat(divider, "Bridge", decal(onRoad(seamAngle), {3.6f, 2.3f}), "map/bridge", order::bridge);
    return divider;
}

Object& addGiftPlace(LookAtCameraMapObject& keeper, std::string name, int level, int slots) {
    Object& place = addFooting(addUpright(keeper, "GiftPlace", mapScenery::giftSpot(level, slots)));
    place.name = std::move(name);
    return place;
}

void addStoryMarks(SwipeMap_v4& story, LookAtCameraMapObject& keeper) {
    story.worldDivider = addDivider(keeper.object());
    story.FirstGiftInMap = addGiftPlace(keeper, "FirstGiftInMap", firstGiftLevel, levelsPerPart);
    story.SecondGiftMarker = addGiftPlace(keeper, "SecondGiftMarker", middleGiftLevel, levelsPerPart);
    story.GiftMarker = addGiftPlace(keeper, "GiftMarker", levelsPerPart, levelsPerPart);
    story.dificultySign = addUpright(keeper, "HardLevelSign", {});
    showProp(story.dificultySign->addChild("Sign", {-1.7f, -0.3f, -0.6f}), "map/hard_sign", 0.85f);
}

} // namespace

void mapScene::addDrum(MapScene& map) {
    const DrumLayout layout = layoutOf(map.kind);

    // The axle faces backwards, so that a growing angle brings the far side towards the player. The surface faces
    // forwards again.
    auto& view = map.scene.add("Axle").setEuler({0, 180, 0}).add<DrumView>();
    view.lean = layout.lean;
    view.drift = layout.drift;
    view.drum = map.drum.world = view.object().addChild("Drum");
    Object& surface = view.drum->addChild("Surface").setEuler({0, 180, 0});
    auto& keeper = surface.add<LookAtCameraMapObject>();

    addButtonsAndMarker(map, keeper, layout);
    addScrollArea(map, layout);
    addHorizon(map.scene);

    if (map.story) {
        map.story->halves = surface.add<SceneryHalves>();
        addStoryMarks(*map.story, keeper);
    } else if (auto* extra = map.drum.object().find<SwipeMap_SpecialLeveles>()) {
        extra->halves = surface.add<SceneryHalves>();
        extra->GiftMarker = addGiftPlace(keeper, "GiftMarker", extraLevels, extraLevels);
    } else {
        for (const char* piece : {"World_SE_01", "World_SE_02"}) instantiate(templates::load(piece), &surface);
    }
}

LevelButton& mapScene::addLevelButton(Object& holder, int level, Spot spot, float scale) {
    Object& object = holder.addChild("", pointAt(spot, 0.55f * scale));
    object.setEuler({spot.angle - buttonTilt, 0, 0}).setScale(scale);
    object.add<Collider>(Vec3(2.8f, 2.5f, 0.2f));
    auto& button = object.add<LevelButton>();
    button.body = addSprite(object, "map/button_locked", 3, 0);

    auto& label = object.addChild("Number", {0, 0.2f, -0.02f}).add<WorldText>();
    label.style = TextStyle{.size = 1.02f, .wrap = false}.outlined();
    label.box = {2.05f, 1.6f};
    label.sortingBias = 1;
    button.label = label;

    button.starRow = object.addChild("Stars", {0, -0.95f, -0.15f});
    for (int i = 0; i < 3; ++i) {
        const float side = static_cast<float>(i - 1);
        Object& slot = button.starRow->addChild("Star", {side * 0.86f, std::abs(side) * 0.16f, 0});
        addSprite(slot, "icons/star_grey", 1, 1);
        button.earnedStars[i] = addSprite(slot.addChild("Earned"), "icons/star", 1, 1.1f).object();
    }
    button.setLevel(level);
    return button;
}
