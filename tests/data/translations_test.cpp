// A key that a language's table lacks is a blank label: only a whole table falls back on English.

#include "data/texts.h"
#include "data/wording.h"
#include "engine/draw/text_layout.h"
#include "platform/preferences.h"

#include <gmock/gmock.h>

namespace {

int occurrences(std::string_view text, std::string_view piece) {
    int count = 0;
    // The search goes on one character after each hit, so overlapping hits would count as well.
    for (auto at = text.find(piece); at != std::string_view::npos; at = text.find(piece, at + 1)) ++count;
    return count;
}

/// A word's form for some counts, which a language holds only where it needs one.
bool isCountForm(const std::string& key) {
    const bool suffixed = key.ends_with("_one") || key.ends_with("_few") || key.ends_with("_many");
    // The ending alone is not enough. The part before the last underscore must itself be an
    // English key, so monedas_few is accepted only because monedas exists.
    return suffixed && texts::table("game", Language::English).find(key.substr(0, key.rfind('_')));
}

/// The few cat lines that only some languages have. Cat 18 is in no album, and a fourth fact is always empty.
bool mayDiffer(std::string_view table, Language language, const std::string& key) {
    // Outside the cats table only count forms may differ between languages.
    if (table != "cats") return isCountForm(key);
    if (language == Language::Spanish) return key.starts_with("18_") || key.ends_with("_Data_3");
    return language == Language::Malay && key == "24_Joke_5";
}

class Translation : public testing::TestWithParam<languages::Info> {};

TEST_P(Translation, HasTheKeysAndTagsOfEnglishAndAFontForEveryCharacter) {
    const Language language = GetParam().language;
    for (const char* name : {"game", "cats", "items", "tutorial"}) {
        const texts::Table& english = texts::table(name, Language::English);
        const texts::Table& own = texts::table(name, language);
        // This pass finds keys that English does not have. The next one goes the other way and
        // finds those that this language lacks.
        for (const auto& [key, text] : own.entries)
            EXPECT_TRUE(english.find(key) || mayDiffer(name, language, key)) << name << " has the stray key " << key;

        for (const auto& [key, original] : english.entries) {
            const std::string* text = own.find(key);
            // There is no text to compare for such a key, so the loop must move on before the
            // pointer is used.
            if (!text) {
                EXPECT_TRUE(mayDiffer(name, language, key)) << name << " lacks " << key;
                continue;
            }
            // Thai puts its words before the number of days, where the others put them after it.
            EXPECT_TRUE(text->empty() == original.empty() || key.starts_with("eventReminder")) << key;
            // A translation has to keep as many colour tags and number places as the English text,
            // or a colour would run on or a value would have nowhere to go.
            for (const char* tag : {"<color=#2c9aa9>", "<color=#FC6142>", "</color>", "{}"})
                EXPECT_EQ(occurrences(*text, tag), occurrences(original, tag)) << key << ' ' << tag;
            // Counts every opening colour tag, whatever its value. An extra one with a mistyped
            // colour would pass the comparison above but makes the two sums differ here.
            EXPECT_EQ(occurrences(*text, "<color=#2c9aa9>") + occurrences(*text, "<color=#FC6142>"),
                      occurrences(*text, "<color="))
                << key << " has a damaged tag";
            EXPECT_EQ(textLayout::missingGlyphs(*text), 0) << key;
            // A backslash left in the text would be shown to the player as it stands.
            EXPECT_THAT(*text, Not(testing::HasSubstr("\\"))) << key;
        }
    }
}

TEST_P(Translation, GivesAButtonTheNameOfItsWindow) {
    const texts::Table& words = texts::table("game", GetParam().language);
    const std::pair<const char*, const char*> pairs[] = {{"Album_nb", "Scrapbook_Title"},
                                                         {"options_nb", "ajustes"},
                                                         {"victories_nb", "AchivementTitle"},
                                                         {"rank", "loyaltyRanking"},
                                                         {"Menu_Ranking", "class"},
                                                         {"cards_nb", "cards_a"},
                                                         {"maps_nb", "mundos"}};
    // Both results are dereferenced, so the two keys of a pair must exist in every language.
    for (const auto& [button, title] : pairs) EXPECT_EQ(*words.find(button), *words.find(title));
}

// The level's number is read back from its window's title.
TEST_P(Translation, CallsALevelByOneWord) {
    for (const char* key : {"nivel", "leadlevel"})
        EXPECT_THAT(*texts::table("game", GetParam().language).find(key), Not(testing::HasSubstr(" ")));
}

TEST(Wording, JoinsNumbersAndWordsAsEachLanguageDoes) {
    using enum Language;
    // Russian chooses among three forms by the number's ending: 21 goes with the singular, 3 takes
    // the form for a few, and 112 takes the form for many although it ends in 2. English uses its
    // singular for 1 only. Malay has one form for all, and Japanese puts no space after the
    // number.
    const std::tuple<Language, int, const char*, const char*> cases[] = {
        {English, 1, "days", "1 day left"},     {English, 21, "days", "21 days left"},
        {German, 1, "Time_Hours", "1 Stunde"},  {Italian, 1, "Time_Hours", "1 Ora"},
        {Malay, 1, "Time_Hours", "1 Jam"},      {Japanese, 1, "Time_Hours", "1時間"},
        {Russian, 21, "monedas", "21 монета"},  {Russian, 3, "monedas", "3 монеты"},
        {Russian, 112, "monedas", "112 монет"}, {Korean, 3, "days", "3일 남음"},
    };
    // Marks the language as confirmed; without this SelectedLanguage would be ignored.
    platform::prefs().setInt("DefaultLanguage", 1);
    for (const auto& [language, count, key, expected] : cases) {
        platform::prefs().setInt("SelectedLanguage", static_cast<int>(language));
        // Needed in each round, because the preference alone does not change the language in use.
        languages::choose();
        EXPECT_EQ(wording::counted(count, key), expected);
    }
    // These two checks still run in Korean, the language of the last case above, so that case has
    // to stay last.
    EXPECT_EQ(wording::numbered("loyaltyDay", 3), "3일차");
    EXPECT_EQ(wording::joined("Bo", texts::game("sendYouLive")), "Bo님이 하트를 보냈어요. 받으세요!");
}

// Runs each Translation test once for every language, so a new entry in languages::all is covered
// without a change here.
INSTANTIATE_TEST_SUITE_P(Every, Translation, testing::ValuesIn(languages::all), [](const auto& test) {
    std::string name(test.param.folder);
    // GoogleTest does not accept hyphens in test names, so they are taken out of the folder's
    // name.
    std::erase(name, '-');
    return name;
});

} // namespace
