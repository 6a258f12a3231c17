// What speaks to real servers: the probe, the pictures of friends, the reward codes and the feedback mail.

#include "engine/draw/bitmap.h"
#include "online/profile_pictures.h"
#include "online/reward_codes.h"
#include "platform/connectivity.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/http.h"
#include "platform/mail.h"
#include "platform/preferences.h"
#include "platform/settings.h"
#include "playtest/driver.h"
#include "support/loopback_servers.h"
#include "support/test_scene.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <thread>

namespace {

using platform::prefs;
using platform::settings;
using testing::HasSubstr;
using testing::Not;

/// For answers that do come, however busy the machine is.
constexpr int patienceMilliseconds = 120'000;

class Servers : public testing::Test {
protected:
    Servers() { game.printsWarnings = false; }

    void useMailServer(int port) {
        settings().set("mailHost", "127.0.0.1");
        settings().set("mailPort", std::to_string(port));
        settings().set("mailTrustedCertificates", servers.certificate());
        game.run("setting mailUser game\n setting mailPassword sardine\n setting supportMail us@example.org");
    }
    void openSettings() { game.run("progress 3\n scene Map\n wait 1\n tap SettingsButton"); }
    void failToSendBehindSettings() {
        useMailServer(servers.silentPort);
        openSettings();
        game.run("tap Help\n tap WriteToUs\n tap MailWindow/From\n type cat@example.org\n tap MailWindow/Send\n"
                 "tap MailWindow/Close\n wait hidden MailWindow");
        servers.stop();
        await([&] { return !game.warnings.empty(); });
    }
    /// Servers take real time, which the game's clock knows nothing of.
    void await(const std::function<bool()>& sign) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::milliseconds(patienceMilliseconds);
        while (!sign() && std::chrono::steady_clock::now() < end) {
            game.step();
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        }
        ASSERT_TRUE(sign()) << "the answer has not come";
    }
    void awaitReplies() {
        await([] { return !platform::http().busy(); });
        game.wait(1);
    }
    void claimAt(const std::string& server) {
        settings().set("claimServerUrl", server);
        game.tap("CodeWindow/Accept");
        awaitReplies();
    }

    LoopbackServers servers;
    Driver game;
};

TEST_F(Servers, TheProbeWantsASuccessStatusFromATrustedServer) {
    goToTestScene(game);
    EXPECT_TRUE(platform::connectivity().answering());
    const auto turns = [&](bool online, const std::string& address) {
        SCOPED_TRACE(address);
        settings().set("connectivityProbeUrl", address);
        await([=] { return platform::connectivity().answering() == online; });
    };
    turns(false, fmt::format("http://game:sardine@127.0.0.1:{}/?key=herring", servers.closedPort));
    EXPECT_THAT(game.warnings,
                testing::ElementsAre(testing::AllOf(HasSubstr("127.0.0.1"), HasSubstr("connect"),
                                                    Not(HasSubstr("sardine")), Not(HasSubstr("herring")))));
    turns(true, servers.answering(200));
    turns(false, servers.answering(299));
    turns(true, servers.answering(298));
    turns(false, servers.answering(304));
    // The start of a page is enough.
    turns(true, servers.answering(200, std::string(9 << 20, ' ')));
    turns(false, servers.untrusted());
}

TEST_F(Servers, ASilentProbeHoldsNothingUp) {
    game.run("progress 30\n scene Map\n wait 1");
    settings().set("connectivityProbeUrl", servers.silent());
    game.run("tap StoreTab\n wait visible StoreWindow");
    EXPECT_TRUE(platform::http().busy()) << "the question was not asked";
}

TEST_F(Servers, ASecureRequestFollowsOnlyASecureRedirection) {
    const std::string plain = "http://127.0.0.1:" + std::to_string(servers.webPort);
    const std::string secure = "https://127.0.0.1:" + std::to_string(servers.securePort);
    goToTestScene(game);
    const auto statusAfter = [&](const std::string& from, const std::string& to) {
        servers.answering(302, to + "/200");
        int status = -1;
        platform::http().send({.url = from + "/302", .trustedCertificates = servers.certificate()},
                              [&](const platform::HttpReply& reply) { status = reply.status; });
        awaitReplies();
        return status;
    };
    EXPECT_EQ(statusAfter(plain, secure), 200);
    EXPECT_EQ(statusAfter(secure, secure), 200);
    EXPECT_EQ(statusAfter(secure, plain), 0);
}

TEST_F(Servers, ARequestInTheBackgroundTimesOutWithOneAnswer) {
    game.run("progress 3\n scene Map");
    std::vector<int> statuses;
    platform::http().send({.url = servers.silent(), .timeoutMilliseconds = 200},
                          [&](const platform::HttpReply& reply) { statuses.push_back(reply.status); });
    awaitReplies();
    EXPECT_THAT(statuses, testing::ElementsAre(0));
}

TEST_F(Servers, AScenesRequestsReachTheServerAndEndWithTheScene) {
    using Corvane::Http::HttpRequestCore;
    game.run("progress 3\n scene Map");
    const std::string address = servers.answering(404, "purr");
    std::vector<std::string> bodies;
    const auto keep = [&](const platform::HttpReply& reply) { bodies.push_back(reply.body); };

    HttpRequestCore::Instance()->HTTPGET(address + "/cats?id=1", keep);
    HttpRequestCore::Instance()->HTTPGET(address + "/unheard", {});
    awaitReplies();
    EXPECT_EQ(servers.kept("request"), "GET /404/cats?id=1\n");

    HttpRequestCore::Instance()->HTTPPOST(address, HttpRequestCore::Multipart{{{"name", "A & B"}, {"age", "3"}}}, keep);
    awaitReplies();
    EXPECT_THAT(servers.kept("request"),
                testing::AllOf(testing::StartsWith("POST /404\n--"), HasSubstr("name=\"name\"\r\n\r\nA & B\r\n"),
                               HasSubstr("name=\"age\"\r\n\r\n3\r\n")));

    HttpRequestCore::Instance()->HTTPGET(address, keep);
    game.run("scene Map");
    awaitReplies();
    EXPECT_THAT(bodies, testing::ElementsAre("purr", "purr"));
}

TEST_F(Servers, OnlyARealPictureReplacesTheCachedOne) {
    game.run("progress 3\n scene Map");
    int arrivals = 0;
    const auto downloadFrom = [&](const std::string& server) {
        settings().set("socialGraphAddress", server + "/");
        profilePictures::download("42", [&](const Picture&) { ++arrivals; });
        awaitReplies();
    };
    const std::string picture = Bitmap(70, 70).encodePng(), other = Bitmap(8, 8).encodePng();
    downloadFrom(servers.answering(200, picture));
    EXPECT_EQ(servers.kept("request"), "GET /200/42/picture?type=square&height=70&width=70\n");

    downloadFrom(servers.answering(404, other));
    downloadFrom(servers.answering(200, "<html>"));
    downloadFrom(servers.untrusted(other));
    EXPECT_EQ(arrivals, 1);
    EXPECT_EQ(platform::files().read(platform::files().cachePath("42.png")), picture);
}

TEST_F(Servers, ARefusedOrGarbledClaimGrantsNothing) {
    openSettings();
    game.run("tap Redeem\n tap CodeWindow/Accept\n wait 1\n expect hidden InvalidCodeWindow");
    game.run("tap CodeWindow/Code\n type MEOW");
    const int coins = prefs().getInt("coins");
    const auto expectRefusal = [&](const std::string& server) {
        claimAt(server);
        game.run("tap InvalidCodeWindow/Accept\n wait hidden InvalidCodeWindow\n expect visible CodeWindow");
    };
    const std::string data = R"("data": [{"reward_name": "coins", "quantity": 50}]})";
    for (const std::string& body : {R"({"success": 0, )" + data, R"({"success": 2, )" + data,
                                    std::string(R"({"success": 1, "data": [)"), std::string("[1]"), std::string()}) {
        SCOPED_TRACE(body);
        expectRefusal(servers.answering(200, body));
    }
    for (const std::string quantity : {"-50", "2147483647"})
        expectRefusal(servers.answering(200, R"({"success": 1, "data": [{"reward_name": "coins", "quantity": )" +
                                                 quantity + "}]}"));
    expectRefusal(servers.answering(500, "<html>"));
    expectRefusal(servers.untrusted(R"({"success": 1, )" + data));
    expectRefusal(servers.closed());

    claimAt(servers.answering(200, R"({"success": 1})"));
    game.run("expect windows.length 0\n expect hidden RewardPopUp");
    EXPECT_EQ(prefs().getInt("coins"), coins);
}

TEST_F(Servers, AnAcceptedCodeGrantsItsFirstReward) {
    openSettings();
    const int coins = prefs().getInt("coins"), wands = prefs().getInt("BlockPowerUp");
    game.run("tap Redeem\n tap CodeWindow/Code\n type \"A B\"");
    claimAt(servers.answering(200, R"({"success": 1, "data": [{"reward_name": "coins", "quantity": 50},
                                                               {"reward_name": "coins", "quantity": 7}]})"));
    EXPECT_EQ(servers.kept("request"), "POST /200/api/claim-reward\nuuid=" + platform::device().uniqueId() +
                                           "&name=A%2BB&gameName=Mitzlings+Tumble");
    game.run("expect hidden SettingsWindow\n tap RewardPopUp/Claim\n wait hidden RewardPopUp");
    EXPECT_EQ(prefs().getInt("coins"), coins + 50);

    game.run("tap SettingsButton\n tap Redeem");
    claimAt(servers.answering(404, R"({"success": 1, "data": [{"reward_name": "Coins", "quantity": 4}]})"));
    EXPECT_EQ(prefs().getInt("BlockPowerUp"), wands + 4);
}

TEST_F(Servers, MailGoesOnlyToAVerifiedServerThatTakesTheLogin) {
    goToTestScene(game);
    const platform::MailServer good{"127.0.0.1", servers.mailPort,      "game",
                                    "sardine",   servers.certificate(), patienceMilliseconds};
    const platform::Mail mail{"cat@example.org", "us@example.org", "Hello", ""};
    const auto arrives = [&](const platform::MailServer& server, const platform::Mail& given) {
        std::optional<bool> sent;
        platform::sendMail(server, given, [&](bool result) { sent = result; });
        await([&] { return sent.has_value(); });
        return *sent;
    };
    const auto sendsWith = [&](auto change) {
        platform::MailServer server = good;
        change(server);
        return arrives(server, mail);
    };
    EXPECT_FALSE(sendsWith([](auto& server) { server.trustedCertificates = ""; }));
    EXPECT_THAT(game.warnings.back(), HasSubstr("certificate"));
    EXPECT_FALSE(sendsWith([](auto& server) { server.host = "localhost"; }));
    EXPECT_FALSE(sendsWith([&](auto& server) { server.port = servers.mailPortWithoutTls; }));
    EXPECT_FALSE(sendsWith([&](auto& server) { server.port = servers.silentPort, server.timeoutMilliseconds = 200; }));
    for (const char* from : {"", "cat", "cat@", "a b@example.org", "cat@example.org\r\nBcc: dog@example.org"})
        EXPECT_FALSE(arrives(good, {from, mail.to, mail.subject, ""})) << from;
    EXPECT_EQ(servers.kept("login"), "") << "the password was given away";

    EXPECT_FALSE(sendsWith([](auto& server) { server.password = "herring"; }));
    EXPECT_EQ(servers.kept("mail"), "");
    EXPECT_TRUE(arrives(good, mail));
}

TEST_F(Servers, TheMailWindowStaysOpenUntilTheMailIsSent) {
    openSettings();
    game.run("tap Help\n tap WriteToUs\n tap MailWindow/From\n type cat@example.org\n tap MailWindow/Body\n"
             "type \"Más gatos\"\n tap MailWindow/Send\n tap TroubleWindow/Accept\n wait hidden TroubleWindow");
    useMailServer(servers.mailPort);
    game.tap("MailWindow/Send");
    await([&] { return !game.object("MailWindow").isActive(); });
    EXPECT_EQ(servers.kept("mail"), "cat@example.org\nus@example.org\nComentario de cat@example.org\nMás gatos");

    // One that has just been sent arrives even if the game is closed.
    game.run("tap WriteToUs\n tap MailWindow/Body\n type !\n tap MailWindow/Send\n quit");
    EXPECT_THAT(servers.kept("mail"), testing::EndsWith("Más gatos!"));
}

TEST_F(Servers, ASilentMailServerHoldsNothingUpAndAFailureIsToldOnTheMap) {
    useMailServer(servers.silentPort);
    openSettings();
    game.run("tap Help\n tap WriteToUs\n tap MailWindow/From\n type cat@example.org\n tap MailWindow/Send\n wait 1");
    EXPECT_THROW(game.tap("MailWindow/Send"), PlayFailure) << "it could be sent twice";
    game.run("expect visible MailWindow/OnItsWay\n tap MailWindow/Close\n level 3");

    servers.stop();
    await([&] { return !game.warnings.empty(); });
    game.run("back\n tap Home\n wait scene Map\n wait visible TroubleWindow\n tap TroubleWindow/Accept\n"
             "wait hidden TroubleWindow\n expect text MailWindow/From cat@example.org\n"
             "tap MailWindow/Send\n quit\n scene Map\n wait 1");
}

TEST_F(Servers, AMailThatFailsBehindAWindowIsToldOnTheNextMap) {
    failToSendBehindSettings();
    game.run("level 3\n back\n tap Home\n wait scene Map\n wait visible TroubleWindow\n"
             "expect text MailWindow/From cat@example.org");
}

TEST_F(Servers, AMailThatWasSentAgainIsNotSaidToHaveFailed) {
    failToSendBehindSettings();
    const LoopbackServers others;
    settings().set("mailPort", std::to_string(others.mailPort));
    settings().set("mailTrustedCertificates", others.certificate());
    // The player hears of it before there is anything to send again, or to write over.
    game.run("tap WriteToUs\n tap TroubleWindow/Accept\n wait hidden TroubleWindow\n tap MailWindow/Send");
    await([&] { return !game.object("MailWindow").isActive(); });
    game.run("tap SettingsWindow/Close\n wait 2\n expect hidden TroubleWindow");
}

TEST_F(Servers, MailsThatFailedWaitUntilNothingUnsentIsInTheForm) {
    LoopbackServers slower;
    const LoopbackServers good;
    const auto write = [&](const std::string& text, int port) {
        useMailServer(port);
        openSettings();
        game.run("tap Help\n tap WriteToUs\n tap MailWindow/From\n type cat@example.org\n tap MailWindow/Body");
        game.run("type " + text);
    };
    write("first", servers.silentPort);
    game.tap("MailWindow/Send");
    write("second", slower.silentPort);
    game.tap("MailWindow/Send");
    write("third", good.mailPort);
    settings().set("mailTrustedCertificates", good.certificate());
    servers.stop();
    await([&] { return game.warnings.size() == 1; });
    slower.stop();
    await([&] { return game.warnings.size() == 2; });

    game.run("wait 1\n expect hidden TroubleWindow\n tap MailWindow/Close\n tap SettingsWindow/Close\n wait 2\n"
             "expect hidden TroubleWindow\n tap SettingsButton\n tap Help\n tap WriteToUs");
    const auto sends = [&](const std::string& text) {
        game.run("wait tappable MailWindow/Send\n expect text MailWindow/Body " + text + "\n tap MailWindow/Send");
        await([&] { return !game.object("MailWindow").isActive(); });
        EXPECT_THAT(good.kept("mail"), testing::EndsWith("\n" + text));
    };
    sends("third");
    game.tap("SettingsWindow/Close");
    for (const char* text : {"first", "second"}) {
        game.run("wait visible TroubleWindow\n tap TroubleWindow/Accept");
        sends(text);
    }
    game.run("wait 2\n expect hidden TroubleWindow");
}

} // namespace
