// The game controller's roster of cats, and the worlds through which they are unlocked.

#include "core/cat_roster.h"

#include "core/game_controll.h"
#include "data/texts.h"
#include "map/drum_rules.h"
#include "platform/random.h"
#include "storage/save_format.h"

#include <algorithm>
#include <array>

namespace {

using Cat = GameControll::Cat;

// An entry's id names the cat in the texts and in the saved selection, while its position in the
// array is its index in the stored statuses and badges. The two differ: id 4 sits at position 1.
struct RosterEntry {
    int id;
    int unlockLevel;
    int albumPlace;
};

/// The stored arrays follow this order, so new cats go at the end.
constexpr std::array<RosterEntry, GameControll::numberOfCats> roster{{
    {0, 0, 0},     {4, 6, 1},     {6, 35, 3},    {7, 70, 4},    {1, 0, 11},    {8, 0, 12},
    {9, 0, 13},    {10, 17, 2},   {11, 0, 14},   {12, 0, 15},   {13, 280, 10}, {5, 140, 6},
    {3, 105, 5},   {15, 175, 7},  {14, 210, 8},  {2, 245, 9},   {16, 315, 16}, {17, 350, 17},
    {19, 385, 18}, {20, 420, 19}, {21, 455, 20}, {22, 490, 21}, {23, 525, 22}, {24, 560, 23},
}};
constexpr int startingCat = 0;
constexpr int exclusiveCat = 12;
constexpr int catPrice = 90;

std::string catName(int id) {
    return texts::cat(std::to_string(id) + "_CatName");
}

/// One number per cat. A missing array gives way to `defaults`; one from a roster of another size is cut or padded.
std::vector<int> loadPerCat(saved::Ints key, const std::vector<int>& defaults) {
    std::vector<int> values = key.get();
    // An array of the right size is returned untouched; only a missing or resized one is written
    // back.
    if (values.size() == roster.size()) return values;
    if (values.empty()) values = defaults;
    // Padding is with zeros, so in a roster of 24 a save of 20 numbers keeps its 20 and gains four
    // zeros. Defaults may be shorter than the roster for the same reason.
    values.resize(roster.size());
    key.set(values);
    return values;
}

// The member pointer chooses which number of each cat is stored. The values are written in the
// order of the vector, which must therefore stay the roster's order; sorting Cats in place would
// give cats each other's statuses on the next load.
void savePerCat(saved::Ints key, const std::vector<Cat>& cats, int Cat::* field) {
    if (cats.empty()) return; // The roster has not been read yet: there is nothing newer than the save.
    std::vector<int> values;
    values.reserve(cats.size());
    for (const Cat& cat : cats) values.push_back(cat.*field);
    key.set(values);
}

// Worlds count from 0. With 35 levels per world, for example, level 35 gives 34 / 35 = 0 and level
// 36 gives 1. Levels below 1 and worlds beyond NumerOfWorldsParts fall back to 0.
int worldOf(int level, int levelsPerWorld) {
    const int world = (level - 1) / levelsPerWorld;
    return level < 1 || world > GameControll::NumerOfWorldsParts ? 0 : world;
}

} // namespace

std::vector<int> catUnlockLevels() {
    std::vector<int> levels;
    levels.reserve(roster.size());
    for (const RosterEntry& entry : roster) levels.push_back(entry.unlockLevel);
    return levels;
}

// Builds Cats in roster order from the stored arrays, and collects the owned ones in avaibleCats.
// It appends to both without clearing them, so it counts on finding them empty.
void GameControll::createCats() {
    // The default has a single element, so a new player owns just the first cat of the roster and
    // the padding sets the others to 0.
    const std::vector<int> statuses = loadPerCat(saved::catStatuses, {Cat::owned});
    std::vector<int> ownedFlags;
    ownedFlags.reserve(statuses.size());
    for (const int status : statuses) ownedFlags.push_back(status == Cat::owned);
    // The badges depend on the statuses being loaded first: without stored badges, each owned cat
    // starts at 1 and the others at 0.
    const std::vector<int> badges = loadPerCat(saved::catBadges, ownedFlags);

    for (std::size_t i = 0; i < roster.size(); ++i) {
        const RosterEntry& entry = roster[i];
        const bool special = entry.id == exclusiveCat;
        Cats.push_back({.Name = catName(entry.id),
                        .UnlockLevel = entry.unlockLevel,
                        .UIIndex = entry.id,
                        .OrderIndex = entry.albumPlace,
                        .Price = catPrice,
                        .Status = statuses[i],
                        .isItFree = entry.id == startingCat,
                        .isSpecial = special,
                        .offerLimit = special ? DateTime::from(2019, 9, 12) : DateTime::from(2019, 1, 1),
                        .notificationStatus = badges[i]});
        // This list holds ids, not positions in Cats, so its values can't be used to index that
        // vector.
        if (statuses[i] == Cat::owned) avaibleCats.push_back(entry.id);
    }
    platform::random().shuffle(avaibleCats);
}

void GameControll::SaveCatStatus() const {
    savePerCat(saved::catStatuses, Cats, &Cat::Status);
}

void GameControll::SaveCatNotificationStatus() const {
    savePerCat(saved::catBadges, Cats, &Cat::notificationStatus);
}

// Reads the save and the roster rather than Cats, so it also works before createCats. A stored id
// that the roster lacks gives the fixed name instead of a text lookup.
std::string GameControll::getCurrentCatName() const {
    const int selected = saved::selectedCat.get();
    return std::ranges::count(roster, selected, &RosterEntry::id) > 0 ? catName(selected) : "Tobrin";
}

// The same level can give different numbers here and in GetWorldNumberMitzl, as the two divide by
// different world sizes.
int GameControll::GetWorldNumber(int currentLvl) {
    return worldOf(currentLvl, drumRules::levelsPerPart);
}

int GameControll::GetWorldNumberMitzl(int currentLvl) {
    return worldOf(currentLvl, drumRules::levelsPerWorld);
}
