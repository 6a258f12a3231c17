/*
 * Checks the order of planned levels and the content of the stored story levels. The first two
 * tests walk the plans in sequence and compare each story plan with its neighbour or with the
 * features met so far; lessons and plans of other maps are left out. The third loads the level
 * files themselves and decodes their cells, so it judges what the player meets and not what was
 * planned.
 */
#include "levelgen/progression.h"

#include "board/obstacles/item_codes.h"
#include "board/rules/cell_code.h"
#include "levelgen/features.h"
#include "storage/level_template.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

TEST(Progression, NothingComesBeforeItsDebutAndNeighboursDiffer) {
    const LevelPlan* previous = nullptr;
    // The vector lives as long as the loop and is walked by reference, because previous points
    // into it; a copy per round would leave that pointer dangling.
    for (const std::vector<LevelPlan> plans = planLevels(); const LevelPlan& plan : plans) {
        if (plan.id.map != MapKind::Story || plan.id.isLesson()) {
            // A lesson or another map breaks the chain, so the level after it has no neighbour to
            // differ from.
            previous = nullptr;
            continue;
        }
        SCOPED_TRACE(plan.id.title());
        for (const Feature* feature : plan.features) EXPECT_LE(feature->debut, plan.id.number) << feature->name;
        if (previous) {
            EXPECT_NE(plan.motif, previous->motif);
            EXPECT_NE(plan.features.front(), previous->features.front());
            // After a hard level the win rate must rise by more than 0.15: a hard plan at 0.40
            // needs a successor above 0.55.
            EXPECT_TRUE(!previous->hard || plan.winRate > previous->winRate + 0.15f);
        }
        previous = &plan;
    }
}

TEST(Progression, EveryWorldHasItsBanditsAndEveryFeatureAnEasySecondLevel) {
    std::map<int, int> banditLevels;
    std::set<const Feature*> practised;
    for (const LevelPlan& plan : planLevels()) {
        if (plan.id.map != MapKind::Story || plan.id.isLesson()) continue;
        // Only the leading feature is sure to outlast the tuning.
        banditLevels[plan.id.world()] += plan.features.front()->role == Feature::Role::Invaders;
        // The strict comparison leaves out the debut itself, and insert reports true once per
        // feature, so only the first later level using it must be a learning one.
        for (const Feature* feature : plan.features)
            if (feature->debut < plan.id.number && practised.insert(feature).second)
                EXPECT_TRUE(plan.learning) << plan.id.title() << ": " << feature->name;
    }
    // Adding a zero still creates a world's entry, so a world without bandits fails here instead
    // of being skipped.
    for (const auto& [world, count] : banditLevels) EXPECT_GE(count, 10) << "world " << world + 1;
}

TEST(Progression, TheStoryShowsEveryKindThatCanBePlaced) {
    std::set<conditionType> met;
    bool rings = false, snake = false;
    for (int number = 1; number <= LevelId::storyLevels; ++number) {
        const LevelTemplate level = levelFiles::load(levelFiles::nameOf(MapKind::Story, number)).value();
        rings = rings || level.data("ringLeft") > 0;
        if (level.initialAmount("jellys") > 0) met.insert(conditionType::jelly);
        for (const LevelTemplate::Row& row : level.tower)
            for (const int cell : row) {
                const CellCode code = readCellCode(cell, level.data("avalibleMaterials"));
                snake = snake || code.hasEater;
                if (const auto item = itemOfCode(code.condition, code.digit); item && code.hasItem)
                    met.insert(item->kind);
            }
    }
    EXPECT_TRUE(rings && snake);
    for (std::size_t index = 0; index < conditionTypeNames.size(); ++index) {
        using enum conditionType;
        const auto kind = static_cast<conditionType>(index);
        // Works in both directions: the three listed kinds must be absent from the story and all
        // others present, so a newly named kind fails until a level shows it or this list names
        // it.
        EXPECT_EQ(met.contains(kind), !isAmong(kind, {bomb, star, voodie})) << nameOf(kind);
    }
}
