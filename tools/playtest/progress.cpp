/*
 * Writes a save as if a player had won a run of levels, by filling the level table and then the
 * preferences that go with it. `seedProgress` checks the count and passes it to one helper for
 * levels, one for the first run, one for gifts and cats, and one for lessons. `seedProgressBefore`
 * turns a level to be reached into such a count, and adds wins on another map where needed.
 */
#include "playtest/progress.h"

#include "core/cat_roster.h"
#include "core/data_base.h"
#include "core/game_controll.h"
#include "economy/gifts/map_gifts.h"
#include "economy/lives_clock.h"
#include "economy/take_time.h"
#include "platform/clock.h"
#include "platform/preferences.h"
#include "playtest/level_id.h"
#include "storage/preference_arrays.h"
#include "storage/saved_database.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"
#include "ui/post_cards_controller.h"
#include "ui/show_button_ui.h"

#include <algorithm>

using platform::prefs;

namespace {

constexpr int starsPerLevel = 3;
constexpr int scorePerLevel = 30000;
constexpr int queueVersion = 19;

constexpr int firstGiftLevel = MapGifts::LevelGift;
constexpr int boosterOverlayLevel = 25;

// The recursion starts from a row 1 even when `levels` is 0, so the outer `WHERE n <= ?1` is what
// leaves the table empty then. With 3 levels it inserts rows 1 to 3, and "LastStarsSaved" becomes
// 9. The insert runs only if the table could be cleared.
void winLevels(int levels) {
    // One statement, since a transaction for each of hundreds of levels would take seconds.
    const bool stored = SqlQuery::clearDB(MapKind::Story) &&
                        SavedDatabase("pellorpop.sqlite")
                            .run("WITH RECURSIVE won(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM won WHERE n < ?1) "
                                 "INSERT INTO Level SELECT n, ?2, ?3, 1, ?4 FROM won WHERE n <= ?1",
                                 {levels, starsPerLevel, SqlQuery::statusWon, scorePerLevel});
    if (!stored) throw PlayFailure("the progress could not be stored");
    // It stays at 1 when nothing has been won.
    prefs().setInt("levelPlayed", std::max(levels, 1));
    // The star jar has counted them all, and is empty.
    prefs().setInt("LastStarsSaved", levels * starsPerLevel);
    prefs().setInt("uistarsaved", 0);
}

void passFirstRun() {
    for (const char* key : {"ComicPlayed", "PolicyShown", "allowDataCollection", "FirstTime"}) prefs().setInt(key, 1);
    // Both the number of lives and the time in their stamp come from this one object, so the two
    // agree.
    const TakeTime director;
    prefs().setInt("Lifes", director.numVidas);
    // With a fresh stamp, a script that lowers "Lifes" finds them so at the start.
    livesClock::stamp(director.tiempoVida);

    prefs().setInt("VersionDBStack", queueVersion);
    StackSQL::NoAvailable("DeepLink");
}

void takeGifts(int levels) {
    int last = 0;
    // Ends with the highest level won that has a gift due, or 0 if there is none.
    for (int level = 1; level <= levels; ++level)
        if (MapGifts::giftAt(level) != MapGifts::Due::Nothing) last = level;
    prefs().setInt("FirstWorldReward", levels >= firstGiftLevel);
    prefs().setInt("LastCompletedLevel", last);
    prefs().setInt("middleLevelIndex", last);
    // Today's daily gift too.
    prefs().setInt("OldDay", platform::clock().today().dayOfYear());
    prefs().setInt("AlreadyClaimed", 1);

    using Cat = GameControll::Cat;
    std::vector<int> cats;
    // One status for each cat, in roster order. An unlock level of 0 or less never makes a cat
    // buyable, however many levels are won.
    for (const int unlock : catUnlockLevels())
        cats.push_back(unlock > 0 && unlock <= levels ? Cat::buyable : Cat::locked);
    // Comes after the loop, since it overrides what the loop gave the first cat.
    cats.front() = Cat::owned;
    PreferenceArrays::SetIntArray("CatUnlockStatus", cats);

    DataBase achievements;
    achievements.initAchivements();
    achievements.syncAchivements();
    // Whole tens only: 27 granted achievements give 2.
    prefs().setInt("lastAchievementReward", achievements.achivementsGrantedCount() / 10);
}

void takeLessons(int levels) {
    const int taken =
        static_cast<int>(std::ranges::count_if(ShowButtonUI::lessonLevels, [&](int at) { return at <= levels; }));
    prefs().setInt("TutorialCount", taken);
    prefs().setInt("DailyTutorialCount", taken);
    prefs().setInt("albumTutorial", levels >= firstGiftLevel);
    prefs().setInt("TutoPower", levels >= boosterOverlayLevel);
    prefs().setInt("SreenshotUnlock", levels >= PostCardsController::screenShotUnlockLevel);
}

} // namespace

void seedProgress(int levels) {
    // Checked before anything is written, so a refused count leaves the save as it was.
    if (levels < 0) throw PlayFailure("the number of levels cannot be negative");
    winLevels(levels);
    passFirstRun();
    takeGifts(levels);
    takeLessons(levels);
}

void seedProgressBefore(LevelId level) {
    // Story level 5 needs 4 wins, and story level 1 needs none. For level 4 of another map the
    // whole story world is won first, and then levels 1 to 3 of that map are added.
    if (level.map == MapKind::Story) return seedProgress(level.number - 1);
    seedProgress(LevelId::levelsPerWorld);
    for (int number = 1; number < level.number; ++number)
        SqlQuery::insertLevel(number, 1, SqlQuery::statusWon, 1, 0, level.map);
}
