/*
 * Both getters share one lookup and differ only in the table they name; a missing key becomes an
 * empty string, so callers get no null.
 */
#include "tutorial/legacy/older_texts.h"

#include "data/texts.h"

namespace olderTutorial {
namespace {

std::string lookUp(std::string_view table, std::string_view key) {
    const std::string* text = texts::table(table).find(key);
    return text ? *text : "";
}

} // namespace

std::string dialogLine(std::string_view key) {
    return lookUp("older_dialogs", key);
}

std::string getTextForTutorial(std::string_view key) {
    return lookUp("older_explanations", key);
}

} // namespace olderTutorial
