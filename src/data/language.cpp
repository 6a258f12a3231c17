/*
 * Settles the language of the texts and keeps it in `chosen`. Locales are tried in order, each cut
 * down to lowercase subtags. choose puts a confirmed, valid index before the device's locales and
 * tells the text layout the result; current calls it only while nothing is chosen.
 */
#include "data/language.h"

#include "engine/draw/text_layout.h"
#include "engine/per_launch.h"
#include "platform/device.h"
#include "storage/save_format.h"
#include "storage/text_fields.h"

#include <algorithm>
#include <cctype>
#include <optional>

namespace languages {
namespace {

PerLaunch<std::optional<Language>> chosen;

Language chineseScript(const std::vector<std::string_view>& subtags) {
    for (const std::string_view subtag : subtags) {
        // A script named first beats the region after it: "zh-hans-hk" is Simplified, "zh-hk"
        // Traditional.
        if (subtag == "hans") break;
        if (subtag == "hant" || subtag == "tw" || subtag == "hk" || subtag == "mo") return Language::TraditionalChinese;
    }
    return Language::SimplifiedChinese;
}

std::optional<Language> ofLocale(std::string_view locale) {
    // Drops an encoding or modifier: "pt_BR.UTF-8" becomes "pt_BR", then "pt-br", and matches by
    // "pt".
    std::string tag(locale.substr(0, locale.find_first_of(".@")));
    for (char& letter : tag)
        letter = letter == '_' ? '-' : static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));

    const auto subtags = fields::split(tag, '-');
    // Chinese must be settled here, as its folders, "zh-Hans" and "zh-Hant", can never equal a
    // first subtag.
    if (subtags[0] == "zh") return chineseScript(subtags);
    for (const Info& each : all)
        if (each.folder == subtags[0]) return each.language;
    return std::nullopt;
}

} // namespace

Language ofLocales(const std::vector<std::string>& locales) {
    for (const std::string& each : locales)
        if (const std::optional<Language> found = ofLocale(each)) return *found;
    return Language::English;
}

Language ofDevice() {
    return ofLocales(platform::device().locales());
}

Language current() {
    return *chosen ? **chosen : choose();
}

Language choose() {
    // A confirmed index outside the list keeps the language chosen before, or English if there was
    // none.
    const int index = saved::language.get();
    if (saved::languageChosen.get() == 0)
        chosen = ofDevice();
    else if (index >= 0 && index < std::ssize(all))
        chosen = all[index].language;
    else
        chosen = chosen->value_or(Language::English);
    textLayout::setLanguage(info(**chosen).folder);
    return **chosen;
}

} // namespace languages
