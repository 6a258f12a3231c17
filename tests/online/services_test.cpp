// Analytics, crash reports, achievements, links and shared pictures, as the map and the level carry them.

#include "core/game_controll.h"
#include "engine/draw/bitmap.h"
#include "online/notifications_system.h"
#include "platform/files.h"
#include "platform/local/event_log.h"
#include "platform/local/local_reporting.h"
#include "platform/preferences.h"
#include "playtest/driver.h"

#include <filesystem>
#include <gmock/gmock.h>

namespace {

using platform::files;
using testing::ElementsAre;
using testing::IsEmpty;

int logged(const std::string& text) {
    const auto lines = platform::event_log::lines();
    return static_cast<int>(std::ranges::count_if(lines, [&](auto& line) { return line.find(text) != line.npos; }));
}

constexpr const char* winALevel = "template 10 tests/play/level/easy.csv\n scene Map\n wait 1\n level 10\n autoplay\n";

TEST(OnlineServices, WithoutConsentNothingIsWritten) {
    Driver game;
    game.run("progress 10\n pref allowDataCollection 0");
    game.run(winALevel);
    ASSERT_FALSE(GameControll::instance->allowDataCollection);
    EXPECT_THAT(platform::event_log::lines(), IsEmpty());
    EXPECT_FALSE(files().exists(files().dataPath("running")));
}

TEST(OnlineServices, WithConsentTheyStartOnceAndTheLoggerSends) {
    Driver game;
    game.run("progress 10");
    game.run(winALevel);
    static_cast<platform::LocalReporting&>(platform::reporting()).deliverPush("publisher");
    game.step(2);
    for (const char* once : {"CollectionEnabled", "Registered", "level_start", "level_end", "leverl_10", "publisher"})
        EXPECT_EQ(logged(once), 1) << once;
    EXPECT_EQ(logged(R"({"level":10,"MaxLevel":11,"IsTutorial":1})"), 1) << "the values keep their order";
}

TEST(OnlineServices, AFailedCheckSilencesTheLoggerForTheRun) {
    Driver game;
    game.printsWarnings = false;
    game.run("progress 10\n fail reporting\n scene Map\n wait 1\n mend reporting");
    game.run(winALevel);
    EXPECT_EQ(logged("level_end") + logged("Registered"), 0);
}

TEST(OnlineServices, OnlyARunThatDidNotEndIsReportedAsACrash) {
    Driver game;
    game.run("progress 3\n scene Map\n wait 1\n quit\n scene Map\n wait 1");
    EXPECT_EQ(logged("Crash"), 0);
    const std::string mark = files().dataPath("running"), began = files().read(mark).value();
    game.quit();
    files().write(mark, began);
    game.run("scene Map\n wait 1");
    EXPECT_EQ(logged("Crash"), 1);
}

TEST(OnlineServices, AchievementsAreLoadedOnlyByTheSceneThatSignsIn) {
    Driver game;
    game.run("progress 3\n setting achievementCount 3");
    for (int visit = 0; visit < 2; ++visit) {
        game.run("scene Map\n wait 1\n tap MenuTab\n tap AchievementsButton\n wait 1");
        EXPECT_EQ(logged("\"A_"), 3);
    }
}

TEST(OnlineServices, TheMinuteReminderComesOnceAndIgnoresTheSwitch) {
    Driver game;
    game.run("progress 3\n pref notificacion 1\n scene Map");
    for (int call = 0; call < 2; ++call) {
        NotificationsSystem::notificationMin1();
        game.machine.clock().advance(61);
        game.step();
    }
    EXPECT_THAT(game.machine.notified, ElementsAre("You started the adventure! Continue the challenge!"));
}

TEST(OnlineServices, ADatedReminderComesAtItsTimeInPlaceOfAnEarlierOne) {
    Driver game;
    game.run("clock 2026-03-01T10:00:00\n progress 3\n scene Map");
    NotificationsSystem::notificationMin1();
    NotificationsSystem::notificationLauncher(DateTime::from(2026, 3, 2, 7), "Breakfast");
    game.run("clock 2026-03-02T06:59:50\n wait 1");
    EXPECT_THAT(game.machine.notified, IsEmpty());
    game.wait(10);
    EXPECT_THAT(game.machine.notified, ElementsAre("Breakfast"));
}

TEST(OnlineServices, AFollowLinkPrefersTheInstalledApplication) {
    Driver game;
    const std::string menu = game.machine.home() + "/share";
    std::filesystem::create_directories(menu + "/applications");
    files().write(menu + "/applications/org.example.News.desktop", "");
    setenv("XDG_DATA_HOME", menu.c_str(), 1);
    game.run(R"(setting newsPageApp org.example.News
        setting newsPageAppLink https://app.example/news
        setting photoPageApp org.example.Photos
        setting photoPageAppLink https://app.example/photos
        setting photoPageUrl https://web.example/photos
        progress 3
        scene Map
        tap MenuTab
        tap LikeUsButton
        tap followNews
        tap followPhotos)");
    unsetenv("XDG_DATA_HOME");
    EXPECT_THAT(game.machine.links().opened, ElementsAre("https://app.example/news", "https://web.example/photos"));
}

TEST(OnlineServices, TheCaptureKeyReplacesNoPictureOfTheUsers) {
    Driver game;
    game.run("window 180 320\n progress 3\n scene Map");
    const std::string theirs = files().folders().pictures + "/Screenshot.png";
    files().write(theirs, "holiday");
    game.post({.kind = InputEvent::Kind::KeyDown, .key = Key::Capture, .text = {}});
    game.step(2);
    EXPECT_EQ(files().read(theirs), "holiday");
    EXPECT_TRUE(files().exists(files().folders().pictures + "/Screenshot-2.png"));
}

TEST(OnlineServices, TheLevelsPhotoHasTheWindowsPresentSizeAndIsSharedOnce) {
    Driver game;
    game.run("progress 24\n template 25 tests/play/level/easy.csv\n level 25\n autoplay");
    files().write(files().cachePath("friend.png"), "");
    game.run(
        "window 480 270\n wait 1\n tap PauseWindow/Share\n wait 2\n expect visible Next\n expect hidden PhotoLogo");
    const std::string path = files().cachePath("shared img.png");
    const Bitmap photo = Bitmap::decode(files().read(path).value()).value();
    EXPECT_EQ(std::pair(photo.width, photo.height), std::pair(479, 270));
    EXPECT_FALSE(files().exists(files().cachePath("friend.png")));

    files().remove(path);
    GameControll::instance->ShareScreenshot();
    EXPECT_FALSE(files().exists(path));
}

} // namespace
