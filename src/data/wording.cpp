/*
 * Builds the phrases that depend on a number or a language: plural forms, spacing between words,
 * and clocks. counted() combines the rest: it pads the number, has unit() pick the plural form of
 * the word, and lets joined() decide on the space.
 */
#include "data/wording.h"

#include "data/texts.h"

#include <fmt/format.h>

namespace wording {
namespace {

// Russian goes by the last digit, except that 10 to 19 take "_many": 21 gives "_one", 23 "_few",
// and 112 "_many", as its tens digit turns the last digit into 0.
std::string_view formOf(long long count, Language language) {
    if (language != Language::Russian) return count == 1 ? "_one" : "_many";
    const long long last = count % 100 / 10 == 1 ? 0 : count % 10;
    return last == 1 ? "_one" : last >= 2 && last <= 4 ? "_few" : "_many";
}

bool spacesItsWords(Language language) {
    using enum Language;
    return language != Japanese && language != Korean && language != SimplifiedChinese &&
           language != TraditionalChinese;
}

} // namespace

const std::string& unit(long long count, std::string_view key) {
    // Asks the table directly because a missing form is normal here, while texts::game would warn
    // about it.
    const std::string* form = texts::table("game").find(fmt::format("{}{}", key, formOf(count, languages::current())));
    return form ? *form : texts::game(key);
}

std::string joined(std::string_view first, std::string_view words) {
    return fmt::format("{}{}{}", first, spacesItsWords(languages::current()) ? " " : "", words);
}

std::string counted(long long count, std::string_view key, int digits) {
    return joined(fmt::format("{:0{}}", count, digits), unit(count, key));
}

std::string numbered(std::string_view key, int number) {
    return fmt::format(fmt::runtime(texts::game(key)), number);
}

std::string fullClock(TimeSpan left) {
    return fmt::format("{:02}:{:02}:{:02}", left.hours(), left.minutes(), left.seconds());
}

std::string shortClock(TimeSpan left) {
    return left.hours() >= 1 ? fmt::format("{:02}:{:02}", left.hours(), left.minutes())
                             : fmt::format("{:02}:{:02}", left.minutes(), left.seconds());
}

} // namespace wording
