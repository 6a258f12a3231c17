// Everything that reads outside input is fed thousands of damaged copies of a sound sample. The draws are fixed, so a
// failure repeats; the `sanitize` preset makes these tests much sharper.

#include "online/reward_codes.h"
#include "platform/assets.h"
#include "platform/cipher.h"
#include "platform/preferences.h"
#include "platform/random.h"
#include "platform/settings.h"
#include "storage/crypto.h"
#include "storage/csv.h"
#include "storage/level_template.h"
#include "storage/preference_arrays.h"
#include "storage/reward_link.h"
#include "support/captured_log.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

constexpr int mutantsPerSample = 3000;

/// What parsers stumble over.
constexpr const char* snags[] = {",",
                                 "\n",
                                 "\r",
                                 "\"",
                                 "-",
                                 "|",
                                 "&",
                                 "=",
                                 "{",
                                 "}",
                                 "[",
                                 "\\",
                                 "0",
                                 "\xF0\x9F",
                                 "null",
                                 "1e999",
                                 "2147483647",
                                 "-2147483648",
                                 "99999999999999999999"};

// Applies a few random changes in a row, each to the result of the one before, so the damage can
// add up. The text may grow, shrink or become empty on the way.
std::string mutate(std::string text, Random& dice) {
    for (int changes = dice.integer(1, 4); changes > 0; --changes) {
        // The size is taken anew for every change. A position equal to the size still works for
        // the string operations below, while one beyond it would throw std::out_of_range.
        const size_t at = dice.integer(0, static_cast<int>(text.size()) + 1), length = dice.integer(1, 9);
        switch (dice.integer(0, 6)) {
        // At the very end there is no byte to replace, so this adds one.
        case 0: text.replace(at, 1, 1, static_cast<char>(dice.bits())); break;
        case 1: text.erase(at, length); break;
        // Repeats a stretch of the text, which yields doubled cells, fields or digits.
        case 2: text.insert(at, text.substr(at, length)); break;
        case 3: text.resize(at); break;
        case 4: text.insert(at, dice.pick(snags)); break;
        default: text.replace(at, length, dice.pick(snags));
        }
    }
    return text;
}

/// `accepts` reads one mutant and checks the outcome. Some must pass and some not, or the sample proves little.
void fuzz(const std::string& sample, const std::function<bool(const std::string&)>& accepts) {
    // Refused mutants may log their problem, and thousands of such lines would bury a real
    // failure.
    const CapturedLog quiet;
    // The undamaged sample has to pass first, or refusals of its mutants would mean nothing.
    ASSERT_TRUE(accepts(sample));
    Random dice;
    int accepted = 0;
    // The loop ends at the first failure, so the report shows one mutant and not thousands.
    for (int i = 0; i < mutantsPerSample && !Test::HasFailure(); ++i) {
        const std::string mutant = mutate(sample, dice);
        // Mutants may hold control characters and broken UTF-8, which PrintToString writes as
        // escapes.
        SCOPED_TRACE(PrintToString(mutant));
        accepted += accepts(mutant);
    }
    // If all 3000 passed, the reader would check nothing; if none did, the checks on accepted
    // mutants would never have run.
    EXPECT_THAT(accepted, AllOf(Gt(0), Lt(mutantsPerSample)));
}

} // namespace

TEST(Fuzz, ATemplateIsRefusedByNameOrSurvivesWriting) {
    fuzz(platform::assets().read(levelFiles::assetPath("td1 - 300")).value(), [](const std::string& text) {
        // Only csv::Error counts as a refusal. Any other exception leaves the lambda and fails the
        // test.
        try {
            const LevelTemplate level = LevelTemplate::parse(text, "mutant");
            EXPECT_THAT(level.tower, SizeIs(Le(LevelTemplate::maxGridHeight)));
            EXPECT_THAT(level.spawners(), Each(AllOf(Ge(0), Lt(LevelTemplate::columns))));
            // Whatever was accepted must come back equal after writing and reading, so no odd
            // value may slip in that the written form cannot hold.
            EXPECT_EQ(LevelTemplate::parse(level.write(), "copy"), level);
            return true;
        } catch (const csv::Error& error) {
            EXPECT_THAT(error.what(), HasSubstr("mutant"));
            return false;
        }
    });
}

TEST(Fuzz, APreferenceArrayIsEmptyOrHoldsWhatItsBytesSay) {
    // The values include a negative and a large number, so the sample has bytes other than small
    // ones and zeros.
    PreferenceArrays::SetIntArray("sample", std::array{0, -1, 7, 1 << 30, 2, 2, 2, 2});
    fuzz(platform::prefs().getString("sample"), [](const std::string& text) {
        platform::prefs().setString("mutant", text);
        const std::vector<int> values = PreferenceArrays::GetIntArray("mutant");
        // An empty array is how the reader refuses a text, so it counts as not accepted.
        if (values.empty()) return false;
        PreferenceArrays::SetIntArray("copy", values);
        using platform::cipher::fromBase64;
        // The bytes are compared instead of the texts, because different Base64 texts can decode
        // to the same bytes.
        EXPECT_EQ(fromBase64(platform::prefs().getString("copy")), fromBase64(text));
        return true;
    });
}

TEST(Fuzz, ARewardLinkNeverPaysOutOfBoundsOrNamesAnotherKey) {
    namespace cipher = platform::cipher;
    // The key has to be set first, since `seal` encrypts with it and reading the link needs the
    // same one.
    platform::settings().set("rewardLinkKey", "0123456789abcdef");
    const auto pays = [](const std::string& link) {
        const rewardLink::Reading reading = rewardLink::read(link);
        if (reading.verdict != rewardLink::Reading::Verdict::Reward) return false;
        // The id must keep the marker at its start, so a damaged link cannot name some unrelated
        // key.
        EXPECT_THAT(reading.id, StartsWith(std::string(rewardLink::marker)));
        EXPECT_THAT(reading.coins, Ge(0));
        return true;
    };
    // Turns a plain text into a link that decrypts properly. The x characters fill the place of
    // the starting salt.
    const auto seal = [](const std::string& plain) {
        const std::string prefix(Crypto::startSaltLength, 'x');
        return "a&af_sub1=" + cipher::toBase64(cipher::encryptAesEcb(prefix + plain, rewardLink::key()).value());
    };
    // Damage on the way rarely gets past the cipher, so what lies under it is damaged as well.
    const std::string plain = Crypto::saltIndiatior() + "{4}monSpring|75|000101|993112salt";
    // The first run damages the finished link. The second damages the plain text and seals it
    // afterwards, so the mutants get through decryption and reach the parser behind it.
    fuzz(seal(plain), pays);
    fuzz(plain, [&](const std::string& text) { return pays(seal(text)); });
}

TEST(Fuzz, AClaimReplyHoldsNoRewardThatItsTextLacks) {
    fuzz(R"({"success": 1, "data": [{"reward_name": "coins", "quantity": 50}, {"quantity": 2}]})",
         [](const std::string& text) {
             const auto reply = Corvane::Http::RewardResponseParser::ParseData(text);
             if (!reply || reply->success != 1) return false;
             // A quantity must be 0 or stand in the text digit for digit. A number too large for
             // an int, such as 99999999999999999999, must therefore not turn into some other
             // amount.
             for (const auto& reward : reply->data)
                 EXPECT_TRUE(reward.quantity == 0 || text.find(std::to_string(reward.quantity)) != text.npos);
             return true;
         });
}
