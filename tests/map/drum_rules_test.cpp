/*
 * Checks the arithmetic that decides which levels, scenery pieces and props the map's drum shows
 * for a given front level. It calls the rules with plain numbers and needs no scene.
 */
#include "map/drum_rules.h"

#include <gtest/gtest.h>

#include <set>

using namespace drumRules;

TEST(DrumRules, EveryFrontLevelShowsOneUnbrokenRunOnItsOwnSlots) {
    for (const auto& [slots, last] : {std::pair{levelsPerPart, storyLevels}, std::pair{extraLevels, extraLevels}})
        for (int front = 0; front <= last; ++front) {
            std::set<int> shown;
            for (int slot = 0; slot < slots; ++slot) {
                const int level = levelInSlot(slot, front, slots);
                // Levels sharing a slot differ by a multiple of slots, so slot 0 holds level 1,
                // then 1 + slots.
                ASSERT_EQ((level - 1) % slots, slot);
                shown.insert(level);
            }
            // The levels are distinct, so a span of slots - 1 leaves no gap between them.
            ASSERT_EQ(*shown.rbegin() - *shown.begin(), slots - 1);
            ASSERT_GE(*shown.begin(), 1);
            ASSERT_TRUE(shown.contains(std::max(front - 3, 1)) && shown.contains(front + 10)) << front;
        }
}

TEST(DrumRules, SceneryChangesBehindThePlayer) {
    const std::pair<int, Pieces> cases[] = {{0, {1, 2}},  {20, {1, 2}}, {21, {3, 2}},    {38, {3, 2}},
                                            {40, {3, 4}}, {64, {5, 4}}, {545, {31, 32}}, {555, {33, 32}}};
    // One piece changes at a time: from 20 to 21 piece 1 gives way to 3, while 2 stays until the
    // front has passed 38.
    for (const auto& [front, pieces] : cases) EXPECT_EQ(storyPiecesAt(front), pieces) << front;
    EXPECT_EQ(storyPieceName(33), "WorldEnd");
    EXPECT_EQ(extraPieceName(extraPiecesAt(14).first), "World_DLC_01");
    EXPECT_EQ(extraPieceName(extraPiecesAt(15).first), "WorldEnd_DLC");
}

TEST(DrumRules, TwoSectionsOfPropsSpanOnePart) {
    EXPECT_EQ(propThreshold(0, 18, 18), 18);
    EXPECT_EQ(propThreshold(1, 1, 18), 18);
    EXPECT_EQ(propThreshold(2, 1, 18), 36);
    EXPECT_EQ(propThreshold(31, 18, 18), storyLevels);
}
