/*
 * Builds reward links and reads them back. `make` encrypts a payload and sets it into an address;
 * `read` takes it out, decrypts it and leaves the meaning to `readPayload`, which asks `checkDate`
 * about the days. A step that fails in reading returns a default `Reading`, which is a refusal.
 */
#include "storage/reward_link.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "platform/settings.h"
#include "storage/crypto.h"
#include "storage/text_fields.h"

#include <fmt/format.h>

#include <cctype>

namespace rewardLink {
namespace {

using Verdict = Reading::Verdict;

// `make` writes this name and `read` cuts off as many characters, so both depend on its length.
constexpr std::string_view payloadParameter = "af_sub1=";

std::optional<DateTime> readDay(std::string_view text) {
    // Six plain digits are required first, so `std::stoi` cannot throw. "243105" is day 31 of
    // month 5 in 2024.
    if (text.size() != 6 || text.find_first_not_of("0123456789") != text.npos) return std::nullopt;
    const std::vector<std::string> parts = splitByParts(text, 2);
    const int year = 2000 + std::stoi(parts[0]), day = std::stoi(parts[1]), month = std::stoi(parts[2]);
    return DateTime::tryFrom(year, month, day);
}

std::string urlEncode(std::string_view text) {
    constexpr std::string_view safeSigns = "-_.~";
    std::string encoded;
    for (const unsigned char byte : text) {
        if (std::isalnum(byte) || safeSigns.find(byte) != safeSigns.npos)
            encoded += static_cast<char>(byte);
        else
            encoded += fmt::format("%{:02X}", byte);
    }
    return encoded;
}

} // namespace

std::string key() {
    std::string key = platform::settings().get("rewardLinkKey");
    if (!key.empty() && key.size() != Crypto::keyLength)
        logWarning("Reward links are refused: the setting rewardLinkKey must have {} characters", Crypto::keyLength);
    return key;
}

Reading read(std::string_view linkData) {
    const auto parameters = fields::split(linkData, '&');
    // `substr` throws for a start beyond the end, so a shorter parameter is refused first.
    if (parameters.size() < 2 || parameters[1].size() < payloadParameter.size()) return {};
    std::string encrypted(parameters[1].substr(payloadParameter.size()));
    std::erase(encrypted, '\\');
    const auto plain = Crypto::Decrypt(encrypted, key());
    return plain ? readPayload(*plain) : Reading{};
}

Reading readPayload(std::string_view payload) {
    // "abc" names no reward, but "xmon1|5" has the marker in the wrong place and is refused below.
    if (payload.find(marker) == payload.npos) return {Verdict::NoReward};

    const auto parts = fields::split(payload, '|');
    const bool dated = parts.size() == 4;
    if (!payload.starts_with(marker) || (parts.size() != 2 && !dated)) return {};

    const std::optional<int> coins = fields::toInt(parts[1]);
    if (!coins || *coins < 0) return {};

    // Three outcomes: no value for an unreadable day, false outside the days, true within them.
    // The next line tests whether there is a value, the one after it the value itself. A payload
    // without days holds on any day.
    const std::optional<bool> holdsToday = dated ? checkDate(parts[2], parts[3]) : true;
    if (!holdsToday) return {};
    if (!*holdsToday) return {Verdict::Expired};
    return {Verdict::Reward, std::string(parts[0]), *coins};
}

// Adds the marker itself, so `id` comes without it: "7" becomes "mon7". All four parts are
// written, so both days must be real for the result to be accepted.
std::string payload(std::string_view id, std::string_view coins, std::string_view start, std::string_view end) {
    return fmt::format("{}{}|{}|{}|{}", marker, id, coins, start, end);
}

std::optional<std::string> make(std::string_view payload) {
    const auto encrypted = Crypto::Encrypt(payload, key());
    if (!encrypted) return std::nullopt;
    // The payload has to stay the second "&"-separated part, where `read` looks for it. The page
    // address is encoded so that an "&" of its own cannot split the link.
    return fmt::format("{}?pid=null&{}{}&af_dp=pellorpop&af_web_dp={}", platform::settings().get("rewardLinkAddress"),
                       payloadParameter, *encrypted, urlEncode(platform::settings().get("gamePageAddress")));
}

std::optional<bool> checkDate(std::string_view initDate, std::string_view endDate) {
    const auto start = readDay(initDate), end = readDay(endDate);
    if (!start || !end) return std::nullopt;
    const DateTime today = platform::clock().today();
    // If the start is later than the end, no day fits and the link counts as expired.
    return *start <= today && today <= *end;
}

std::vector<std::string> splitByParts(std::string_view text, int length) {
    std::vector<std::string> pieces;
    // The last piece is added after the loop, so "abcde" by 2 gives "ab", "cd", "e", and an exact
    // multiple leaves no empty piece. A length of 0 or less returns the text whole.
    for (; length > 0 && std::ssize(text) > length; text.remove_prefix(length))
        pieces.emplace_back(text.substr(0, length));
    pieces.emplace_back(text);
    return pieces;
}

} // namespace rewardLink
