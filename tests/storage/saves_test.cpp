/*
 * Checks what the game keeps between runs. PreferenceArrays packs numbers into preferences,
 * SqlQuery keeps the progress per level in pellorpop.sqlite, and StackSQL keeps the list of
 * windows to offer in stackwin.sqlite, with the place of its walk in a preference. The tests write
 * through these functions and read back through them, or look at the stored preference or file
 * itself where its form matters. They count on starting from empty saves, and reuse names and
 * level numbers freely.
 */
#include "platform/assets.h"
#include "platform/files.h"
#include "platform/preferences.h"
#include "storage/preference_arrays.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"
#include "storage/text_fields.h"
#include "support/captured_log.h"

#include <filesystem>
#include <gmock/gmock.h>

using namespace testing;
using platform::files;
using platform::prefs;

TEST(PreferenceArrays, KeepTheirStoredForm) {
    // The lengths show the form: an empty array takes one byte, one number five and two numbers
    // nine, so there is a leading byte and then four bytes for each number. Saves that players
    // already have depend on it.
    const std::pair<std::vector<int>, const char*> cases[] = {
        {{}, "AQ=="}, {{1, 2}, "AQEAAAACAAAA"}, {{-1}, "Af////8="}};
    for (const auto& [values, text] : cases) {
        PreferenceArrays::SetIntArray("a", values);
        EXPECT_EQ(prefs().getString("a"), text);
        EXPECT_EQ(PreferenceArrays::GetIntArray("a"), values);
    }

    EXPECT_EQ(PreferenceArrays::GetLong("n"), 0);
    // The low half is 0xFFFFFFFF, which is -1 as a stored int, and the high half is 2. Reading has
    // to take the low half as unsigned again, or its sign would spill into the high half.
    PreferenceArrays::SetLong("n", 0x2'FFFF'FFFF);
    EXPECT_EQ(prefs().getInt("n_lowBits"), -1);
    EXPECT_EQ(prefs().getInt("n_highBits"), 2);
    EXPECT_EQ(PreferenceArrays::GetLong("n"), 0x2'FFFF'FFFF);
    PreferenceArrays::SetLong("n", -5);
    EXPECT_EQ(PreferenceArrays::GetLong("n"), -5);
}

TEST(PreferenceArrays, DamagedOnesReadAsMissing) {
    // The third text holds six bytes, so what follows the leading byte is not a multiple of four.
    // The last has the right length for one number, but begins differently from the forms above.
    for (const char* text : {"not base64!", "", "AQEAAAAC", "AAEAAAA="}) {
        // A new log for each text, so that a report about one cannot stand in for a missing report
        // about the next.
        CapturedLog log;
        prefs().setString("a", text);
        EXPECT_THAT(PreferenceArrays::GetIntArray("a"), IsEmpty()) << text;
        EXPECT_THAT(log.problems, Not(IsEmpty()));
        // Reading leaves the damaged text as it was and does not write an empty array over it.
        EXPECT_EQ(prefs().getString("a"), text);
    }
}

TEST(Progress, IsStoredPerMap) {
    EXPECT_EQ(SqlQuery::getMaxLevel(), 0);
    EXPECT_EQ(SqlQuery::getAllStars(), 0);
    ASSERT_TRUE(SqlQuery::insertLevel(1, 2, SqlQuery::statusWon, 1, 1500));
    ASSERT_TRUE(SqlQuery::insertLevel(2, 1, SqlQuery::statusWon, 1, 900));
    // The arguments are stars, score and level, while insertLevel starts with the level and the
    // stars. Level 2 goes from 1 star to 3 here. The next call fails because level 7 has no row to
    // update.
    ASSERT_TRUE(SqlQuery::updateLevel(3, 4000, 2));
    EXPECT_FALSE(SqlQuery::updateLevel(3, 9000, 7));
    ASSERT_TRUE(SqlQuery::insertLevelSE(5, 1, SqlQuery::statusWon, 1, 10));
    ASSERT_TRUE(SqlQuery::insertLevelDLC(9, 1, SqlQuery::statusWon, 1, 20));

    EXPECT_THAT(SqlQuery::getAllLevels(), ElementsAre(1, 2));
    EXPECT_EQ(SqlQuery::getStars(1), 2);
    EXPECT_EQ(SqlQuery::getScore(2), 4000);
    // Level 1 has 2 stars and level 2 has 3. The stars of the SE and DLC maps are not added in.
    EXPECT_EQ(SqlQuery::getAllStars(), 5);
    EXPECT_EQ(SqlQuery::getStarsWorld(2, 70), 3);
    EXPECT_EQ(SqlQuery::getMaxLevelSE(), 5);

    SqlQuery::clearDBSE();
    EXPECT_EQ(SqlQuery::getMaxLevelSE(), 0);
    EXPECT_EQ(SqlQuery::getScoreDLC(9), 20);

    // A cheated level raises the highest level to 50 but does not count as the last one played.
    // Clearing the cheats brings the highest back to 2.
    SqlQuery::insertLevel(50, 3, SqlQuery::statusCheated, 1, 0);
    EXPECT_EQ(SqlQuery::getMaxLevel(), 50);
    EXPECT_EQ(SqlQuery::getLastLevelPlayed(), 2);
    SqlQuery::clearCheats();
    EXPECT_EQ(SqlQuery::getMaxLevel(), 2);
}

TEST(Progress, AFailedWriteSaysSoAndHarmsNothing) {
    CapturedLog log;
    ASSERT_TRUE(SqlQuery::insertLevel(1, 2, SqlQuery::statusWon, 1, 1500));
    // Level 1 already has a row, so a second insert fails, and the first score must survive it.
    EXPECT_FALSE(SqlQuery::insertLevel(1, 0, SqlQuery::statusWon, 1, 0));
    EXPECT_THAT(log.problems, HasSubstr("pellorpop.sqlite"));
    EXPECT_EQ(SqlQuery::getScore(1), 1500);
}

TEST(Progress, ADamagedFileIsSetAsideAndPlayGoesOn) {
    for (const std::string bytes : {"These are not the bytes of a database.", ""}) {
        CapturedLog log;
        // In the second round this replaces the database that the first round made, so level 1 can
        // be inserted again.
        files().write(files().dataPath("pellorpop.sqlite"), bytes);
        EXPECT_TRUE(SqlQuery::insertLevel(1, 2, SqlQuery::statusWon, 1, 1500));
        EXPECT_EQ(SqlQuery::getMaxLevel(), 1);

        int kept = 0;
        // The name alone would also match the new database and, in the second round, the file set
        // aside in the first. Comparing the bytes leaves just the one in question.
        for (const auto& file : std::filesystem::directory_iterator(files().folders().data))
            kept += file.path().filename().string().starts_with("pellorpop.") && files().read(file.path()) == bytes;
        EXPECT_EQ(kept, 1);
    }
}

TEST(Progress, ABrokenFirstCopyIsNotLeftInPlace) {
    CapturedLog log;
    // Here the packaged database itself is damaged, so making a new copy cannot help. The call has
    // to fail and leave no file behind, or the broken copy would pass for a save later.
    platform::assets().substitute("databases/pellorpop.sqlite", "These are not the bytes of a database.");
    EXPECT_FALSE(SqlQuery::insertLevel(1, 2, SqlQuery::statusWon, 1, 1500));
    EXPECT_EQ(SqlQuery::getMaxLevel(), 0);
    EXPECT_FALSE(files().exists(files().dataPath("pellorpop.sqlite")));
}

TEST(WindowStack, OffersTheMapGiftFirstAndSilentEntriesLast) {
    const std::vector<std::string> tags{"LevelWindow", "LifeWindow", "Roulette",   "Endless",     "Daily_reward7",
                                        "Get_giftlvl", "StarBottle", "SeasonSale", "WindowOffer", "Store",
                                        "RateUs",      "DeepLink",   "SE_win",     "SE_win2"};
    for (const std::string& tag : tags) StackSQL::YesAvailable(tag);
    std::vector<std::string> shown;
    while (const auto entry = StackSQL::getWindowInfo()) {
        shown.push_back(entry->tag);
        // An entry is offered for as long as it is available, so this call is what moves the loop
        // on, and a failure has to end the test.
        ASSERT_TRUE(StackSQL::NoAvailable(entry->tag));
    }
    // An ASSERT, because front() and end() - 3 below need a list with at least three entries.
    ASSERT_THAT(shown, UnorderedElementsAreArray(tags));
    EXPECT_EQ(shown.front(), "Get_giftlvl");
    EXPECT_THAT(std::vector(shown.end() - 3, shown.end()), ElementsAre("LevelWindow", "Roulette", "Endless"));
}

TEST(WindowStack, GatesListEveryGiftLevel) {
    const std::string gate = StackSQL::getLevels("Get_giftlvl");
    const auto listed = fields::split(gate, ',');
    // The gift levels are 6, then 17 and 35, 52 and 70, and so on up to 542 and 560. The count is
    // compared with a bool, so a level that is listed twice fails as well as one that is left out.
    for (int level = 1; level <= 560; ++level)
        EXPECT_EQ(std::ranges::count(listed, std::to_string(level)), level == 6 || level % 35 == 17 || level % 35 == 0)
            << level;

    EXPECT_TRUE(StackSQL::getValues("Roulette")->unlockLevel());
    EXPECT_THAT(StackSQL::getTagsWithLvlAndDates(),
                AllOf(Contains("Store"), Contains("SE_win"), Not(Contains("LifeWindow"))));
    // The quotes are part of the tag that is looked up, and no entry has that tag. Pasted into the
    // query they would turn into a condition that holds for every row.
    EXPECT_EQ(StackSQL::getLevels("' OR '1'='1"), "");
}

TEST(WindowStack, TheWalkSkipsUnavailableEntriesAndRewinds) {
    StackSQL::NoAvailable("DeepLink");
    StackSQL::YesAvailable("LifeWindow");
    StackSQL::YesAvailable("Endless");
    // The empty answer at the end of a round also rewinds the walk, so the second round has to
    // begin with LifeWindow again.
    for (int round = 0; round < 2; ++round) {
        EXPECT_EQ(StackSQL::getNextWin().value().tag, "LifeWindow");
        // The walk remembers its place as the priority of the last entry it gave, and it does so
        // in a preference.
        EXPECT_EQ(prefs().getInt("PrioridadWin"), StackSQL::getPrioridad("LifeWindow"));
        EXPECT_EQ(StackSQL::getNextWin().value().tag, "Endless");
        EXPECT_FALSE(StackSQL::getNextWin());
    }
}

TEST(WindowStack, RewritingRestoresThePackagedTable) {
    // With nothing stored yet, rewriting does not create the file. The calls below still find a
    // table, so it is put in place when it is first needed.
    StackSQL::rewriteBD();
    EXPECT_FALSE(files().exists(files().dataPath("stackwin.sqlite")));

    StackSQL::YesAvailable("Store");
    StackSQL::QuitLvlReq("Store");
    EXPECT_FALSE(StackSQL::newCheckLvls().contains("Store"));
    ASSERT_TRUE(StackSQL::rewriteBD());
    EXPECT_FALSE(StackSQL::getValues("Store")->available);
    EXPECT_TRUE(StackSQL::newCheckLvls().contains("Store"));
}
