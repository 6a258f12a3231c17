/*
 * Runs a game in a test scene and checks what its platform services do with videos, shared
 * pictures, links, notifications, logged events and addresses. The tests call the services
 * directly and use script lines to pass time, change the clock or cause failures. Outcomes are
 * read from callbacks, from files and from the driver's machine, whose list of shown notifications
 * lasts through a restart of the game.
 */
#include "platform/advertising.h"
#include "platform/analytics.h"
#include "platform/attribution.h"
#include "platform/files.h"
#include "platform/local/event_log.h"
#include "platform/notifications.h"
#include "platform/share_sheet.h"
#include "support/test_scene.h"

#include <gmock/gmock.h>

namespace {

using namespace platform;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Each test gets a game of its own that already stands in the test scene, so a test may quit or
// restart it freely.
class StandIns : public testing::Test {
protected:
    StandIns() { goToTestScene(game); }

    Driver game;
};

TEST_F(StandIns, AVideoEndsInExactlyOneLaterAnswer) {
    // `before` runs ahead of the request and `during` after it. In the second case the scene
    // changes while the video plays, and the card must outlast that and still bring a Completed
    // answer.
    const struct {
        const char* before;
        const char* during;
        AdResult result;
    } cases[] = {
        {"", "wait visible AdCard", AdResult::Completed},
        {"", "wait 1\n scene TestScene\n expect visible AdCard", AdResult::Completed},
        {"", "wait 1\n tap AdCard/Close", AdResult::ClosedEarly},
        {"offline", "online", AdResult::Failed},
        {"fail advertising-show", "mend advertising-show", AdResult::Failed},
    };
    EXPECT_FALSE(advertising().rewardedVideoReady());
    advertising().start("");
    for (const auto& [before, during, result] : cases) {
        SCOPED_TRACE(during);
        std::vector<AdResult> answers;
        game.run(before);
        // The callback keeps a reference to this round's `answers`, so the answer has to come
        // before the round ends. It must not come from within the call itself, which the next
        // check shows.
        advertising().showRewardedVideo([&](AdResult answer) { answers.push_back(answer); });
        EXPECT_THAT(answers, IsEmpty());
        game.run(during);
        // The further ten seconds give a second, unwanted answer time to arrive before the answers
        // are counted.
        game.run("wait 10\n expect no object AdCard");
        EXPECT_THAT(answers, ElementsAre(result));
        EXPECT_TRUE(advertising().rewardedVideoReady());
    }
}

TEST_F(StandIns, SharedPicturesNeverReplaceEachOtherAndFailureIsTold) {
    std::vector<bool> answers;
    const auto share = [&](const std::string& pixels) {
        // Each picture overwrites the same cache file, so "first" survives only if sharing has
        // copied it before the next call.
        files().write(files().cachePath("photo.png"), pixels);
        shareSheet().share({.picturePath = files().cachePath("photo.png")}, [&](bool ok) { answers.push_back(ok); });
    };
    // With the clock set, both pictures get a name from the same second, which forces the second
    // one to take the ending "-2".
    game.run("clock 2026-05-04T03:02:01");
    share("first");
    share("second");
    const std::string stem = files().folders().pictures + "/mitzlings-tumble-20260504-030201";
    EXPECT_EQ(files().read(stem + ".png"), "first");
    EXPECT_EQ(files().read(stem + "-2.png"), "second");
    game.run("wait 1\n expect text ShareNotice/Path " + stem + "-2.png\n fail share");
    share("third");
    game.run("wait 1\n expect no object ShareNotice/Path\n expect visible ShareNotice\n wait hidden ShareNotice");
    EXPECT_THAT(answers, ElementsAre(true, true, false));
}

TEST_F(StandIns, ADroppedLinkWaitsForItsReceiver) {
    std::vector<std::string> received;
    // The second that passes without a receiver is the time in which the link could get lost.
    game.run("link https://example.org/open?pid=cats&sub=a+b%2F%3d%zz%4#top\n wait 1");
    attribution().setReceiver([&](const std::string& data) { received.push_back(data); });
    game.wait(1);
    // Only the part between the question mark and the hash arrives. %2F and %3d are decoded to /
    // and =, while the plus sign and the malformed %zz and %4 stay as they are.
    EXPECT_THAT(received, ElementsAre("pid=cats&sub=a+b/=%zz%4"));
}

TEST_F(StandIns, ALaterNotificationReplacesOneOfTheSameId) {
    notifications().schedule({.id = 1, .delaySeconds = 1, .text = "replaced"});
    notifications().schedule({.id = 1, .delaySeconds = 3, .text = "lives"});
    // The first notification would have been due after 1 second and the second is due after 3, so
    // silence at 2 seconds shows that the first is gone.
    game.wait(2);
    EXPECT_THAT(game.machine.notified, IsEmpty());
    game.wait(5);
    EXPECT_THAT(game.machine.notified, ElementsAre("lives"));
}

TEST_F(StandIns, ANotificationOutlivesTheGameUntilItIsShownOnce) {
    notifications().schedule({.id = 1, .delaySeconds = 60, .text = "lives"});
    notifications().schedule({.id = 2, .delaySeconds = 7200, .text = "portal"});
    game.run("quit\n start\n wait 1");
    EXPECT_THAT(game.machine.notified, IsEmpty());
    game.wait(60);
    EXPECT_THAT(game.machine.notified, ElementsAre("lives"));
    game.quit();
    // More than the 7200 seconds of the second notification pass while the game is not running.
    // The two starts that follow must show it once, not twice.
    game.machine.clock().advance(9000);
    game.run("start\n wait 1\n quit\n start\n wait 1");
    EXPECT_THAT(game.machine.notified, ElementsAre("lives", "portal"));

    // The notification is scheduled in 2030 and the clock then goes back to 2026. It must still
    // come within its 60 seconds rather than wait for a date years ahead.
    game.run("clock 2030-01-01T10:00:00");
    notifications().schedule({.id = 1, .delaySeconds = 60, .text = "later"});
    game.run("clock 2026-05-01T10:00:00\n quit\n start\n wait 61");
    EXPECT_THAT(game.machine.notified, ElementsAre("lives", "portal", "later"));
}

TEST_F(StandIns, TheEventLogIsBounded) {
    revenueTracker().track("before consent", {});
    EXPECT_THAT(event_log::lines(), IsEmpty());
    // A thousand events of over a thousand bytes each make the log move on to its second file. The
    // byte 0xFF occurs in no valid UTF-8, so the text also tests how the log copes with broken
    // characters.
    for (int i = 0; i < 1000; ++i) analytics().send("Long", {{"index", i}, {"text", std::string(1000, '\xff')}});
    EXPECT_THAT(event_log::lines().back(), HasSubstr("\"index\":999"));
    for (const char* name : {"events.log", "events.log.old"})
        EXPECT_LE(files().read(files().dataPath(name))->size(), event_log::sizeLimit);
}

TEST_F(StandIns, OnlyWebAndMailAddressesAreOpened) {
    game.printsWarnings = false;
    // Nothing, a local path, a file address and something shaped like a command-line option are
    // all ignored.
    for (const char* address : {"", "/bin/sh", "file:///etc/passwd", "--help", "https://example.org"})
        links().open(address);
    EXPECT_THAT(game.machine.links().opened, ElementsAre("https://example.org"));
}

} // namespace
