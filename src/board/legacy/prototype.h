#pragma once

#include "board/characters/path_point.h"
#include "engine/component.h"
#include "engine/template.h"

#include <functional>
#include <vector>

class Block;
class NPC;

/// The first sketch of the path mode, on a tower of its own. The finger gathers any cubes of one colour; three or more
/// open, and the characters make for the highest ledge. Nothing is won or lost.
class Prototype : public Component {
public:
    /// There is no entry row.
    int ren = 20;
    int col = 30;
    float colHeight = 0.21f;
    int minimunNumBlockSelection = 3;
    /// Makes one cube of the tower.
    std::function<Block*()> gajos;
    Template ledgePrefab;
    std::vector<Ref<NPC>> NpcChars;
    TowerGrid<Block*> blockGrid;

private:
    void onStart() override;
    void onUpdate() override;

    void CreateCilinder();
    void CreateStaticWalls();
    void On_TouchDown(Block* touched);
    void On_TouchUp();
    void resetSelection();
    void route();

    std::vector<Block*> selectedBlocks;
};

/// Walks a character along points that the scene has fixed, a second after the start.
class DynamicWayPointSystem : public Component {
public:
    std::vector<PathPoint> wayPoints;
    Ref<NPC> npc;

private:
    void onStart() override;
};
