/*
 * Checks reward links at two levels: Crypto, which turns a text into a salted cipher text and
 * back, and rewardLink, which wraps a payload such as "mon1|50" into a link and reads it back to a
 * verdict. The fixture stores the key and sets the clock to the last minute of 2 January 2026, so
 * that verdicts on dates do not depend on the day of the run. The tests then make a link or a
 * cipher text, some of them spoil it, and they look at the result or the captured log.
 */
#include "storage/reward_link.h"

#include "platform/cipher.h"
#include "platform/headless/headless_machine.h"
#include "platform/settings.h"
#include "storage/crypto.h"
#include "support/captured_log.h"

#include <gmock/gmock.h>

using namespace testing;
using Verdict = rewardLink::Reading::Verdict;

namespace {

constexpr const char* key = "0123456789abcdef";

/// Encrypts a layout that the test has put together by hand.
std::string seal(const std::string& afterPrefix) {
    // The 32 filler characters fill two AES blocks and stand where Decrypt expects a prefix that
    // it drops: they do not come back with the text.
    return platform::cipher::toBase64(platform::cipher::encryptAesEcb(std::string(32, 'x') + afterPrefix, key).value());
}

class RewardLink : public Test {
protected:
    RewardLink() {
        platform::settings().set("rewardLinkKey", key);
        platform::HeadlessMachine::current().clock().setLocal(DateTime::from(2026, 1, 2, 23, 59));
    }

    CapturedLog log;
};

} // namespace

TEST_F(RewardLink, TheCipherGivesBackAnyText) {
    // The last text opens like a salt count and mixes characters of two, three and four UTF-8
    // bytes.
    for (int i = 0; i < 200; ++i)
        for (const std::string text : {"", "mon1|50", "{3}ñ猫🐈"})
            ASSERT_EQ(Crypto::Decrypt(Crypto::Encrypt(text, key).value(), key), text);
}

TEST_F(RewardLink, TheSaltIsCountedInUtf16Units) {
    // The count of 4 covers U+FFFD (one unit), the cat (a surrogate pair, so two) and "s" (one).
    // Counted in code points the salt would be 3 long, in bytes 8, and the cut would fall in the
    // wrong place.
    EXPECT_EQ(Crypto::Decrypt(seal(Crypto::saltIndiatior() + "{4}gift\uFFFD🐈s"), key), "gift");
}

TEST_F(RewardLink, DamagedCipherTextsFailAndStayOutOfTheLog) {
    const std::string whole = Crypto::Encrypt("monSecret|5", key).value(), marker = Crypto::saltIndiatior();
    // Of the two shortened texts, 64 Base64 characters are 48 bytes, which is three whole AES
    // blocks, while 24 are 18 bytes and end inside a block. The sealed ones decrypt, but lack the
    // marker or have a count that is no number, negative, too large or unclosed.
    for (const std::string& text :
         {std::string("not base64!"), whole.substr(0, 64), whole.substr(0, 24), seal("monSecret|5"),
          seal(marker + "{x}monSecret|5"), seal(marker + "{-1}monSecret|5"), seal(marker + "{99}monSecret|5"),
          seal(marker + "{0")}) {
        EXPECT_FALSE(Crypto::Decrypt(text, key)) << text;
        EXPECT_THAT(log.notes + log.problems, Not(AnyOf(HasSubstr(text), HasSubstr("Secret"))));
    }
    EXPECT_FALSE(Crypto::Decrypt(whole, "fedcba9876543210"));
}

TEST_F(RewardLink, EveryFieldIsChecked) {
    // Dates are written year, day, month: 252012|261001 runs from 20 December 2025 to 10 January
    // 2026. The last day counts in full, so 260201 still holds at 23:59 on 2 January. A link that
    // starts only on 3 January (260301) reads as Expired too. A text without "mon" is NoReward,
    // but one that has it in the wrong place is Refused.
    const std::pair<const char*, Verdict> cases[] = {
        {"mon1|0", Verdict::Reward},
        {"mon1|5000|260201|260201", Verdict::Reward},
        {"mon1|50|252012|261001", Verdict::Reward},
        {"mon1|50|250101|260101", Verdict::Expired},
        {"mon1|50|260301|270101", Verdict::Expired},
        {"hello|50", Verdict::NoReward},
        {"coins|50|mon|x", Verdict::Refused},
        {"Salmon|50", Verdict::Refused},
        {"mon1", Verdict::Refused},
        {"mon1|99999999999", Verdict::Refused},
        {"mon1|-1", Verdict::Refused},
        {"mon1|lots", Verdict::Refused},
        {"mon1|50|260101", Verdict::Refused},
        {"mon1|50|260101|26011", Verdict::Refused},
        {"mon1|50|260101|263113", Verdict::Refused},
    };
    for (const auto& [payload, verdict] : cases)
        EXPECT_EQ(rewardLink::read(rewardLink::make(payload).value()).verdict, verdict) << payload;
}

TEST_F(RewardLink, IsReadWithBackslashesButNotWithoutAWholeKey) {
    std::string link = rewardLink::make(rewardLink::payload("Spring", "75", "260101", "263112")).value();
    // "af_sub1=" has 8 characters, so the backslash lands behind the fourth character of the
    // value, inside the cipher text.
    link.insert(link.find("af_sub1=") + 12, "\\");
    EXPECT_THAT(rewardLink::read(link), FieldsAre(Verdict::Reward, "monSpring", 75));
    for (const char* data : {"", "a&b"}) EXPECT_EQ(rewardLink::read(data).verdict, Verdict::Refused);

    platform::settings().set("rewardLinkKey", "");
    EXPECT_EQ(rewardLink::read(link).verdict, Verdict::Refused);
    EXPECT_FALSE(rewardLink::make("mon1|5"));
    EXPECT_THAT(log.problems, Not(HasSubstr("rewardLinkKey")));
    // The log grows through the whole test, so this key, whose 15 characters do get reported, has
    // to come after the check that nothing was said about the setting.
    platform::settings().set("rewardLinkKey", "15 characters..");
    EXPECT_EQ(rewardLink::read(link).verdict, Verdict::Refused);
    EXPECT_THAT(log.problems, HasSubstr("rewardLinkKey must have 16 characters"));
}
