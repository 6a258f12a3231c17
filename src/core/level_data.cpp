// DataBase: the template and the star thresholds of the level being played or previewed.

#include "core/data_base.h"

#include "core/game_controll.h"
#include "level/hint.h"
#include "platform/log.h"

#include <algorithm>

namespace {

constexpr int lastEndlessVariant = 2;
constexpr float pointsPerCube = 8.3f;
constexpr int scoreBarWidth = 64;
constexpr int scoreBarLeft = -31;
constexpr int rivals = 4;

bool inPathMode() {
    return GameControll::instance->typeGameplay == GameControll::gamplayType::Conquer;
}

} // namespace

// The level is passed in because a preview may show another level than the one in the game
// controller. The three thresholds are stored here for starMarkPosition and the rival scores.
void DataBase::useTemplate(LevelTemplate levelTemplate, int level) {
    towerTemplateGrid = std::move(levelTemplate);
    findTowerTemplate = true;
    star1 = readStarPointsForLevel(1, level);
    star2 = readStarPointsForLevel(2, level);
    star3 = readStarPointsForLevel(3, level);
}

void DataBase::readTowerTemplate() {
    GameControll& game = *GameControll::instance;
    auto found = levelFiles::loadForPlay(game.currentMap(), game.level, inPathMode(), game.maxLevel);
    // On failure the previous template, thresholds and arcadeMode all stay in force.
    if (!found) {
        logWarning("There is no usable template {}", levelFiles::nameOf(game.currentMap(), game.level, inPathMode()));
        return;
    }
    useTemplate(std::move(*found), game.level);
    const int arcade = getTemplateData("arcade");
    // Values above 2 are played as a normal level: 3 becomes 0, while 2 is kept.
    game.arcadeMode = arcade > lastEndlessVariant ? 0 : arcade;
}

void DataBase::readConditionsForLevel(int level, HintsManager* goalPanel) {
    // The replay window opens over a level that may yet go on, with its template and its counters.
    if (GameControll::instance->towerControll && goalPanel) {
        // The goals go into a separate map, so the panel shows the full amounts while
        // winConditions keeps the running counts. The level argument plays no part in this branch.
        Counters fresh;
        for (const goals::Kind& goal : goals::all())
            fresh[std::string(goal.key)] = getTemplateData(goals::templateKey(goal.key));
        goalPanel->clear();
        return goalPanel->showGoals(fresh);
    }
    auto found = levelFiles::load(levelFiles::nameOf(GameControll::instance->currentMap(), level));
    if (!found) return;
    useTemplate(std::move(*found), level);
    if (!goalPanel) return;
    // This overwrites winConditions, which mapWinConditions then shows, so the order matters.
    loadWinConditions();
    goalPanel->clear();
    mapWinConditions(*goalPanel);
}

void DataBase::loadSpawners() {
    charSpawners = towerTemplateGrid.spawners();
}

void DataBase::overrideData() {
    std::vector<LevelDefaults>& levels = inPathMode() ? levelsConquerData : levelsDefendData;
    const int level = GameControll::instance->level;
    // Levels count from 1 and the list from 0. A level outside the list is left alone.
    if (level >= 1 && level <= std::ssize(levels)) levels[level - 1].ren = LevelTemplate::columns - 1;
}

std::optional<int> DataBase::builtInDefault(std::string_view key) const {
    const int level = GameControll::instance->level;
    if (level < 1 || level > std::ssize(levelsDefendData)) return std::nullopt;
    return levelsDefendData[level - 1].find(key);
}

int DataBase::getInitialConditionForLevelDefend(std::string_view key) const {
    // Without a template the built-in value of the current level applies, and failing that the
    // goal is unused. The frequency below falls back to 0 instead, which never matches a spawn.
    return findTowerTemplate ? towerTemplateGrid.initialAmount(key) : builtInDefault(key).value_or(goals::unused);
}

int DataBase::getFrecuencyConditionForLevelDefend(std::string_view key) const {
    return findTowerTemplate ? towerTemplateGrid.frequency(key) : builtInDefault(key).value_or(0);
}

// The tower is stored from the top down while rows count upwards: with ren at 10, row 10 is index
// 0 and row 7 is index 3. Ask this before getGridData, whose at() throws for a row outside the
// tower.
bool DataBase::validRowTemplate(int row) const {
    const int fromTop = getTemplateData("ren") - row;
    return fromTop >= 0 && fromTop < std::ssize(towerTemplateGrid.tower);
}

int DataBase::getGridData(int row, int column) const {
    return towerTemplateGrid.tower.at(getTemplateData("ren") - row).at(column);
}

const StarTable& DataBase::loadStarPoints() {
    return loadStarPoints(GameControll::instance->currentMap());
}

const StarTable& DataBase::loadStarPoints(MapKind map) {
    // The table of each map is loaded on first use and then kept.
    if (!starTables.contains(map)) starTables[map] = StarTable::load(map);
    findTowerTemplate = true;
    return starTables[map];
}

int DataBase::readStarPointsForLevel(int star, int level) {
    return readStarPointsForLevel(star, level, GameControll::instance->currentMap());
}

int DataBase::readStarPointsForLevel(int star, int level, MapKind map) {
    // The star must be 1, 2 or 3, as at() throws for other values. A level without thresholds of
    // its own gets defaultStars.
    return loadStarPoints(map).thresholds(level).value_or(defaultStars).at(star - 1);
}

// Scales a threshold to the bar and clamps it, so the result lies between -31 and 33. With star3
// at 1000, a threshold of 500 gives 32 along the bar and a position of 1. The 64-bit product keeps
// large thresholds from overflowing.
int DataBase::starMarkPosition(int threshold) const {
    // With a top threshold of 0 every score fills the bar.
    const auto along = star3 > 0 ? std::int64_t{threshold} * scoreBarWidth / star3 : 0;
    return static_cast<int>(std::clamp<std::int64_t>(along, 0, scoreBarWidth)) + scoreBarLeft;
}

float DataBase::calcComboValue(int cubes) const {
    // Each cube after the first adds blockValue: with a blockValue of 10, three cubes give 24.9 +
    // 20 = 44.9.
    return static_cast<float>(cubes) * pointsPerCube + static_cast<float>(blockValue * (cubes - 1));
}

// The four places of a level get four different numbers from 1 to 4, and the order shifts by one
// with each level: level 5, position 2 gives 7 % 4 + 1 = 4. A negative remainder gives -1.
int DataBase::getPlushieName(int level, int position) const {
    const int turn = (level + position) % rivals;
    return turn < 0 ? -1 : turn + 1;
}

int DataBase::getPlushiePoints(int position) const {
    // Place 0 gets the top threshold. Place 2 gets the rounded-down mean of the lower two, so 100
    // and 201 give 150.
    const std::array points{star3, star2, (star1 + star2) / 2, star1};
    return position >= 0 && position < rivals ? points[position] : 0;
}

// The level changes only the names. The points come from the thresholds loaded last, so those of
// this level must be loaded first.
std::array<LocalScore, 4> DataBase::getLocalScores(int level) const {
    std::array<LocalScore, rivals> scores;
    for (int place = 0; place < rivals; ++place)
        scores[place] = {getPlushieName(level, place), getPlushiePoints(place)};
    return scores;
}
