#pragma once

#include "board/rules/chain_cause.h"
#include "board/rules/grid.h"
#include "engine/object.h"
#include "engine/template.h"

#include <vector>

class Block;
class NPC;
class TowerControll;

/// The older way to play, beside the board on its object. The player drags a path over cubes of one colour, which then
/// stand out of the wall as ledges; the player's own characters climb them, and the first to reach the top wins the
/// level. Only the developers' level chooser starts it.
class PathMode : public Component {
public:
    /// Shown where a path changes colour.
    Template chainParticle;
    /// Put on every open cube.
    Template ledgePrefab;
    /// A path that the finger slides off is played at once.
    bool allowChains = true;

    /// Called in every step while the finger is down (path_selection.cpp).
    void swipeSelection(Block* touched);
    /// This mode's chain step.
    void resolvePath(ChainCause cause);
    /// The lowest row of the path; above any tower while there is none.
    int minOnActualSelection() const;

    // The characters (path_mode.cpp).

    void spawnCharsWall();
    /// Sends each to the highest ledge that it can reach, as soon as the board takes touches again.
    void route();

    // Suggestions for an idle player (path_suggestions.cpp).

    /// Seconds without a move before a search.
    int suggestionFrecuency = 10;
    /// After this many searches in vain the characters give up.
    int noPlayCounterLimit = 2;

    void startSuggestions() { run(findNpcsNextMoveCoroutine()); }
    void resetFireSuggestionCounter();

private:
    void onCreate() override;
    void onUpdate() override;

    bool mayFollow(const Block& last, const Block& next) const;
    void extendPath(Block& cube);

    Routine npcPathCoroutine();
    void routeOne(NPC& npc, const std::vector<Cell>& taken);
    int sideTowardsLastChain(int npcCol) const;

    Routine findNpcsNextMoveCoroutine();
    bool findNpcsNextMove();
    void clearLastBlinkingBlocks();
    void reconfigureTower();

    TowerControll* board = nullptr;
    std::vector<Ref<Object>> blinkingBlocks;
    int fireSuggestionCounter = 1;
    int noPlayCounter = 0;
};

/// Gives an open cube its ledge, and takes it from a closed one.
void showLedge(Block& cube, const Template& ledge);
