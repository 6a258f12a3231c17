/*
 * Tests level data from single comma-separated cells up to the choice of the file that a level is
 * played from. Templates are parsed from text, or written and substituted for asset files. For the
 * choice of file, `serve` gives each template its own number of moves, and `movesPlayed` reads
 * that number back to tell which one was loaded. Star thresholds and the goal slots are checked
 * from small tables of their own.
 */
#include "storage/level_template.h"

#include "platform/assets.h"
#include "platform/preferences.h"
#include "storage/csv.h"
#include "storage/goals.h"
#include "storage/star_table.h"
#include "support/captured_log.h"

#include <gmock/gmock.h>
#include <set>

using namespace testing;

namespace {

/// Serves a template that can be told by its moves.
void serve(std::string_view name, int moves, int serveCount = 0) {
    LevelTemplate level;
    level.setData("moves", moves);
    level.setServeCount(serveCount);
    platform::assets().substitute(levelFiles::assetPath(name), level.write());
}

// Throws when no template can be loaded, so a missing file fails the test instead of passing for
// some number of moves.
int movesPlayed(MapKind map, int level, bool pathMode = false, int maxLevel = 1) {
    return levelFiles::loadForPlay(map, level, pathMode, maxLevel).value().data("moves");
}

} // namespace

// An empty cell within a line is kept, but the one after the last comma of the first line is
// dropped. Both line endings work, a doubled quote stands for one, and the final newline opens one
// more empty line.
TEST(Csv, ReadsPlainEmptyAndQuotedCells) {
    EXPECT_THAT(csv::read("1,,\"a,\"\"b\"\"\",2,\r\n\n,3\n"),
                ElementsAre(ElementsAre("1", "", "a,\"b\"", "2"), IsEmpty(), ElementsAre("", "3"), IsEmpty()));
}

TEST(LevelTemplate, AnswersFromItsCells) {
    const auto level = LevelTemplate::parse("3,4,0,11,,,2,, +7 ,,,,,,,9\r\n"
                                            ",,,1,6,,,,,,,,,,,305,3\r\n"
                                            "2,,,,,,,,8,,,,,,,,,,,,,,,,,,,,,4\r\n"
                                            ",,,,,,,,,,,,,,,,,,,,,,,,,,,,250,120\r\n"
                                            ",,,1,,2,,,,,,,,,,,,1\r\n"
                                            "11,12\r\n"
                                            "21",
                                            "level");
    // Spaces and a plus sign are accepted, so " +7 " gives 7. The answer is -1 both for an empty
    // cell, as with c2, and for an unknown name, while a written 0 stays 0.
    const std::pair<const char*, int> expected[] = {
        {"ren", 11},  {"towerHealt", 2}, {"moves", 0},    {"c1", 7},
        {"c2", -1},   {"c6", 8},         {"balls", 9},    {"arcade", 1},
        {"chars", 6}, {"col", 30},       {"unknown", -1}, {"flyingVoodieSpawnCondition1", 4}};
    for (const auto& [key, value] : expected) EXPECT_EQ(level.data(key), value) << key;

    // One cell holds two values: the last two digits are the amount and the hundreds are the
    // frequency. 305 for the balls thus gives 5 and 3, and 250 gives 50 and 2. An empty cell gives
    // -1 and 0.
    const std::tuple<const char*, int, int> placed[] = {
        {"balls", 5, 3}, {"ices", 3, 0}, {"flyingVoodies", 50, 2}, {"jails", -1, 0}, {"numChars", -1, 0}};
    for (const auto& [key, amount, frequency] : placed) {
        EXPECT_EQ(level.initialAmount(key), amount) << key;
        EXPECT_EQ(level.frequency(key), frequency) << key;
    }
    EXPECT_EQ(level.metaData("flyingVoodieSpawnRate"), 120);
    // The fifth line marks spawners with a 1, here in columns 3 and 17 counted from 0. The 2 in
    // column 5 does not count.
    EXPECT_THAT(level.spawners(), ElementsAre(3, 17));
    EXPECT_THAT(level.tower, ElementsAre(LevelTemplate::Row{11, 12}, LevelTemplate::Row{21}));
}

TEST(LevelTemplate, ReadsOnlySixteenLines) {
    EXPECT_EQ(LevelTemplate::parse(std::string(16, '\n') + "a note", "level").tower.size(), 11u);
}

TEST(LevelTemplate, EveryGoalHasItsOwnCellAndSurvivesWriting) {
    LevelTemplate level;
    int value = 0;
    // Each goal gets a different number, so if two shared a cell, the earlier one would read back
    // wrong.
    for (const goals::Kind& goal : goals::all()) level.setData(goals::templateKey(goal.key), ++value);
    for (const std::string_view kind : goals::refillKinds()) level.setMetaData(kind, 99, 7);
    // The empty second row must survive as well, or towers would lose rows when written.
    level.tower = {{1, 2, 3}, {}};

    const auto back = LevelTemplate::parse(level.write(), "level");
    EXPECT_EQ(back, level);
    value = 0;
    for (const goals::Kind& goal : goals::all())
        EXPECT_EQ(back.data(goals::templateKey(goal.key)), ++value) << goal.key;
    // The amount has only two digits, and 100 would read back as amount 0 with frequency 1.
    EXPECT_THROW(level.setMetaData("ices", 100), std::invalid_argument);
}

TEST(LevelTemplate, MalformedOnesAreRefusedWithNameLineAndCell) {
    // Lines and cells are counted from 1. The cases are a cell with a stray letter, a number too
    // large for an int, a cell beyond the last column, and a text that ends before its head does.
    const std::pair<std::string, const char*> cases[] = {
        {"1\n2,3x\n\n\n", "bad.csv, line 2, cell 2"},
        {"\n\n\n\n\n1,2,99999999999", "bad.csv, line 6, cell 3"},
        {"\n\n\n\n" + std::string(30, ',') + "1", "bad.csv, line 5, cell 31"},
        {"1\n2", "bad.csv, line 3, cell 1"},
    };
    for (const auto& [text, place] : cases) {
        CapturedLog log;
        platform::assets().substitute(levelFiles::assetPath("bad"), text);
        EXPECT_FALSE(levelFiles::load("bad"));
        EXPECT_THAT(log.problems, HasSubstr(place));
    }
}

TEST(LevelFiles, EachMapAndModeHasItsFamily) {
    int moves = 0;
    // The families get the moves 1 to 6 in this order, and the loops below must visit modes and
    // maps in the same order: first the three maps without path mode, then the same three with it.
    for (const char* family : {"td", "tdse", "tddlc", "tc", "tcse", "tcdlc"})
        serve(fmt::format("{}1 - 9000", family), ++moves);
    moves = 0;
    for (const bool pathMode : {false, true})
        for (const MapKind map : {MapKind::Story, MapKind::Event, MapKind::Extra})
            EXPECT_EQ(movesPlayed(map, 9000, pathMode), ++moves);
}

TEST(LevelFiles, AnAlternativeServesTheFirstLoads) {
    serve("td1 - 9000", 10);
    // The alternative may be served twice. After that the ordinary template takes over for good,
    // and the count kept in the preferences stays at 2.
    serve("td1 - 9000b", 20, 2);
    for (const int moves : {20, 20, 10, 10}) EXPECT_EQ(movesPlayed(MapKind::Story, 9000), moves);
    EXPECT_EQ(platform::prefs().getInt("td1 - 9000b"), 2);
}

TEST(LevelFiles, EndlessVariantsOpenWithProgress) {
    int variant = 0;
    // The moves equal the position of the letter: 0 for the plain name, 1 for "a" and so on up to
    // 6 for "f".
    for (const char* letter : {"", "a", "b", "c", "d", "e", "f"})
        serve(fmt::format("td1 - 10000{}", letter), variant++);
    // Each pair gives the highest level reached and the last variant open to it. At 20 only the
    // plain one is played, and at 21 "a" joins it.
    for (const auto& [maxLevel, highest] : {std::pair{20, 0}, {21, 1}, {60, 1}, {161, 3}, {750, 5}, {751, 6}}) {
        std::set<int> drawn;
        // A hundred draws make it very unlikely that one of at most seven variants stays unseen.
        // The size and the largest value together show that everything from 0 to the highest
        // turned up.
        for (int i = 0; i < 100; ++i) drawn.insert(movesPlayed(MapKind::Story, 10000, false, maxLevel));
        EXPECT_EQ(std::ssize(drawn), highest + 1) << maxLevel;
        EXPECT_EQ(*drawn.rbegin(), highest) << maxLevel;
    }
}

TEST(StarTable, GivesThresholdsAndHardLevels) {
    // Levels count from 1. The missing third threshold of level 2 reads as 0, and the x in the
    // fifth cell marks level 3 as hard.
    const auto table = StarTable::parse("1,2,3\r\n4,5\r\n1200,2500,4000,,x\r\n", "stars");
    EXPECT_EQ(table.thresholds(2), (std::array{4, 5, 0}));
    EXPECT_EQ(table.thresholds(3), (std::array{1200, 2500, 4000}));
    // Level 10000 has thresholds of its own without a line in the table, while levels 0 and 4 lie
    // outside it and get none.
    EXPECT_EQ(table.thresholds(10000), (std::array{7000, 14000, 21000}));
    EXPECT_FALSE(table.thresholds(0));
    EXPECT_FALSE(table.thresholds(4));
    EXPECT_THAT(table.hardLevels(), ElementsAre(3));
    EXPECT_EQ(StarTable::parse(table.write(), "stars").levels, table.levels);
    EXPECT_THAT([] { StarTable::parse("1,2,3\n1,2,many", "stars"); },
                ThrowsMessage<csv::Error>(HasSubstr("stars, line 2, cell 3")));
}

TEST(Goals, FillFourSlotsInTheirOrder) {
    using goals::Slot;
    // A goal of 0 still takes a slot, while the one at -1 does not, and neither does
    // voodieBallons. Slots left over keep their default value.
    EXPECT_THAT(goals::slots({{"ices", 5}, {"color2", 0}, {"jails", -1}, {"voodieBallons", 3}}),
                ElementsAre(Slot{9, 0}, Slot{16, 5}, Slot{}, Slot{}));
    // Five goals compete for four slots. The order is fixed and does not follow the input: color5
    // comes first, then pup1, balls and chars, and the moles drop out.
    EXPECT_THAT(goals::slots({{"moles", 5}, {"chars", 4}, {"balls", 3}, {"pup1", 2}, {"color5", 1}}),
                ElementsAre(Slot{12, 1}, Slot{22, 2}, Slot{15, 3}, Slot{4, 4}));
}
