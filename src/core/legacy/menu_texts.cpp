/*
 * Finds texts that were left in English, and serves the menu tables that this search reads.
 * ComparadorDeDiccionarios runs logUntranslated once for the game texts and once for the menu
 * texts. Each run compares every listed language with English, key by key, and logs the texts that
 * are identical.
 */
#include "core/legacy/menu_texts.h"

#include "core/data_base.h"
#include "platform/log.h"

#include <map>

using enum Language;

namespace {

// The name only labels the log lines; the table itself is looked up by language.
struct Translation {
    Language language;
    const char* name;
};

constexpr Translation inGameTables[] = {
    {Spanish, "inGameText"},
    {Russian, "inGameTextRU"},
    {French, "inGameTextFR"},
    {Portuguese, "inGameTextPR"},
    {Italian, "inGameTextIT"},
    {German, "inGameTextDE"},
    {Japanese, "inGameTextJAP"},
    {Korean, "inGameTextKor"},
    {SimplifiedChinese, "inGameTextSimCh"},
    {TraditionalChinese, "inGameTextTraCh"},
    {Thai, "inGameTextThai"},
};

constexpr Translation menuTables[] = {
    {Spanish, "GUI_Texts"},
    {Russian, "GUI_Texts_RU"},
    {French, "GUI_Texts_FR"},
    {Portuguese, "GUI_Texts_PR"},
    {Italian, "GUI_Texts_IT"},
    {German, "GUI_Texts_DE"},
    {SimplifiedChinese, "GUI_TextsZH"},
};

void logUntranslated(const texts::Table& (*tableOf)(Language), std::span<const Translation> translations,
                     const char* color) {
    const auto& english = tableOf(English).entries;
    // The copy into a std::map makes the lines come out in key order. A key that a translation
    // lacks is passed over, since find then gives null.
    for (const auto& [key, text] : std::map(english.begin(), english.end()))
        for (const Translation& each : translations)
            if (const std::string* translated = tableOf(each.language).find(key); translated && *translated == text)
                logInfo(" <color={}> {} </color> NT --> KEY: <color=red>{}</color> VALUE: {}", color, each.name, key,
                        text);
}

} // namespace

const texts::Table& menuTexts::of(Language language) {
    // All three tables are read on the first call, whatever language it asks for, and are kept
    // from then on.
    static const texts::Table english = texts::read("text/menu/english.json");
    static const texts::Table spanish = texts::read("text/menu/spanish.json");
    static const texts::Table untranslated = texts::read("text/menu/untranslated.json");
    if (language == English) return english;
    return language == Spanish || language == Thai || language == Malay ? spanish : untranslated;
}

void DataBase::ComparadorDeDiccionarios() {
    // The lambda fixes the "game" table set and captures nothing, so it converts to the plain
    // function pointer that logUntranslated takes.
    logUntranslated([](Language language) -> const texts::Table& { return texts::table("game", language); },
                    inGameTables, "blue");
    logUntranslated(menuTexts::of, menuTables, "green");
}
