#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Links that give coins. The payload is "mon<id>|<coins>", optionally followed by "|<start>|<end>" with both days
/// written YYDDMM. It travels encrypted as the link's second parameter; the key is a setting, and without one no link
/// is made or accepted.
namespace rewardLink {

/// Begins every reward id. The id becomes a preference key, so this keeps a link away from all other keys.
inline constexpr std::string_view marker = "mon";

struct Reading {
    enum class Verdict {
        Refused,  ///< Damaged, forged or malformed: nothing may be stored.
        NoReward, ///< A sound link that names no reward.
        Expired,  ///< Today lies outside its days.
        Reward,
    };
    Verdict verdict = Verdict::Refused;
    std::string id; ///< With its marker.
    int coins = 0;
};

/// Decrypts and checks the "&"-separated data of an opened link. Stores nothing.
Reading read(std::string_view linkData);
Reading readPayload(std::string_view payload);

std::string payload(std::string_view id, std::string_view coins, std::string_view start, std::string_view end);
std::optional<std::string> make(std::string_view payload);
/// The key of the cipher; empty when the publisher has set none.
std::string key();

/// Whether today lies between two YYDDMM days, both included; nothing when either is not a day.
std::optional<bool> checkDate(std::string_view initDate, std::string_view endDate);
/// Cuts a text into pieces of `length` characters. An empty text gives one empty piece.
std::vector<std::string> splitByParts(std::string_view text, int length);

} // namespace rewardLink
