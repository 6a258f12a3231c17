#pragma once

/// The three map scenes: "Map", "MapSpecialEvent" and "Map_SpecialLevels". Each piece of them is built by one function,
/// in a file of the same name; map_scene.cpp calls them in the order in which their components start.

#include "scenes/kit/node.h"
#include "storage/map_kind.h"

class Camera;
class DrumMap;
class GameControll;
class LevelButton;
class LoadSE;
class MoveOnPath;
class Scene;
class SwipeMap_v4;
namespace drumShape {
struct Spot;
}

/// What the pieces are wired to.
struct MapScene {
    Scene& scene;
    MapKind kind;
    /// The scene's copy, not the instance.
    GameControll& controller;
    DrumMap& drum;
    /// The same component on the story map; null on the others.
    SwipeMap_v4* story;
    MoveOnPath& marker;
    LoadSE& switcher;
    /// The canvas over the drum.
    kit::Node hud;
    /// Set by `addSky`: the cameras for portrait and landscape, each with a `Backdrop`.
    Ref<Camera> camV, camH;
};

namespace mapScene {

void define();
MapScene build(Scene& scene, MapKind kind);

/// The cameras, the sky and the weather.
void addSky(MapScene& map);
/// The drum with its buttons and marker, and the area that scrolls it.
void addDrum(MapScene& map);
/// The counters of lives and coins, the lives window, the gift system and the gifts on the drum.
void addWealth(MapScene& map);
/// The store and the ways into it; on the story map also the offers, the reward links and the flying cat.
void addStore(MapScene& map);
/// The world chooser and the buttons that lead back; on the event's map also its bar of stars.
void addTravel(MapScene& map);
/// The story map's three standing rewards, each with its button and windows.
void addStarJar(MapScene& map);
void addRoulette(MapScene& map);
void addDailyReward(MapScene& map);
/// The coins and hearts that fly to the counters.
void addCounterEffects(MapScene& map);
/// The weekly contest.
void addContest(MapScene& map);
/// The notifications switch, reward codes, sharing, the follow links, the rating and the feedback mail.
void addOutreach(MapScene& map);

// The older drums use these two as well.

/// `horizon` is a share of the screen's height; `depression` is how far under it the screen's foot looks, as a slope.
Camera& addCamera(Scene& scene, std::string name, float horizon, float depression);
LevelButton& addLevelButton(Object& holder, int level, drumShape::Spot spot, float scale);

} // namespace mapScene
