// DataBase: the goals, lose counters and spawn frequencies of the level being played.

#include "core/data_base.h"

#include "core/game_controll.h"
#include "level/camera_controll.h"
#include "level/hint.h"
#include "platform/log.h"

#include <algorithm>

namespace {

// A missing key reads as 0 and is not inserted, so looking up a counter cannot create one.
int valueOf(const Counters& counters, std::string_view key) {
    const auto counter = counters.find(key);
    return counter == counters.end() ? 0 : counter->second;
}

} // namespace

void DataBase::loadWinConditions() {
    for (const goals::Kind& goal : goals::all())
        setWinCondition(goal.key, getDataForLevelDefend(goals::templateKey(goal.key)));
}

void DataBase::resetConditions() {
    for (const goals::Kind& goal : goals::all()) setWinCondition(goal.key, goals::unused);
}

void DataBase::setWinCondition(std::string_view key, int value) {
    winConditions[std::string(key)] = value;
}

// Returns true only if the goal was still open. The count stops at 0, so 2 left and an amount of 5
// give 0. It is stored before checkConditions runs, because that reads winConditions to decide
// whether the level is won.
bool DataBase::updateWinCondition(std::string_view key, int amount) {
    const auto counter = winConditions.find(key);
    if (counter == winConditions.end()) {
        logInfo("MISING CONDITION KEY {}", key);
        return false;
    }
    int& left = counter->second;
    if (left <= 0) return false;

    GameControll& game = *GameControll::instance;
    left = std::max(left - amount, 0);
    if (left == 0) game.checkConditions();
    if (game.cameraControll) game.cameraControll->mapWinConditions();
    return true;
}

// An endless level is never won, and the path mode also needs at least one of winChars. Goals at 0
// or below count as met.
bool DataBase::winConditionsAchived() const {
    const GameControll& game = *GameControll::instance;
    if (game.arcadeMode != 0) return false;
    if (game.typeGameplay == GameControll::gamplayType::Conquer && game.winChars < 1) return false;
    return std::none_of(winConditions.begin(), winConditions.end(), [](auto& goal) { return goal.second > 0; });
}

void DataBase::mapWinConditions(HintsManager& goalPanel) const {
    goalPanel.showGoals(winConditions);
}

void DataBase::setLooseCondition(std::string_view key, int value) {
    looseConditions[std::string(key)] = value;
}

void DataBase::updateLooseCondition(std::string_view key, int amount) {
    GameControll& game = *GameControll::instance;
    // A negative amount gives moves back: -3 raises the counter by 3 and lowers numCombo by 3.
    // This comes before the early return, so numCombo changes even when the counter is already at
    // 0.
    if (key == "moves" && amount < 0) game.numCombo += amount;

    const int before = valueOf(looseConditions, key);
    // A counter that has reached 0 stays there, even if moves are added later.
    if (before <= 0) return;
    setLooseCondition(key, std::max(before - amount, 0));
    // The delayed check lets the board settle after the last move, which may still meet a goal.
    if (before <= amount) game.checkConditionsDelayed();
}

bool DataBase::looseConditionsAchived() const {
    const GameControll& game = *GameControll::instance;
    const bool lostByCharacters = game.typeGameplay == GameControll::gamplayType::Conquer
                                      ? game.winChars < 1 && game.leftChars == 0
                                      : game.winChars >= game.towerHealt;
    // Only a counter at exactly 0 loses the level; a negative one is ignored.
    return lostByCharacters || std::any_of(looseConditions.begin(), looseConditions.end(),
                                           [](auto& counter) { return counter.second == 0; });
}

void DataBase::setFrecuencyCondition(std::string_view key, int value) {
    frecuencyConditions[std::string(key)] = value;
}

bool DataBase::matchFrecuencyForCondition(std::string_view key, int totalBlocksDestroyed) const {
    const int frequency = valueOf(frecuencyConditions, key);
    // A frequency of 4 matches at 4, 8 and 12 destroyed blocks, and also at 0. The first test
    // keeps a zero frequency out of the remainder.
    return frequency > 0 && totalBlocksDestroyed % frequency == 0;
}

void DataBase::loadArcadeFrecuency() {
    // An endless level has no goals, so its goal cells hold the intervals.
    for (const std::string_view kind : goals::refillKinds())
        setArcadeFrecuencyInterval(kind, getConditionForLevelDefend(kind));
    setArcadeFrecuencyInterval("curtains", getConditionForLevelDefend("curtains"));
}

void DataBase::setArcadeFrecuencyInterval(std::string_view key, int value) {
    // An unused cell becomes 0, which increaseDecreaseFrecuency takes as no change. Negative
    // intervals have a meaning of their own there.
    frecuencyInterval[std::string(key)] = value == goals::unused ? 0 : value;
}

// The sign of the interval gives the direction and its size the step. With 10 and a frequency of
// 3, the frequency falls to 2 at 10 blocks and to 1 at 20, where it stays, so matches come more
// often. With -10 it rises by one at the same counts, and matches become rarer.
void DataBase::increaseDecreaseFrecuency(std::string_view key, int totalBlocksDestroyed) {
    const int interval = valueOf(frecuencyInterval, key);
    if (totalBlocksDestroyed < 1 || interval == 0 || totalBlocksDestroyed % interval != 0) return;

    const int frequency = valueOf(frecuencyConditions, key);
    if (interval < 0) {
        setFrecuencyCondition(key, frequency + 1);
        logInfo("{}Frecuency Decreased to: {}", key, frequency + 1);
    } else if (frequency >= 2) {
        setFrecuencyCondition(key, frequency - 1);
        logInfo("{}Frecuency Increased to: {}", key, frequency - 1);
    }
}
