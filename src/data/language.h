#pragma once

#include <array>
#include <string_view>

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
    int code;                ///< What `DataBase::osLang` holds.
};

inline constexpr std::array<Info, 13> all{{
    {Language::English, "en", 10},
    {Language::Spanish, "es", 34},
    {Language::French, "fr", 14},
    {Language::Portuguese, "pt", 28},
    {Language::Russian, "ru", 30},
    {Language::SimplifiedChinese, "zh-Hans", 40},
    {Language::TraditionalChinese, "zh-Hant", 41},
    {Language::Japanese, "ja", 22},
    {Language::German, "de", 15},
    {Language::Italian, "it", 21},
    {Language::Korean, "ko", 23},
    {Language::Thai, "th", 36},
    {Language::Malay, "ms", 5},
}};

constexpr const Info& info(Language language) {
    return all[static_cast<size_t>(language)];
}

/// The language for a locale such as "pt_BR" or "zh-Hant"; English where the game has none.
Language ofLocale(std::string_view locale);
Language ofDevice();

/// The language of all texts: the one that the player confirmed, else the device's.
Language current();
/// Makes the choice again. Labels that are already on screen keep their texts.
Language choose();

} // namespace languages
