/*
 * Serves texts by key from JSON tables that are read from the assets on first use and then cached
 * per language. The four named getters go through lookUp, which asks table() for the current
 * language; on a miss there, load() finds the file, parses it and adds the support address. The
 * references handed out point into that cache.
 */
#include "data/texts.h"

#include "platform/assets.h"
#include "platform/log.h"
#include "platform/settings.h"

#include <nlohmann/json.hpp>

#include <map>
#include <set>

namespace texts {
namespace {

/// These texts end with the publisher's support address.
constexpr const char* withSupportAddress[] = {"help_opt", "sendMail"};

std::string pathOf(std::string_view name, Language language) {
    return fmt::format("text/{}/{}.json", languages::info(language).folder, name);
}

Table parse(const std::string& path, const std::string& json) {
    Table loaded;
    try {
        // The whole object is converted before the loop begins, so a single value that is not a
        // string throws here and leaves the table empty, not half filled.
        for (auto& [key, text] : nlohmann::json::parse(json).get<std::map<std::string, std::string>>())
            loaded.entries.emplace(key, std::move(text));
    } catch (const nlohmann::json::exception& error) {
        logError("{} is not a table of texts: {}", path, error.what());
    }
    return loaded;
}

Table load(std::string_view name, Language language) {
    const std::string path = pathOf(name, language);
    const std::optional<std::string> file = platform::assets().read(path);
    if (!file) {
        logWarning("There is no text table {}", path);
        // The fallback is a copy of the English table, support address included, and is cached
        // under the language that asked. English itself gets an empty table, which ends the
        // recursion.
        return language == Language::English ? Table() : table(name, Language::English);
    }

    Table loaded = parse(path, *file);
    if (const std::string address = platform::settings().get("supportMail"); !address.empty())
        for (const char* key : withSupportAddress)
            if (loaded.find(key)) loaded.entries[key] += ' ' + address;
    return loaded;
}

const std::string& lookUp(std::string_view name, std::string_view key) {
    if (const std::string* text = table(name).find(key)) return *text;

    // Holds "table/key" pairs such as "game/sendMail". insert() reports true only the first time,
    // so a label that is refreshed often does not flood the log.
    static std::set<std::string> reported;
    if (!table(name, Language::English).find(key) && reported.insert(fmt::format("{}/{}", name, key)).second)
        logWarning("{} has no text \"{}\"", pathOf(name, Language::English), key);
    static const std::string none;
    return none;
}

} // namespace

const std::string* Table::find(std::string_view key) const {
    const auto entry = entries.find(key);
    return entry == entries.end() ? nullptr : &entry->second;
}

const Table& table(std::string_view name, Language language) {
    // Map nodes do not move when others are added, so a returned table stays valid while further
    // ones load.
    static std::array<std::map<std::string, Table, std::less<>>, languages::all.size()> loaded;
    auto& tables = loaded[static_cast<size_t>(language)];
    if (const auto known = tables.find(name); known != tables.end()) return known->second;
    return tables.emplace(name, load(name, language)).first->second;
}

// Not cached. A missing file is parsed as empty input, which is no valid JSON, so it logs an error
// and gives an empty table.
Table read(const std::string& path) {
    return parse(path, platform::assets().read(path).value_or(""));
}

const std::string& game(std::string_view key) {
    return lookUp("game", key);
}

const std::string& cat(std::string_view key) {
    return lookUp("cats", key);
}

const std::string& item(std::string_view key) {
    return lookUp("items", key);
}

const std::string& tutorial(std::string_view key) {
    return lookUp("tutorial", key);
}

} // namespace texts
