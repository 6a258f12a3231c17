// DataBase: the progress of the achievements.

#include "core/data_base.h"

#include "core/game_controll.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "tutorial/game_tutorial.h"

#include <fmt/ranges.h>

#include <algorithm>

// Counts the player's progress toward 52 goals, one slot per index in achivements, with the goal
// for each slot in this table. Progress and claim states are loaded from the save by
// initAchivements, and until that has run isOpen turns updates away. A game occurrence picks a
// list of indexes, and setAchivement passes the new value to storeAchivement, which caps and saves
// it, then announces the goal if it was just reached. syncAchivements instead stores totals from
// the level database without announcing them. The index is the key in the save, so new goals
// belong at the end.
const std::array<int, DataBase::achivementAvailable> DataBase::achivementReachValue{
    50,  100, 250, 200, 450, 100, 250, 500, 5,   10,  //
    15,  4,   1,   1,   10,  5,   5,   2,   3,   300, //
    100, 7,   5,   1,   10,  20,  10,  10,  30,  30,  //
    1,   1,   1,   1,   1,   40,  60,  50,  75,  75,  //
    90,  100, 300, 120, 400, 7,   500, 150, 600, 700, //
    800, 900};

namespace {

// Slots added by padding hold 0, which is neither of these two states, so getNextAchivementIndex
// passes over them.
constexpr int readyToClaim = 1;
constexpr int claimed = 2;
constexpr int achievementsPerGift = 10;

// Which achievements count what, the hardest first.
constexpr std::array levelsReached{51, 50, 49, 48, 46, 44, 42, 2, 1, 39, 0, 35, 29, 25, 24, 22};
constexpr std::array starsWon{19, 47, 43, 20, 40, 36, 28};
constexpr std::array invadersStopped{4, 3, 41, 38, 37, 26};
constexpr std::array prisonersRescued{7, 6, 5, 27};
constexpr std::array wandUses{10, 30};
constexpr std::array hammerUses{9, 31};
constexpr std::array planeUses{8, 34};
constexpr std::array tntUses{33};
constexpr std::array unicornUses{32};
constexpr std::array rouletteSpins{21, 23};
constexpr std::array livesBought{12};
constexpr std::array invitationsSent{13};
constexpr std::array livesSent{14};
constexpr std::array picturesShared{15};
constexpr std::array fourBoosters{11};
constexpr int rouletteDays = 45;
constexpr int fiveFriends = 16;
constexpr int friendsAtLevel70 = 17;
constexpr int friendsAtLevel150 = 18;

/// A short array, as an older version of the game stored it, keeps what it has.
std::vector<int> loadPadded(saved::Ints key) {
    std::vector<int> values = key.get();
    // Added slots start at 0, and the save is rewritten only when the array had to grow.
    if (values.size() < DataBase::achivementAvailable) {
        values.resize(DataBase::achivementAvailable);
        key.set(values);
    }
    return values;
}

/// Older saves know the day of the last free spin alone.
int daysSinceSpin() {
    // A stored day that can't be parsed is replaced by today, which gives 0 days and so neither
    // ends nor extends a row.
    const DateTime today = platform::clock().today();
    const std::string lastDay = saved::lastSpinDay.get(saved::lastFreeSpin.get());
    return (today - DateTime::parse(lastDay).value_or(today).date()).days();
}

} // namespace

void DataBase::initAchivements() {
    achivements = loadPadded(saved::achievementProgress);
    achivementsClaim = loadPadded(saved::achievementClaims);
}

// Goes through storeAchivement rather than setAchivement, so goals found to be reached here open
// no window. Levels can only raise progress, while the star total may also lower it.
void DataBase::syncAchivements() {
    int stars = 0;
    for (const MapKind map : {MapKind::Story, MapKind::Event, MapKind::Extra}) stars += SqlQuery::getAllStars(map);
    achivementSincStars(stars);
    const int levelsWon = SqlQuery::getMaxLevel();
    for (const int index : levelsReached)
        if (isOpen(index) && levelsWon > achivements[index]) storeAchivement(index, levelsWon);
}

// The empty check comes first because callers index achivements directly once this returns true.
bool DataBase::isOpen(int index) const {
    return !achivements.empty() && !achivementGranted(index);
}

// The cap keeps progress from passing its goal: level 60 is stored as 50 at index 0. The caller
// must have checked the index and that the arrays are loaded.
void DataBase::storeAchivement(int index, int progress) {
    achivements[index] = std::min(progress, achivementReachValue[index]);
    saved::achievementProgress.set(achivements);
}

// A finished goal is turned away at the top, so addCoins runs only on the call that completes it.
// The value replaces the old one and may be lower, as with a shrinking number of friends.
void DataBase::setAchivement(int index, int progress) {
    if (!isOpen(index)) return;
    storeAchivement(index, progress);
    if (achivementGranted(index)) addCoins(index);
}

void DataBase::advanceAchivements(std::span<const int> indexes, int amount) {
    for (const int index : indexes) setAchivement(index, achivementCurrentVal(index) + amount);
}

// Deeds are dropped while a tutorial exists that doesn't allow achievements; with no tutorial they
// count. GameControll::instance must exist by then.
void DataBase::countDeed(std::span<const int> indexes, int amount) {
    const Ref<GameTutorial>& tutorial = GameControll::instance->gameTutorial;
    if (!tutorial || tutorial->allowAchievements) advanceAchivements(indexes, amount);
}

void DataBase::achivementAddVoodie() {
    countDeed(invadersStopped);
}

void DataBase::achivementAddPlushie() {
    countDeed(prisonersRescued);
}

void DataBase::achivementAddAirDrier() {
    countDeed(wandUses);
}

void DataBase::achivementAddHammer() {
    countDeed(hammerUses);
}

void DataBase::achivementAddAirplane() {
    countDeed(planeUses);
}

void DataBase::achivementAddTNT() {
    countDeed(tntUses);
}

void DataBase::achivementAddUnicorn() {
    countDeed(unicornUses);
}

// Adds the whole goal, 4, so a single call completes it.
void DataBase::achivementFourPowerUps() {
    countDeed(fourBoosters, achivementMaxVal(fourBoosters[0]));
}

void DataBase::achivementUseRoulete() {
    advanceAchivements(rouletteSpins);
    // The row has to be read and the days compared before today is saved below, or the gap would
    // always be 0. With a row of 3, a spin the next day gives 4, another on that same day leaves
    // 4, and one after a missed day starts again at 1.
    const int inARow = achivementCurrentVal(rouletteDays);
    setAchivement(rouletteDays, daysSinceSpin() > 0 ? inARow + 1 : std::max(inARow, 1));
    saved::lastSpinDay.set(platform::clock().today().toString());
}

void DataBase::achivementBuyLives() {
    advanceAchivements(livesBought);
}

void DataBase::achivementSendLives() {
    advanceAchivements(livesSent);
}

void DataBase::achivementSendInvitation() {
    advanceAchivements(invitationsSent);
}

void DataBase::achivementShareScore() {
    // Leaving early once the goal is reached means the check below is true only for the share that
    // completes it, so afShare is called once, at the fifth picture.
    if (!isOpen(picturesShared[0])) return;
    advanceAchivements(picturesShared);
    if (achivementGranted(picturesShared[0])) GameControll::instance->afShare("INGAME");
}

void DataBase::achivementPlayWithFiveFriends(int friends) {
    // Kept even when the goal is finished, since the invite and login analytics report
    // friendCount.
    GameControll::instance->friendCount = friends;
    setAchivement(fiveFriends, friends);
}

void DataBase::achivement2FriendsReach70(int friends) {
    setAchivement(friendsAtLevel70, friends);
}

void DataBase::achivement3FriendsReach150(int friends) {
    setAchivement(friendsAtLevel150, friends);
}

// Takes the stars just gained, whereas achivementSincStars takes the total.
void DataBase::achivementAddStar(int newStars) {
    if (newStars > 0) advanceAchivements(starsWon, newStars);
}

void DataBase::achivementSincStars(int newStars) {
    for (const int index : starsWon)
        if (isOpen(index) && newStars != achivements[index]) storeAchivement(index, newStars);
}

// Unlike syncAchivements, this announces the goals it completes. One call can complete several,
// and the list order then announces the hardest first.
void DataBase::achivementReachLevel(int maxLevel) {
    for (const int index : levelsReached)
        if (maxLevel > achivementCurrentVal(index)) setAchivement(index, maxLevel);
}

// Adds no coins: it opens the description window when there is a camera controller, and otherwise
// only logs.
void DataBase::addCoins(int indexAchivement) {
    if (GameControll::instance && GameControll::instance->cameraControll)
        GameControll::instance->cameraControll->gameHuds->showAchivementDescriptionWindow(indexAchivement);
    logInfo("WIN ACHIVEMENT {}", indexAchivement);
}

// Before loading this compares 0 with 1, the fallbacks of the two getters, so nothing counts as
// granted.
bool DataBase::achivementGranted(int index) const {
    return achivementCurrentVal(index) >= achivementMaxVal(index);
}

std::string DataBase::achivementStatus(int index) const {
    return achivements.empty() ? "" : fmt::format("{}/{}", achivementCurrentVal(index), achivementMaxVal(index));
}

int DataBase::achivementMaxVal(int index) const {
    return achivements.empty() ? 1 : achivementReachValue.at(index);
}

// A broken row reads as 0, but the stored number stays until the next spin overwrites it. A last
// spin yesterday is 1 day ago and keeps the row; 2 days ends it. A row that reached its goal of 7
// no longer expires.
int DataBase::achivementCurrentVal(int index) const {
    if (achivements.empty()) return 0;
    const int progress = achivements.at(index);
    // A day without a spin ends the row.
    const bool rowEnded = index == rouletteDays && progress < achivementReachValue[index] && daysSinceSpin() > 1;
    return rowEnded ? 0 : progress;
}

int DataBase::achivementsGrantedCount() const {
    int count = 0;
    for (int index = 0; index < achivementAvailable; ++index) count += achivementGranted(index);
    return count;
}

// Integer division gives one gift per ten full goals: with 29 granted, 2 gifts are due, so this is
// true while fewer than 2 have been taken.
bool DataBase::availableAchievementReward() const {
    return saved::achievementGifts.get() < achivementsGrantedCount() / achievementsPerGift;
}

// Returns the lowest index that is ready, or -1 when there is none, which includes arrays not yet
// loaded.
int DataBase::getNextAchivementIndex() const {
    logInfo("ASK ACHIVEMENT {}", achivementsClaim);
    const auto ready = std::find(achivementsClaim.begin(), achivementsClaim.end(), readyToClaim);
    if (ready == achivementsClaim.end()) return -1;
    const int index = static_cast<int>(ready - achivementsClaim.begin());
    logInfo("CLAIM ACHIVEMENT {}", index);
    return index;
}

void DataBase::claimNextAchivement() {
    const int index = getNextAchivementIndex();
    if (index < 0) return;
    achivementsClaim[index] = claimed;
    saved::achievementClaims.set(achivementsClaim);
}
