// The whole game on a disk that has let it down.

#include "platform/device.h"
#include "platform/files.h"
#include "platform/preferences.h"
#include "platform/random.h"
#include "playtest/driver.h"
#include "playtest/sight.h"
#include "storage/sql_query.h"
#include "support/full_disk.h"

#include <filesystem>
#include <gmock/gmock.h>

using namespace testing;
using platform::files;

namespace {

// Scripts set this progress, and the tests later compare the stored story level with it.
constexpr int levelsWon = 30;

using Damage = std::function<void(std::string&)>;

void garble(std::string& bytes, size_t from) {
    Random dice;
    for (size_t at = from; at < bytes.size(); ++at) bytes[at] = static_cast<char>(dice.bits());
}

// The keys serve as test parameters and also as test names, so they may hold only letters, digits
// and underscores. With "garbled_within" a file of 10000 bytes keeps its first 4096, and one of
// 1000 bytes keeps its first 500.
const std::map<std::string, Damage> damages = {
    {"emptied", [](std::string& bytes) { bytes.clear(); }},
    {"cut_short", [](std::string& bytes) { bytes.resize(bytes.size() / 2); }},
    {"garbled", [](std::string& bytes) { garble(bytes, 0); }},
    // A database's first page stays sound, so that it opens.
    {"garbled_within", [](std::string& bytes) { garble(bytes, bytes.size() > 4096 ? 4096 : bytes.size() / 2); }},
};

// The parameter names a kind of damage. Tests written with TEST_F have no parameter and must not
// call GetParam.
class DamagedSaves : public TestWithParam<std::string> {
protected:
    DamagedSaves() { game.printsWarnings = false; }

    // Leaves behind a set of saves with story progress, a login and levels on the other maps. It
    // ends by quitting, so the callers find the game stopped and can copy the files or start it
    // again.
    void playOnEveryMap() {
        game.run(fmt::format("progress {}\n scene Map\n wait 3\n login Ada", levelsWon));
        for (const MapKind map : {MapKind::Event, MapKind::Extra}) SqlQuery::insertLevel(1, 3, 1, 1, 100, map);
        platform::device().uniqueId();
        game.quit();
    }

    /// A player whose preferences are lost meets the first screen again. Answers whether the player hears of damage.
    bool startAndLookAround() {
        game.run("start\n wait 8");
        const bool told = sight::visible("DamageNotice");
        game.run("scene Map\n wait 4");
        // Reading the other maps' levels may bring damage to light that the start did not, so the
        // notice is looked for a second time afterwards.
        for (const MapKind map : {MapKind::Event, MapKind::Extra}) SqlQuery::getMaxLevel(map);
        game.step(2);
        return told || sight::visible("DamageNotice");
    }

    Driver game;
};

} // namespace

TEST_P(DamagedSaves, AreReportedAndTheGameStarts) {
    playOnEveryMap();
    // The sound bytes stay in memory, and every round writes a complete new set from them with one
    // file damaged.
    std::map<std::string, std::string> saves;
    for (const auto& entry : std::filesystem::directory_iterator(files().folders().data))
        saves[entry.path().filename()] = files().read(entry.path()).value();
    // The loop below covers whatever files it finds, so a database that was never written would go
    // untested without a word.
    for (const char* name : {"preferences.sqlite", "pellorpop.sqlite", "accounts.sqlite"})
        ASSERT_TRUE(saves.contains(name)) << name;

    const std::string homes = files().folders().cache;
    for (const auto& [victim, unused] : saves) {
        SCOPED_TRACE(victim);
        const std::string home = homes + "/" + victim;
        // The pair is copied, not referenced, so the damage does not reach `saves` and the next
        // rounds.
        for (auto [name, bytes] : saves) {
            if (name == victim) damages.at(GetParam())(bytes);
            files().write(home + "/data/" + name, bytes);
        }
        game.warnings.clear();
        // The home changes while the game is stopped, so the next start reads the damaged set.
        game.machine.setHome(home);
        bool told = false;
        EXPECT_NO_THROW(told = startAndLookAround());
        // The player is told about damaged databases only. Other files may be lost without a
        // notice, but the game must still start.
        EXPECT_EQ(told, victim.ends_with(".sqlite"));
        if (told) EXPECT_THAT(game.warnings, Contains(HasSubstr("/data/" + victim)));
        // Story progress is kept in pellorpop.sqlite, so damage to another file must not cost it.
        if (victim != "pellorpop.sqlite") EXPECT_GE(SqlQuery::getMaxLevel(MapKind::Story), levelsWon);
        game.quit();
    }
}

// The generator uses the parameter itself as the name, so a failure shows the kind of damage.
INSTANTIATE_TEST_SUITE_P(, DamagedSaves, Values("emptied", "cut_short", "garbled", "garbled_within"),
                         [](const auto& info) { return info.param; });

TEST_F(DamagedSaves, AFullDiskIsReportedAndCostsNothingThatWasStored) {
    playOnEveryMap();
    {
        // The disk counts as full for as long as this object lives. The inner scope ends it before
        // the saves are checked and the game starts again.
        const FullDisk full;
        game.run("template 31 tests/play/level/easy.csv\n start\n wait scene Map\n wait 4\n level 31\n autoplay");
        game.run("tap Next\n wait scene Map\n wait 4\n quit");
    }
    EXPECT_THAT(game.warnings, IsSupersetOf({HasSubstr("Cannot save the preferences"), HasSubstr("pellorpop.sqlite")}));
    // A disk without room must not be taken for a damaged file, which would put sound saves aside.
    EXPECT_THAT(game.warnings, Not(Contains(HasSubstr(".damaged"))));
    // Level 31 was won on the full disk and could not be stored, while the 30 levels from before
    // are still there.
    EXPECT_EQ(SqlQuery::getMaxLevel(MapKind::Story), levelsWon);
    startAndLookAround();
}

TEST_F(DamagedSaves, APlayerIsToldOfTroubleAndAgainWhileItLasts) {
    const std::string folder = files().folders().data;
    // The notice must stay for a minute until it is tapped away. The 18 rounds that follow, 3
    // seconds each, go on failing to save both preferences and levels, and the notice must not
    // return so soon.
    const auto meetFullDisk = [&] {
        const FullDisk full;
        game.run("pref coins 1\n wait 1\n expect text SaveNotice/Path " + folder);
        game.run("tap at 270 5\n wait 60\n expect visible SaveNotice\n tap at 270 5\n wait 1");
        for (int coins = 2; coins < 20; ++coins) {
            game.run(fmt::format("pref coins {}\n wait 3\n expect no object SaveNotice", coins));
            SqlQuery::insertLevel(coins, 3, 1, 1, 100, MapKind::Event);
        }
    };
    game.run("progress 5\n scene Map\n wait 4\n expect no object SaveNotice");
    meetFullDisk();
    // After a quiet quarter of an hour, new trouble counts as new, and the second call expects the
    // notice again.
    game.run("wait 900\n expect no object SaveNotice");
    meetFullDisk();

    // The trouble lasts, with the player away for the second half of the time.
    const FullDisk full;
    // These are 30 rounds of 60 seconds in which nobody taps the notice away.
    for (int minute = 0; minute < 30; ++minute) game.run(fmt::format("pref coins {}\n wait 60", 30 + minute));
    // Notices share one parent, so a single child shows that they have not piled up.
    const auto& notes = *game.object("SaveNotice").parent();
    EXPECT_EQ(notes.childCount(), 1);
}

TEST_F(DamagedSaves, AFirstStartOnAFullDiskGetsGoing) {
    {
        const FullDisk full;
        game.run("start\n wait tappable AgeSixteen\n tap AgeSixteen\n tap Accept\n tap Play\n wait scene Conquer1");
        game.run("wait board\n autoplay\n tap Next\n wait 10\n quit");
    }
    EXPECT_THAT(game.warnings, Contains(HasSubstr("Cannot")));
    // The disk has room again here, and the game must start from whatever little the first run
    // left behind.
    startAndLookAround();
}
