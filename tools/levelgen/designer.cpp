/*
 * Turns a plan and a set of knobs into a finished level template. A Designer first draws its
 * random style, then builds in a fixed order: the stage of a debut, the motifs, each feature by
 * its role, the colour goals, and last the paint round the shapes. Drawing the stage and the
 * motifs records what was placed and where seats are, and the later steps take positions and goal
 * amounts from these records. Positions are a row counted from the ground and a column that wraps
 * round the tower.
 */
#include "levelgen/designer.h"

#include "levelgen/features.h"
#include "levelgen/motifs.h"
#include "levelgen/progression.h"
#include "levelgen/stages.h"
#include "platform/random.h"
#include "storage/goals.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>

namespace {

using Role = Feature::Role;
using Digit = Feature::Digit;

constexpr int columns = LevelTemplate::columns;
constexpr int stoneCode = 99;
constexpr int ballCode = 80;
constexpr int bombCode = 350;
/// In a debut, nothing but the stage stands within this many columns of the front.
constexpr int stageReach = 4;
// The stage takes 2 * 4 + 1 = 9 columns, the front one and four on either side; these are the
// rest.
constexpr int backColumns = columns - 2 * stageReach - 1;
constexpr int pumpsForBalloons = 3;
constexpr int mostStones = 50;
constexpr int takesWithStone = 24;
/// The bot collects about this many cubes a move of the colours it wants, over all of them.
constexpr float wantedCubesPerMove = 6.5f;
/// About this many refilled cubes a move count towards the next item.
constexpr float refillsPerMove = 4;

int rounded(float value) {
    return static_cast<int>(std::lround(value));
}

// The remainder of a negative number is negative in C++, hence the second step: -1 becomes columns
// - 1, and columns becomes 0.
int wrap(int column) {
    return (column % columns + columns) % columns;
}

class Designer {
public:
    // The plan is kept by reference and must outlive the Designer. Members are initialised in the
    // order of their declaration, so chance has its seed before the palette is shuffled.
    Designer(const LevelPlan& plan, const Knobs& knobs)
        : plan(plan), knobs(knobs), chance(plan.seed + knobs.take), level(blankLevel(plan.rows, plan.colours)),
          palette(plan.colours) {
        std::iota(palette.begin(), palette.end(), 1);
        chance.shuffle(palette);
        for (const Feature* feature : plan.features) {
            traits |= feature->is;
            shunned |= feature->shuns;
        }
        // Drawn before anything that the knobs change, so that turning them leaves the level its character.
        // Stone can wall in a motif's trim, so a long search does without.
        style = {.stone =
                     chance.chance(0.85f) && !(shunned & trait::stone) && knobs.take < takesWithStone && !plan.debut,
                 .staggered = chance.chance(0.5f),
                 .rains = chance.chance(0.3f) && !plan.gentle,
                 .lift = chance.real(),
                 .accent = &chance.pick(Motif::accents()),
                 .colourGoals = chance.integer(1, 4)};
    }

    // The order matters. Motifs leave out the stage's columns, features need the seats and counts
    // that the drawing leaves, colour goals need the final goalCount, and the outline fills only
    // cells that are still empty. A feature with the role Colours does nothing in the loop, as
    // addColourGoals looks for it afterwards.
    LevelTemplate design() {
        if (plan.debut) setStage(*plan.features.front());
        drawMotifs();
        for (const Feature* feature : plan.features) switch (feature->role) {
            case Role::Body:
            case Role::Trim: setShapeGoal(*feature); break;
            case Role::Jewel: setJewels(*feature); break;
            case Role::Invaders: addInvaders(*feature); break;
            case Role::Rings: addRings(); break;
            case Role::Scatter: scatter(*feature); break;
            case Role::Colours: break;
            }
        addColourGoals();
        outlinePaint();
        level.setData("moves", plan.length * 3 / 2);
        return level;
    }

private:
    struct Spot {
        int row, column;
    };

    /// Row 0 is the ground.
    int& cell(int row, int column) { return level.tower[plan.rows - row][wrap(column)]; }
    int colour(int turn) const { return palette[turn % plan.colours]; }
    bool isPaint(int code) const { return code > 0 && code <= plan.colours; }

    // Adding the reach first turns a range on both sides of the front into one from 0: columns -4
    // to 4 become 0 to 8, and 5 becomes 9, which is off the stage.
    bool isOnStage(int column) const { return plan.debut && wrap(column + stageReach) <= 2 * stageReach; }

    /// The column for one of several things that share the way round the tower, or round the back of a stage.
    int spread(int index, int count) const {
        // On a debut each thing gets the middle of its share of the back, so two of them stand
        // about a quarter and three quarters along it. Otherwise the first is at column 0 and the
        // rest follow at even distances.
        return plan.debut ? stageReach + 1 + (2 * index + 1) * backColumns / (2 * count) : index * columns / count;
    }

    // A hazard gains from size only up to 1.3 and is scaled by danger: with size 2 and danger 0.5
    // it gets 0.65 of its share, where another feature gets 2 times its share.
    float budgetOf(const Feature& feature) const {
        return plan.share() * (feature.is & trait::hazard ? std::min(knobs.size, 1.3f) * knobs.danger : knobs.size);
    }

    // A feature without a goal name leaves goalCount alone, so it takes none of the slots that
    // addColourGoals shares out. Any other goal asks for at least 1.
    void setGoal(const Feature& feature, float amount) {
        if (feature.goal.empty()) return;
        level.setData(feature.goal, std::max(rounded(amount), 1));
        ++goalCount;
    }

    // The turn varies the last digit from copy to copy: a Timer runs through 2 to 6, so turn 7
    // adds 4, a Symbol through 1 to 3 and a Charge through 0 to 2.
    int codeOf(const Feature& feature, int code, int turn, bool trim) const {
        switch (feature.digit) {
        case Digit::None: break;
        case Digit::Colour: return code + colour(turn);
        case Digit::Hits: return code + (trim && !plan.gentle && feature.role == Role::Body ? 3 : 2);
        case Digit::Timer: return code + 2 + turn % 5;
        case Digit::Symbol: return code + 1 + turn % 3;
        case Digit::Charge: return code + turn % 3;
        }
        return code;
    }

    int newcomersCode(const Feature& feature, Stage::Digit digit) const {
        switch (digit) {
        case Stage::Digit::Usual: break;
        case Stage::Digit::OfGroup: return feature.code + colour(0);
        case Stage::Digit::First: return feature.code + 1;
        case Stage::Digit::Charged: return feature.code + 2;
        }
        return codeOf(feature, feature.code, 0, false);
    }

    // Copies the stage round the front, with its middle at column 0, and counts the newcomers in
    // placed, so that setJewels adds only what is still lacking. The '.' cells wait for a second
    // pass, because their colour has to differ from neighbours that may not be drawn yet.
    void setStage(const Feature& feature) {
        const Stage& stage = Stage::of(feature);
        std::vector<Spot> calm;
        for (int row = 0; row < plan.rows; ++row)
            for (int x = 0; x < Stage::width; ++x) {
                const Spot spot{row, x - Stage::width / 2};
                int& code = cell(spot.row, spot.column);
                switch (const char part = stage.partAt(row, x)) {
                case '.': calm.push_back(spot); break;
                case '*': code = bombCode; break;
                case 'X': code = newcomersCode(feature, stage.digit), ++placed[&feature]; break;
                default: code = colour(part - 'a');
                }
            }
        for (const Spot spot : calm)
            if (const std::vector<int> others = coloursUnlike(spot); !others.empty())
                cell(spot.row, spot.column) = chance.pick(others);
    }

    // Picks the code for one cell of a motif and counts it for its feature. A '+' falls back to
    // the body when the plan has no trim. With no feature to draw, a stone style leaves '+' cells
    // empty, and a painted one gives them the colour after that of the '#' cells.
    int materialOf(char part, int copy) {
        const Feature* feature = part == '+' && plan.trim() ? plan.trim() : plan.body();
        if (feature) {
            ++placed[feature];
            return codeOf(*feature, feature->code, copy, part == '+');
        }
        if (style.stone) return part == '#' ? stoneCode : 0;
        return colour(copy + (part == '+'));
    }

    // The first text row is the top one, so it lands at base + height - 1. A motif 5 wide at
    // centre 10 covers columns 8 to 12. The material is asked for only when a cell is really
    // written, so parts cut off by the stage are not counted in placed.
    template <class Material>
    void stamp(const Motif& motif, int centre, int base, bool mirrored, Material material) {
        for (int y = 0; y < motif.height(); ++y)
            for (int x = 0; x < motif.width(); ++x) {
                const char part = motif.rows[y][mirrored ? motif.width() - 1 - x : x];
                const Spot spot{base + motif.height() - 1 - y, wrap(centre - motif.width() / 2 + x)};
                if (isOnStage(spot.column)) continue;
                if (part == 'o') seats.push_back(spot);
                if (part == '#' || part == '+') cell(spot.row, spot.column) = material(part);
            }
    }

    int countCopies() {
        const Motif& motif = *plan.motif;
        const float cost = plan.costOf(motif);
        const float danger = plan.trim() && (plan.trim()->is & trait::hazard) ? knobs.danger : 1;
        const float wanted = cost > 0 ? plan.shapeBudget() * knobs.size * danger / cost : 5;
        // Limits the stone over all copies: with 12 '#' cells in the motif, 50 / 12 allows 4
        // copies. The motif's own fewest copies still win over this limit.
        const int stoneLimit = style.stone && !plan.body() ? mostStones / motif.count('#') : motif.mostCopies();
        int copies = std::clamp(std::min(rounded(wanted), stoneLimit), motif.fewestCopies(), motif.mostCopies());
        // Each copy needs one column more than its width, so that neighbours behind the stage do
        // not touch.
        if (plan.debut && motif.stance != Motif::Stance::Wraps)
            copies = std::min(copies, backColumns / (motif.width() + 1));
        // Where even the fewest copies are too many, the goal asks for only a part of them.
        if (const float part = wanted / static_cast<float>(copies); cost > 0 && part < 0.7f) demanded = part + 0.2f;
        return copies;
    }

    void drawMotifs() {
        const Motif& motif = *plan.motif;
        const bool wraps = motif.stance == Motif::Stance::Wraps;

        const int copies = countCopies();
        // Two rows stay free on top, so that there is always room to play.
        const int room = plan.rows - 2 - motif.height();
        // Odd copies are mirrored unless the motif wraps, and in a staggered style they also sit
        // low while the even ones sit at the top. Without staggering, the lift places all copies
        // at one height between row 1 and room.
        for (int copy = 0; copy < copies; ++copy) {
            const bool other = copy % 2 == 1 && !wraps;
            const int base = motif.stance == Motif::Stance::Stands ? 0
                             : style.staggered && !wraps           ? (other ? std::min(room, 1) : room)
                                                         : 1 + rounded(style.lift * static_cast<float>(room - 1));
            const int centre = wraps ? copy * columns / copies : spread(copy, copies);
            stamp(motif, centre, base, other, [&](char part) { return materialOf(part, copy); });
            // An accent goes midway between two copies, and only where the gap leaves two columns
            // beyond its own width. A debut has none.
            if (plan.debut || columns / copies - motif.width() < style.accent->width() + 2) continue;
            stamp(*style.accent, (2 * copy + 1) * columns / (2 * copies), (plan.rows - style.accent->height()) / 2,
                  false, [&](char) { return style.stone && plan.body() ? stoneCode : colour(copy + 2); });
        }
    }

    // Asks for the placed cells, cut down by demanded. If the feature also rains, the goal grows
    // by half of what the refills should bring: cost 0.5 gives frequency 7, and with length 28 and
    // size 1 that is 0.5 * 28 * 4 / 7 = 8 more. Rain is ruled out if any feature of the plan is an
    // anchor. Sums above 20 are rounded to fives, so 23 becomes 25.
    void setShapeGoal(const Feature& feature) {
        float amount = static_cast<float>(placed[&feature]) * demanded;
        if (feature.source) addJewels(feature, feature.source, feature.band, countJewels(feature));
        if (style.rains && (feature.is & trait::falls) && !(traits & trait::anchor)) {
            const int frequency = rounded(12 * feature.cost) + 1;
            level.setMetaData(feature.goal, 0, frequency);
            amount +=
                0.5f * knobs.size * static_cast<float>(plan.length) * refillsPerMove / static_cast<float>(frequency);
            if (amount > 20) amount = 5 * std::round(amount / 5);
        }
        setGoal(feature, amount);
    }

    // Both ends are included. In a low tower the lower end can lie above the upper one; findSeat
    // then finds nothing.
    std::pair<int, int> rowsOf(Feature::Band band) const {
        switch (band) {
        case Feature::Band::Ground: return {0, 1};
        case Feature::Band::Low: return {1, 3};
        case Feature::Band::Middle: return {3, plan.rows - 3};
        case Feature::Band::NearTop: {
            // Three or four rows from the top; lower for a learner, and where that has proved too much.
            const int drop = (plan.learning ? 2 : 0) + static_cast<int>(4 * (1 - knobs.danger));
            // With 12 rows, danger 0.5 and no learner, drop is 2 and the band is rows 5 to 6. The
            // lower limit of 1 keeps the band from going below the ground.
            const int high = std::max(plan.rows - 4 - drop, 1);
            return {high - 1, high};
        }
        case Feature::Band::High: break;
        }
        return {3, plan.rows - 2};
    }

    /// A motif's seat near the column if there is one, or else the nearest free cell. Jewels keep a column each.
    std::optional<Spot> findSeat(const Feature& feature, Feature::Band band, int column, int turn) {
        const auto [low, high] = rowsOf(band);
        // A seat must be off the stage, in a column without a jewel, and empty or merely painted,
        // so obstacles and stone are never overwritten. A sinker also needs a column whose ground
        // cell is not stone.
        const auto fits = [&](Spot spot) {
            const int code = cell(spot.row, spot.column);
            if ((feature.is & trait::sinker) && cell(0, spot.column) == stoneCode) return false;
            return !isOnStage(spot.column) && !jewelColumns[wrap(spot.column)] && (code == 0 || isPaint(code));
        };
        // The added 1 makes the test cover one column to either side: differences of -1, 0 and 1
        // become 0, 1 and 2.
        for (const Spot seat : seats)
            if (seat.row >= low && seat.row <= high && wrap(seat.column - column + 1) <= 2 && fits(seat)) return seat;
        // Tries the whole band in the wanted column before moving aside, up to three columns away.
        // Odd turns search upwards and even ones downwards, so that jewels do not all end up at
        // one height.
        for (const int aside : {0, 1, -1, 2, -2, 3, -3})
            for (int step = 0; step <= high - low; ++step)
                if (const Spot spot{turn % 2 ? low + step : high - step, wrap(column + aside)}; fits(spot)) return spot;
        return std::nullopt;
    }

    // A goal needs at least 3 jewels, anything else 1; the feature's most must not be below that,
    // as std::clamp requires ordered limits.
    int countJewels(const Feature& feature) const {
        const int fewest = feature.goal.empty() ? 1 : 3;
        return std::clamp(rounded(budgetOf(feature) / feature.cost), fewest, feature.most);
    }

    // Returns how many found a seat, which can be fewer than asked for. A count of 0 or less adds
    // nothing.
    int addJewels(const Feature& feature, int code, Feature::Band band, int count) {
        int added = 0;
        for (int turn = 0; turn < count; ++turn)
            if (const auto seat = findSeat(feature, band, spread(turn, count), turn)) {
                cell(seat->row, seat->column) = codeOf(feature, code, turn, false);
                jewelColumns[seat->column] = true;
                ++added;
            }
        return added;
    }

    void setJewels(const Feature& feature) {
        int& count = placed[&feature];
        // Counts what really stands, so the goal stays within reach: with 5 planned and 2 on the
        // stage, 3 more are tried, and if one finds no seat the goal is 4 times the yield. Sources
        // come after this, so jewels get the first choice of columns.
        count += addJewels(feature, feature.code, feature.band, countJewels(feature) - count);
        if (feature.source) addJewels(feature, feature.source, Feature::Band::Low, pumpsForBalloons);
        setGoal(feature, feature.yield * static_cast<float>(count));
        if (feature.goal == "flyingVoodies") {
            level.setData("flyingVoodieSpawnCondition1", ballCode);
            level.setData("flyingVoodieSpawnRate", plan.gentle ? 6 : 4);
        }
    }

    void addInvaders(const Feature& feature) {
        const float pace = (feature.code ? 0.7f : 1) * knobs.danger;
        // In world 2, at danger 1 and with code 0, this gives 3 + 2 = 5 invaders a wave; a feature
        // with a code gets 0.7 of that, rounded to 4. Later worlds than the third add nothing
        // more.
        const int wave = std::clamp(rounded(pace * static_cast<float>(3 + std::min(plan.id.world(), 3))), 2, 6);
        const int waves = std::max(rounded(plan.share() * knobs.size / feature.cost / static_cast<float>(wave)), 1);
        for (int index = 0; index < wave; ++index) {
            // Starts evenly spaced, then moves on past columns with stone on the ground and
            // columns that already have a spawner, so each invader of a wave has its own.
            int column = index * columns / wave;
            while (cell(0, column) == stoneCode || std::ranges::count(level.spawners(), wrap(column))) ++column;
            level.setSpawner(wrap(column));
        }
        level.setData("numChars", wave * waves);
        level.setData("waves", waves);
        level.setData("ironclad", feature.code);
        setGoal(feature, static_cast<float>(wave * waves));
    }

    // Rows are stored as bits. A lift of 0.5 gives row 2, so ringLeft is 4, and ringRight is 8
    // when staggered or 32 when not. A gentle level has only the left one.
    void addRings() {
        const int row = plan.debut ? Stage::newcomersRow : 1 + rounded(2 * style.lift);
        level.setData("ringLeft", 1 << row);
        if (!plan.gentle) level.setData("ringRight", 1 << (row + (style.staggered ? 1 : 3)));
    }

    void scatter(const Feature& feature) {
        const int count = std::clamp(rounded(budgetOf(feature) / feature.cost), 6, 30);
        level.setMetaData(feature.goal, count);
        setGoal(feature, static_cast<float>(count));
    }

    /// Colours also fill up a level whose obstacles can grow no further.
    void addColourGoals() {
        const bool planned = std::ranges::count(plan.features, Role::Colours, &Feature::role) > 0;
        // Without a planned Colours feature, colours join in through the filler or once size
        // reaches 1.7: size 2.2 gives work of 1.
        const float work = std::max(knobs.filler, planned ? knobs.size : knobs.size < 1.7f ? 0 : knobs.size / 2.2f);
        if (work == 0) return;
        const int count = std::min({goalCount == 0 ? style.colourGoals + 1 : std::min(style.colourGoals, 2),
                                    plan.colours - 1, goals::slotCount - goalCount});
        const float moves = plan.share() * work;
        // More goals mean less of each, as they compete for the same moves. For 20 moves, 4
        // colours, 2 colour goals and 1 other goal, this is 130 / (1 + 0.7 + 0.2), about 68, which
        // becomes 70 below.
        const float each =
            moves * wantedCubesPerMove /
            (1 + 0.35f * static_cast<float>(count * (plan.colours - 2)) / 2 + 0.2f * static_cast<float>(goalCount));
        for (int turn = 0; turn < count; ++turn)
            level.setData("c" + std::to_string(colour(turn)), std::clamp(5 * rounded(each / 5), 10, 250));
    }

    // Strikes the colours of the four neighbours from the palette; stone and other codes match
    // nothing there. On the ground the cell stands in for the one below it, and callers ask only
    // about cells they have not filled.
    std::vector<int> coloursUnlike(Spot spot) {
        const auto [row, column] = spot;
        std::vector<int> others = palette;
        for (const int code :
             {cell(row + 1, column), cell(std::max(row - 1, 0), column), cell(row, column - 1), cell(row, column + 1)})
            std::erase(others, code);
        return others;
    }

    /// A painted shape shows only when the cubes round it have other colours.
    void outlinePaint() {
        // Collected first and written afterwards, so that a fresh outline cell does not count as a
        // shape's paint and spread over the tower. A cell with no paint beside it keeps the whole
        // palette and stays empty, as does one whose neighbours use up every colour.
        std::vector<std::pair<Spot, int>> outline;
        for (int row = 0; row < plan.rows; ++row)
            for (int column = 0; column < columns; ++column) {
                if (cell(row, column) != 0) continue;
                const std::vector<int> others = coloursUnlike({row, column});
                if (!others.empty() && others != palette) outline.emplace_back(Spot{row, column}, chance.pick(others));
            }
        for (const auto& [spot, code] : outline) cell(spot.row, spot.column) = code;
    }

    const LevelPlan& plan;
    Knobs knobs;
    Random chance;
    LevelTemplate level;
    /// The level's colours as cell codes, in the order in which it uses them.
    std::vector<int> palette;
    unsigned traits = 0;
    unsigned shunned = 0;
    struct {
        bool stone; ///< What no obstacle draws is of stone, or else of one colour.
        bool staggered;
        bool rains;
        float lift;
        const Motif* accent;
        int colourGoals;
    } style{};
    std::vector<Spot> seats;
    std::array<bool, columns> jewelColumns{};
    // Keyed by address, so the steps that count and the ones that set goals must use the plan's
    // own Feature objects.
    std::map<const Feature*, int> placed;
    float demanded = 1;
    int goalCount = 0;
};

} // namespace

LevelTemplate designLevel(const LevelPlan& plan, const Knobs& knobs) {
    // A copy, so that the extra colours do not reach the caller's plan. It lives until design has
    // returned, which the Designer's reference needs.
    LevelPlan turned = plan;
    turned.colours += knobs.moreColours;
    return Designer(turned, knobs).design();
}

LevelTemplate blankLevel(int rows, int colours) {
    LevelTemplate level;
    // One row more than is played: the cell above the top row is tower[0], which coloursUnlike
    // reads.
    level.tower.resize(rows + 1);
    level.setData("ren", rows);
    level.setData("avalibleMaterials", colours);
    level.setData("minimunNumBlockSelection", 2);
    level.setData("towerHealt", 1);
    return level;
}
