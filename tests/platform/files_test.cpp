#include "platform/files.h"

#include "platform/assets.h"
#include "platform/database.h"
#include "platform/settings.h"
#include "support/captured_log.h"

#include <filesystem>
#include <gmock/gmock.h>

namespace {

namespace fs = std::filesystem;
using platform::files;

TEST(Files, ClearingTheCacheFollowsNoLink) {
    const std::string save = files().dataPath("save");
    const std::string cache = files().folders().cache;
    files().write(save, "progress");
    files().write(files().cachePath("deep/picture.png"), "pixels");
    fs::create_directory_symlink(files().folders().data, files().cachePath("link"));
    files().clearCache();
    EXPECT_TRUE(fs::is_empty(cache));

    fs::remove(cache);
    fs::create_directory_symlink(files().folders().data, cache);
    files().clearCache();
    EXPECT_EQ(files().read(save), "progress");
}

TEST(Files, APrivateFileIsTheUsersAloneEvenWhereAPublicOneStood) {
    const std::string path = files().dataPath("token");
    files().write(path, "");
    files().writePrivate(path, "secret");
    EXPECT_EQ(fs::status(path).permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST(Assets, NoNameLeadsOutOfThem) {
    EXPECT_TRUE(platform::assets().read("settings.json"));
    EXPECT_FALSE(platform::assets().read("../CMakeLists.txt"));
    EXPECT_FALSE(platform::assets().exists("art/../../CMakeLists.txt"));
}

TEST(Assets, ADamagedListOfSettingsIsReportedByItsName) {
    const CapturedLog log;
    platform::assets().substitute("prices.json", "[]");
    EXPECT_EQ(platform::Settings(platform::assets(), "prices.json").get("sign"), "");
    EXPECT_THAT(log.problems, testing::HasSubstr("prices.json"));
}

TEST(Database, AFailedTransactionLeavesNothingBehind) {
    const std::string path = files().dataPath("test.sqlite");
    EXPECT_FALSE(platform::Database(path).run("SELECT 1"));
    EXPECT_FALSE(files().exists(path));

    platform::Database database(path, platform::Database::Open::Create);
    ASSERT_TRUE(database.runScript("CREATE TABLE Cat (name TEXT PRIMARY KEY)"));
    EXPECT_FALSE(database.transaction([&] {
        EXPECT_EQ(database.run("INSERT INTO Cat VALUES (?)", {"Cat o' Nine"}).changes, 1);
        return database.run("INSERT INTO Cat VALUES (?)", {"Cat o' Nine"});
    }));
    EXPECT_EQ(database.run("SELECT count(*) FROM Cat").first().asText(), "0");
}

} // namespace
