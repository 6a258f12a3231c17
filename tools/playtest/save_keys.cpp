/*
 * Decides whether a key could belong to a save by trying to build it from the quoted words of the
 * save format file and numbers. Keys that begin with the reward link marker are let through as
 * well.
 */
#include "playtest/save_keys.h"

#include "platform/files.h"
#include "playtest/script.h"
#include "storage/reward_link.h"

#include <algorithm>

namespace {

/// Whatever storage/save_format.h has in quotes: keys, and the stems of those that are put together.
std::vector<std::string> readStems() {
    const std::string text = platform::readWholeFile(SAVE_FORMAT).value_or("");
    std::vector<std::string> stems;
    for (size_t open = text.find('"'); open != text.npos;) {
        const size_t close = text.find('"', open + 1);
        if (close == text.npos) break;
        // An empty stem would match any key without shortening it, and `isMadeOfStems` would never
        // end.
        if (close > open + 1) stems.push_back(text.substr(open + 1, close - open - 1));
        open = text.find('"', close + 1);
    }
    if (stems.empty()) throw PlayFailure("cannot read " SAVE_FORMAT);
    return stems;
}

/// Of stems and numbers alone, as "promo3" and "Gift1Claimed" are.
bool isMadeOfStems(std::string_view key) {
    static const std::vector<std::string> stems = readStems();
    // A key of digits alone gives `npos`, which `min` turns into its full length.
    if (const size_t digits = std::min(key.find_first_not_of("0123456789"), key.size())) key.remove_prefix(digits);
    // For "Gift1Claimed", the stem "Gift" leaves "1Claimed", the digit goes, and "Claimed" must be
    // made of stems in turn. Each stem that fits is tried, so a short one cannot hide a longer
    // one.
    return key.empty() || std::ranges::any_of(stems, [key](const std::string& stem) {
               return key.starts_with(stem) && isMadeOfStems(key.substr(stem.size()));
           });
}

} // namespace

void requireSaveKey(const std::string& key) {
    if (!isMadeOfStems(key) && !key.starts_with(rewardLink::marker))
        throw PlayFailure("storage/save_format.h knows no such key");
}
