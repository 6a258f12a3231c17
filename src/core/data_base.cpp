/*
 * Gives the level's counters their starting values and fills in what depends on the language. The
 * constructor needs no level: it leaves counters unused or at 0 until a template sets them.
 * updateLang runs on creation and again whenever the language is chosen anew.
 */
#include "core/data_base.h"

#include "data/texts.h"

#include <fmt/format.h>

namespace {

constexpr int loadingLines = 7;

} // namespace

DataBase::DataBase() {
    resetConditions();
    for (const std::string_view kind : goals::refillKinds()) {
        // Starts each refill kind as unused, with an interval of 0.
        setFrecuencyCondition(kind, goals::unused);
        setArcadeFrecuencyInterval(kind, 0);
    }
    for (const char* kind : {"balls", "prisoners", "moneyBoxs", "bbombs", "bchameleons", "randBlocks", "randObjects",
                             "randBObjects", "pup1", "pup2", "pup3", "rewards"})
        setFrecuencyCondition(kind, 0);
    for (const char* key : {"moves", "bbombs", "pool8s", "voodieBallons"}) setLooseCondition(key, goals::unused);
}

void DataBase::updateLang() {
    osLang = languages::info(languages::choose()).code;
    // Without this, each further language change would add another seven lines after the old ones.
    options.clear();
    for (int line = 0; line < loadingLines; ++line) options.push_back(texts::game(fmt::format("loadingLine_{}", line)));
    initAchivements();
}

const std::string& DataBase::getInGameText(std::string_view dataKey) const {
    return texts::game(dataKey);
}

const std::string& DataBase::getcatDesText(std::string_view dataKey) const {
    return texts::cat(dataKey);
}

const std::string& DataBase::getItemDesText(std::string_view dataKey) const {
    return texts::item(dataKey);
}
