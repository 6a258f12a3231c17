#include "platform/preferences.h"

#include "platform/files.h"
#include "platform/headless/headless_machine.h"
#include "platform/log.h"
#include "support/full_disk.h"

#include <csignal>
#include <gmock/gmock.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

using platform::files;
using platform::Preferences;
using testing::Contains;
using testing::HasSubstr;

class SavedPreferences : public testing::Test {
protected:
    ~SavedPreferences() override { setLogSink(outerSink); }

    void storeCoins(int coins) {
        Preferences prefs(path);
        prefs.setInt("coins", coins);
        ASSERT_TRUE(prefs.commit());
    }

    const std::string path = files().dataPath("saved.sqlite");
    std::vector<std::string> logged;
    LogSink outerSink = setLogSink([this](LogLevel, std::string_view line) { logged.emplace_back(line); });
};

TEST_F(SavedPreferences, KeepTheirTypesAcrossRuns) {
    const std::string awkward("'; DROP TABLE Preference; --\0\xff", 30);
    {
        Preferences prefs(path);
        prefs.setInt("int", -7);
        prefs.setFloat("float", 2);
        prefs.setString("digits", "12");
        prefs.setString(awkward, awkward);
        prefs.setString("empty", "");
        prefs.setInt("erased", 1);
        prefs.commit();
        prefs.erase("erased");
        prefs.commit();
        prefs.setInt("uncommitted", 1);
    }
    {
        Preferences prefs(path);
        const Preferences::Values expected = {
            {"int", -7}, {"float", 2.f}, {"digits", "12"}, {awkward, awkward}, {"empty", ""}};
        EXPECT_EQ(prefs.all(), expected);
        EXPECT_EQ(prefs.getInt("digits", 5), 5);
        prefs.eraseAll();
        prefs.commit();
    }
    EXPECT_TRUE(Preferences(path).all().empty());
}

TEST_F(SavedPreferences, EveryStepIsWholeOrAbsentAfterAKill) {
    constexpr int keys = 40;
    const auto valueAt = [](int step) { return std::to_string(step) + std::string(700, 'x'); };
    int lastStep = 0;
    for (int round = 0; round < 25; ++round) {
        int saving[2];
        ASSERT_EQ(pipe(saving), 0);
        const pid_t game = fork();
        ASSERT_GE(game, 0);
        if (game == 0) {
            Preferences prefs(path);
            for (int step = lastStep + 1;; ++step) {
                for (int key = 0; key < keys; ++key) prefs.setString(std::to_string(key), valueAt(step));
                prefs.setInt("step", step);
                if (!prefs.commit()) _exit(1);
                if (step == lastStep + 1) close(saving[1]);
            }
        }
        close(saving[1]);
        char none = 0;
        EXPECT_EQ(read(saving[0], &none, 1), 0);
        close(saving[0]);
        usleep(round * 617);
        kill(game, SIGKILL);
        int status = 0;
        waitpid(game, &status, 0);
        ASSERT_TRUE(WIFSIGNALED(status));

        const Preferences prefs(path);
        ASSERT_GT(prefs.getInt("step"), lastStep);
        lastStep = prefs.getInt("step");
        for (int key = 0; key < keys; ++key) ASSERT_EQ(prefs.getString(std::to_string(key)), valueAt(lastStep));
    }
    EXPECT_THAT(logged, testing::IsEmpty());
}

TEST_F(SavedPreferences, AnUnreadableFileIsMovedAsideNotOverwritten) {
    storeCoins(5);
    const std::string cutShort = files().read(path)->substr(0, 4200);
    const std::pair<std::string, const char*> cases[] = {{"this was never a database", ".damaged"},
                                                         {cutShort, ".damaged-2"}};
    for (const auto& [bytes, suffix] : cases) {
        files().write(path, bytes);
        storeCoins(9);
        EXPECT_EQ(files().read(path + suffix), bytes);
        EXPECT_THAT(logged, Contains(HasSubstr(path + suffix)));
        EXPECT_EQ(Preferences(path).getInt("coins"), 9);
    }
}

TEST_F(SavedPreferences, AFullDiskIsReportedOnceAndLosesNothing) {
    storeCoins(5);
    {
        std::optional<FullDisk> full(std::in_place);
        Preferences prefs(path);
        const int read = prefs.getInt("coins");
        int stored = 0;
        for (int lives = 1; lives <= 3; ++lives) {
            prefs.setInt("lives", lives);
            stored += prefs.commit();
        }
        full.reset();
        EXPECT_EQ(read, 5);
        EXPECT_EQ(stored, 0);
        EXPECT_THAT(logged, testing::ElementsAre(HasSubstr("Cannot save")));

        for (int step = 0; step < 600; ++step) prefs.commit();
    }
    EXPECT_EQ(Preferences(path).all(), (Preferences::Values{{"coins", 5}, {"lives", 3}}));
}

TEST_F(SavedPreferences, AFullDiskLeavesAFileAsItWas) {
    files().write(path, "old");
    EXPECT_FALSE((FullDisk(), files().write(path, "new")));
    EXPECT_EQ(files().read(path), "old");
    EXPECT_THAT(logged, Contains(HasSubstr(path)));
}

TEST_F(SavedPreferences, AReadOnlyDiskIsStillRead) {
    storeCoins(5);
    const std::string folder = files().folders().data;
    chmod(platform::HeadlessMachine::current().home().c_str(), 0755);
    chmod(path.c_str(), 0444);
    chmod(folder.c_str(), 0555);

    // In a process of its own, since root must give up its rights to be refused anything.
    const pid_t game = fork();
    ASSERT_GE(game, 0);
    if (game == 0) {
        constexpr uid_t nobody = 65534;
        if (getuid() == 0 && setuid(nobody) != 0) _exit(1);
        Preferences prefs(path);
        if (prefs.getInt("coins") != 5) _exit(2);
        prefs.setInt("coins", 6);
        _exit(!prefs.commit() && logged.size() == 1 ? 0 : 3);
    }
    int status = -1;
    waitpid(game, &status, 0);
    chmod(folder.c_str(), 0755);
    EXPECT_EQ(status, 0);
    EXPECT_EQ(Preferences(path).getInt("coins"), 5);
}

} // namespace
