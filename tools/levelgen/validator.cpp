/*
 * Judges a level from its template alone and words each fault as a sentence. An Inspection first
 * decodes the whole tower into a grid of places, with row 0 on the ground and the hidden row on
 * top, and then runs its checks on that grid, since several of them look at neighbours or whole
 * columns. The shipped levels are loaded by name and go through the same inspection, and there the
 * star lines and a comparison between levels come on top.
 */
#include "levelgen/validator.h"

#include "board/obstacles/item_codes.h"
#include "board/rules/cell_code.h"
#include "board/rules/grid.h"
#include "levelgen/endless.h"
#include "playtest/level_id.h"
#include "storage/goals.h"
#include "storage/star_table.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

namespace validator {
namespace {

using enum conditionType;

constexpr int columns = LevelTemplate::columns;
constexpr int mostColours = 7;
/// With this many cubes that refills always reach, a tower without a single group is beyond all likelihood.
constexpr int fewestOpenCells = 60;
/// A walled-off pocket with fewer cubes soon has no group to hit its items with.
constexpr int smallestPocket = 4;

// By default it is a plain cube, and so are the cells for which the template has no row.
struct Place {
    bool stone = false;
    std::optional<conditionType> item;
    int digit = 0;

    bool holds(std::initializer_list<conditionType> kinds) const { return item && isAmong(*item, kinds); }
    // A prisoner cannot sink past one of these, and the search for a pocket stops at them as it
    // does at a stone.
    bool isFixture() const {
        return holds({iceGenerator, ballonGenerator, voodieBallonGenerator, laserAuto, laserManual, sewingMachine,
                      blockGenerator});
    }
    bool isAnchor() const { return item && holdsItsColumn(*item); }
    // An item outside this list keeps its cell from counting as a cube, both for the size of a
    // pocket and for the room to find groups.
    bool showsCube() const { return !stone && (!item || holds({bubble, curtain, bbomb, bchameleon, flyingVoodie})); }
};

class Inspection {
public:
    explicit Inspection(const LevelTemplate& level)
        : level(level), rows(std::max(level.data("ren"), 0)), places(TowerSize{rows + 1, columns}) {
        // The template lists its rows from the top down, so tower[0] is the hidden row. With 10
        // rows and only 8 written, the loop starts at row 3, which reads tower[7], and rows 0 to 2
        // stay plain cubes.
        for (int row = std::max(rows + 1 - static_cast<int>(level.tower.size()), 0); row <= rows; ++row)
            for (int col = 0; col < columns; ++col) {
                const int written = level.tower[rows - row][col];
                const CellCode code = readCellCode(written, mostColours);
                const auto order = code.hasItem ? itemOfCode(code.condition, code.digit) : std::nullopt;
                const bool isKnown = order || code.isStatic || written == CellCode::vacant;
                // Codes from 0 to 7 pass as they are. A higher one must stand for an item, a
                // static cell or a vacant one.
                refuse(written < 0 || (written > mostColours && !isKnown),
                       fmt::format("no cell has the code {}", written));
                places(row, col) = {code.isStatic, order ? std::optional(order->kind) : std::nullopt, code.digit};
            }
        // This has to be settled before checkCell runs, which looks at plain cubes too when the
        // level scatters something.
        scatters = std::ranges::any_of(goals::all(), [&](const goals::Kind& goal) {
            return level.data(goal.key) > 0 && level.initialAmount(goal.key) > 0;
        });
        checkSettings();
        if (level.data("arcade") == 0) checkGoals();
        for (int row = 0; row < rows; ++row)
            for (int col = 0; col < columns; ++col) checkCell(row, col);
        // Those in sight may agree and go while it waits, and one that is left alone can match nothing.
        for (int col = 0; col < columns; ++col)
            refuse(places(rows, col).holds({matcher}), "a totem waits in the hidden row");
        checkRoom();
    }

    std::vector<std::string> faults;

private:
    void refuse(bool wrong, std::string fault) {
        // The same sentence is kept once, so ten walled-in items make one fault.
        if (wrong && std::ranges::count(faults, fault) == 0) faults.push_back(std::move(fault));
    }

    int count(conditionType kind) const {
        int total = 0;
        for (int row = 0; row <= rows; ++row)
            for (int col = 0; col < columns; ++col) total += places(row, col).item == kind;
        return total;
    }

    /// A pump sinks with its column, and makes nothing once it has come to rest under a stone, or under
    /// something that no tap takes away.
    bool hasSurePump() const {
        // Going up the column, each fixture or pool8 overwrites the verdict, so the uppermost one
        // decides. A pump in row 3 counts, but not with a pool8 in row 6, nor when it stands in
        // the top visible row. A stone at any visible height rules the column out.
        for (int col = 0; col < columns; ++col) {
            bool pump = false, stone = false;
            for (int row = 0; row < rows; ++row) {
                const Place& place = places(row, col);
                if (place.isFixture() || place.holds({pool8})) pump = row < rows - 1 && place.holds({ballonGenerator});
                stone = stone || place.stone;
            }
            if (pump && !stone) return true;
        }
        return false;
    }

    void checkSettings() {
        refuse(level.data("towerHealt") < 1, "the tower has no health");
        refuse(level.data("numChars") < level.data("waves"), "there are fewer climbers than waves");
        refuse(level.data("moves") < 1 && level.data("arcade") != 1, "there are no moves");
        const int colours = level.data("avalibleMaterials");
        refuse(colours < 2 || colours > mostColours, "the number of colours is out of range");
    }

    /// How much of a goal the level is sure to give; none when there is no end to it.
    std::optional<int> supplyOf(std::string_view goal) const {
        // With 4 colours in play, color4 has no end and color5 has a supply of 0.
        if (goal.starts_with("color") && goal.size() == 6)
            return goal.back() - '0' <= level.data("avalibleMaterials") ? std::nullopt : std::optional(0);
        if (goal == "chars") {
            // With 10 climbers, 2 jails and a health of 3, two may arrive before the tower falls,
            // so 10 + 2 - 2 = 10 are sure.
            const bool enter = level.data("waves") > 0 || !level.spawners().empty();
            // One that arrives is gone without having counted.
            return (enter ? level.data("numChars") : 0) + count(voodieJail) - (level.data("towerHealt") - 1);
        }
        // One blast along a row bursts any number, so only those that a pump makes can be counted on.
        if (goal == goalKeyOf(ballon)) return hasSurePump() ? std::nullopt : std::optional(0);
        if (goal.starts_with("pup")) return std::nullopt;
        if (level.frequency(goal) > 0 && std::ranges::count(goals::refillKinds(), goal) > 0) return std::nullopt;

        // The search has no end of its own: a goal key that gets this far must belong to a kind
        // from bubble on. A new goal without such a kind needs a branch above.
        auto kind = bubble;
        while (goalKeyOf(kind) != goal) kind = static_cast<conditionType>(static_cast<int>(kind) + 1);
        // The larger number counts, not the sum: 3 in the cells and an initial amount of 5 give 5.
        // For laserManual only those in the cells count.
        const int placed = std::max(count(kind), kind == laserManual ? 0 : level.initialAmount(goal));
        if (kind == matcher && placed < 2) return 0;
        const bool renewed =
            (placed > 0 && isAmong(kind, {sewingMachine, laserManual})) || (kind == ice && count(iceGenerator) > 0);
        return renewed ? std::nullopt : std::optional(placed);
    }

    void checkGoals() {
        int total = 0;
        for (const goals::Kind& goal : goals::all()) {
            const int amount = level.data(goals::templateKey(goal.key));
            if (amount <= 0) continue;
            ++total;
            refuse(goal.hudId == 0 || goal.key == "color7", fmt::format("the HUD cannot show \"{}\"", goal.key));
            // An endless supply is replaced by the amount itself, which is never more than itself,
            // so it passes. A goal of 5 with a supply of 4 is refused.
            refuse(amount > supplyOf(goal.key).value_or(amount), fmt::format("there are too few \"{}\"", goal.key));
        }
        refuse(total == 0, "there is no goal");
        refuse(total > goals::slotCount, "there are more goals than the HUD has slots");
    }

    // Works on visible cells and needs the whole grid, since a prisoner depends on what lies below
    // it and an item on the cells around it. Fixtures, prisoners and pool8 are exempt from the
    // test for being walled in.
    void checkCell(int row, int col) {
        const Place& place = places(row, col);
        refuse(row == 0 && place.holds({prisoner, pool8}), "a prisoner or poison starts on the ground");
        refuse(row == rows - 1 && place.holds({ballon, voodieBallon}), "a balloon starts in the top row");
        refuse(place.holds({colorLego, jail, poolColor}) && place.digit > level.data("avalibleMaterials"),
               "an item is bound to a colour that is not in play");
        if (place.holds({prisoner})) {
            // A stone counts here only on the ground, while a fixture blocks from any row below
            // the prisoner.
            bool blocked = places(0, col).stone;
            for (int below = 0; below < row; ++below) blocked = blocked || places(below, col).isFixture();
            refuse(blocked, "a prisoner can never reach the ground");
        }
        // What the game scatters can land on any cube.
        if (place.item ? !place.isFixture() && !place.holds({prisoner, pool8}) : scatters && !place.stone)
            refuse(!isWithinReach({row, col}), "an item is walled in");
    }

    /// Whether enough cubes lie on the item's side of the walls that never go.
    bool isWithinReach(Cell start) const {
        // A flood fill from the item, which goes round the tower by wrapping the columns and stops
        // as soon as it has found enough cubes. Cells with other items are passed through even if
        // they add no cube.
        TowerGrid<char> seen(TowerSize{rows + 1, columns});
        int cubes = 0;
        for (std::vector<Cell> open{start}; !open.empty() && cubes < smallestPocket;) {
            const Cell cell = open.back();
            open.pop_back();
            // The row is tested before the grid is touched, as neighbours above and below are
            // added unchecked. Marking a cell as seen in the same step keeps it from being counted
            // twice.
            if (cell.row < 0 || cell.row >= rows || std::exchange(seen(cell), true)) continue;
            if (places(cell).stone || places(cell).isFixture()) continue;
            cubes += places(cell).showsCube();
            open.insert(open.end(), {{cell.row + 1, cell.col},
                                     {cell.row - 1, cell.col},
                                     {cell.row, (cell.col + 1) % columns},
                                     {cell.row, (cell.col + columns - 1) % columns}});
        }
        return cubes >= smallestPocket;
    }

    /// Nothing reshuffles a tower, and what lies under an anchor is not refilled.
    void checkRoom() {
        // Each column is counted from the top down to its first anchor or fixture. A stone does
        // not end the count but adds nothing, and a total of exactly 60 is enough.
        int open = 0;
        for (int col = 0; col < columns; ++col)
            for (int row = rows - 1; row >= 0 && !places(row, col).isAnchor() && !places(row, col).isFixture(); --row)
                open += places(row, col).showsCube();
        refuse(open < fewestOpenCells, "the tower can run out of groups");
    }

    const LevelTemplate& level;
    // Must stay declared before places, whose size is computed from it during construction.
    int rows;
    TowerGrid<Place> places;
    bool scatters = false;
};

// Gives the first fault alone, since each test relies on the one before. With 20 moves a win
// brings at least 20 * 40 = 800 points, so a first star at 800 passes and one at 801 does not.
std::vector<std::string> faultsOfStars(const StarTable& table, int number, int moves) {
    const auto stars = table.thresholds(number);
    if (!stars) return {"it has no star line"};
    const auto [one, two, three] = *stars;
    if (one < 1 || two <= one || three <= two) return {"its stars do not rise"};
    if (one > moves * pointsOfPoorestMove) return {"a win may earn no star"};
    return {};
}

} // namespace

std::vector<std::string> faultsOf(const LevelTemplate& level) {
    return Inspection(level).faults;
}

std::vector<std::string> faultsOfShippedLevels() {
    std::vector<std::string> faults;
    const auto report = [&](std::string_view name, const std::vector<std::string>& found) {
        for (const std::string& fault : found) faults.push_back(fmt::format("{}: {}", name, fault));
    };
    std::map<std::string, std::string> namesByContent;
    // Returns the moves for the star check, or 0 when the template does not load, which makes the
    // caller skip that check.
    const auto inspect = [&](const std::string& name) {
        std::optional<LevelTemplate> level = levelFiles::load(name);
        report(name, level ? faultsOf(*level) : std::vector<std::string>{"the template is missing or malformed"});
        if (!level) return 0;
        const int moves = level->data("moves");
        // The moves are blanked before the level is written out as a key, so two levels that
        // differ in nothing else are still twins. They must be read first, as the caller needs
        // them.
        level->setData("moves", 0);
        // The first level with some content keeps its entry, so each later twin is reported
        // against that one.
        if (const auto [twin, isNew] = namesByContent.emplace(level->write(), name); !isNew)
            report(name, {"it is the same as " + twin->second});
        return moves;
    };

    std::map<MapKind, StarTable> tables;
    for (const MapKind map : {MapKind::Story, MapKind::Event, MapKind::Extra}) tables[map] = StarTable::load(map);
    for (const LevelId level : LevelId::all())
        if (const int moves = inspect(level.templateName()))
            report(level.templateName(), faultsOfStars(tables[level.map], level.number, moves));
    // The returned moves are dropped, as no stars are checked here, but these levels share the
    // search for twins with those above.
    for (const auto& endless : designEndlessLevels()) inspect(endless.first);
    if (!tables[MapKind::Story].thresholds(LevelId::storyStarLines)) report("stars", {"the table is too short"});
    return faults;
}

} // namespace validator
