#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

/// The game's languages, in the order of the language window. The number is stored as `saved::language`.
enum class Language {
    English,
    Spanish,
    French,
    Portuguese,
    Russian,
    SimplifiedChinese,
    TraditionalChinese,
    Japanese,
    German,
    Italian,
    Korean,
    Thai,
    Malay,
};

namespace languages {

struct Info {
    Language language;
    std::string_view folder; ///< Under assets/text/; also the language's tag.
    std::string_view name;   ///< In its own script, so that anyone finds theirs.
    int code;                ///< What `DataBase::osLang` holds; any that is free.
};

inline constexpr auto all = std::to_array<Info>({
    {Language::English, "en", "English", 10},
    {Language::Spanish, "es", "Español", 34},
    {Language::French, "fr", "Français", 14},
    {Language::Portuguese, "pt", "Português", 28},
    {Language::Russian, "ru", "Русский", 30},
    {Language::SimplifiedChinese, "zh-Hans", "简", 40},
    {Language::TraditionalChinese, "zh-Hant", "繁體中文", 41},
    {Language::Japanese, "ja", "日本語", 22},
    {Language::German, "de", "Deutsch", 15},
    {Language::Italian, "it", "Italiano", 21},
    {Language::Korean, "ko", "한국어", 23},
    {Language::Thai, "th", "ภาษาไทย", 36},
    {Language::Malay, "ms", "Melayu", 5},
});

constexpr const Info& info(Language language) {
    return all[static_cast<size_t>(language)];
}

/// The first language that the game has among locales such as "pt_BR" or "zh-Hant"; English where it has none.
Language ofLocales(const std::vector<std::string>& locales);
Language ofDevice();

/// The language of all texts: the one that the player confirmed, else the device's.
Language current();
/// Makes the choice again. Labels that are already on screen keep their texts.
Language choose();

} // namespace languages
