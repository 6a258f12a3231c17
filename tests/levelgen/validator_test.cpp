/*
 * Spoils a small level in one way at a time and checks that the validator names just that fault.
 * Each case works on its own fresh level from soundLevel(), so the cases do not influence each
 * other and their order is free. The last test replaces stored assets instead and checks the pass
 * over the whole set of levels.
 */
#include "levelgen/validator.h"

#include "levelgen/designer.h"
#include "platform/assets.h"

#include <gmock/gmock.h>

#include <functional>

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

constexpr int rows = 8;
constexpr int stone = 99;

// Counts rows from the ground up, while the tower is stored from the top down: row 0 is tower[8]
// and row 8, the hidden one, is tower[0].
int& cell(LevelTemplate& level, int row, int column) {
    return level.tower[rows - row][column];
}

LevelTemplate soundLevel() {
    LevelTemplate level = blankLevel(rows, 4);
    level.setData("moves", 20);
    level.setData("balls", 1);
    // This cell supplies the one ball that the goal asks for, so raising the goal to 2 is enough
    // to make a fault.
    cell(level, 3, 10) = 80;
    return level;
}

} // namespace

TEST(LevelValidator, NamesEachFault) {
    using Level = LevelTemplate&;
    constexpr int gumMachine = 200, poison = 170;
    // Puts the given code directly above the pump in row 1. It is static so that the cases, which
    // capture nothing, can call it.
    static constexpr auto coverPump = [](Level level, int code) {
        level.setData("ballons", 5);
        cell(level, 1, 4) = 270, cell(level, 2, 4) = code;
    };
    // clang-format off
    const std::pair<const char*, std::function<void(Level)>> cases[] = {
        {"no health", [](Level level) { level.setData("towerHealt", 0); }},
        {"no goal", [](Level level) { level.setData("balls", 0); }},
        {"more goals", [](Level level) { for (const char* key : {"c1", "c2", "c3", "c4"}) level.setData(key, 5); }},
        {"cannot show", [](Level level) { level.setData("avalibleMaterials", 7), level.setData("c7", 5); }},
        {"too few \"balls\"", [](Level level) { level.setData("balls", 2); }},
        {"too few \"color5\"", [](Level level) { level.setData("c5", 2); }},
        // Ice is no kind that refills bring, whatever its frequency.
        {"too few \"ices\"", [](Level level) { level.setData("ices", 2), level.setMetaData("ices", 1, 5); }},
        {"too few \"chars\"", [](Level level) {
             // Climbers and waves rise together, because more waves than climbers would be a fault
             // of its own.
             for (const char* key : {"numChars", "waves", "chars", "towerHealt"}) level.setData(key, 2);
         }},
        // Blasts burst balloons, so some to spare will not do; nor will a pump that a stone can stop.
        {"too few \"ballons\"", [](Level level) {
             level.setData("ballons", 5);
             // Eight cells in one row of the tower against a goal of 5: three to spare, and still
             // too few.
             std::fill_n(&cell(level, 2, 0), 8, 250);
         }},
        {"too few \"ballons\"", [](Level level) {
             level.setData("ballons", 5);
             cell(level, 3, 4) = 270, cell(level, 1, 4) = stone;
         }},
        {"too few \"ballons\"", [](Level level) { coverPump(level, gumMachine); }},
        {"too few \"ballons\"", [](Level level) { coverPump(level, poison); }},
        // A totem is collected only together with another.
        {"too few \"matchers\"", [](Level level) { level.setData("matchers", 1), cell(level, 3, 4) = 241; }},
        {"code 400", [](Level level) { cell(level, 2, 2) = 400; }},
        {"hidden row", [](Level level) { cell(level, rows, 4) = 241; }},
        {"fewer climbers", [](Level level) { level.setData("numChars", 2), level.setData("waves", 3); }},
        {"on the ground", [](Level level) { cell(level, 0, 4) = 60; }},
        {"on the ground", [](Level level) { cell(level, 0, 4) = 170; }},
        {"top row", [](Level level) { cell(level, rows - 1, 4) = 250; }},
        {"never reach", [](Level level) { cell(level, 5, 4) = 60, cell(level, 0, 4) = stone; }},
        {"not in play", [](Level level) { cell(level, 2, 2) = 35; }},
        {"walled in", [](Level level) {
             // The four neighbours of the ball at row 3, column 10 turn to stone.
             cell(level, 2, 10) = cell(level, 4, 10) = cell(level, 3, 9) = cell(level, 3, 11) = stone;
         }},
        {"walled in", [](Level level) {
             // Three stones close off row 0, column 5, whose fourth side is the ground. The ball
             // already in the level stays free; the pocket is what makes the fault.
             cell(level, 0, 4) = cell(level, 1, 5) = cell(level, 0, 6) = stone;
             level.setMetaData("balls", 3);
         }},
        {"run out of groups", [](Level level) { level.tower[2].fill(20); }},
    };
    // clang-format on
    EXPECT_THAT(validator::faultsOf(soundLevel()), IsEmpty());
    // The unspoiled level has just been shown to have no faults, so whatever turns up below comes
    // from the spoiling.
    for (const auto& [fault, spoil] : cases) {
        LevelTemplate level = soundLevel();
        spoil(level);
        // ElementsAre with a single matcher demands exactly one fault. A new case therefore has to
        // keep the rest of the level in order, or a second message makes it fail.
        EXPECT_THAT(validator::faultsOf(level), ElementsAre(HasSubstr(fault)));
    }
}

TEST(LevelValidator, NoticesWhatIsMissingOrTwice) {
    // A single star line serves the first event level and leaves the second without one.
    platform::assets().substitute(levelFiles::assetPath("starsse"), "100,200,300\n");
    platform::assets().substitute(levelFiles::assetPath("td1 - 30"), soundLevel().write());
    platform::assets().substitute(levelFiles::assetPath("td1 - 31"), soundLevel().write());
    // The two equal levels are reported once, under the later name. Contains is enough here, since
    // the pass covers all levels and may find more.
    const std::vector<std::string> faults = validator::faultsOfShippedLevels();
    EXPECT_THAT(faults, Contains("tdse1 - 2: it has no star line"));
    EXPECT_THAT(faults, Contains("td1 - 31: it is the same as td1 - 30"));
}
