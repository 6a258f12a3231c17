/*
 * Finds the command that a script line means and calls it with the remaining words. The usage
 * strings of the families are the grammar: each is split once, on first use, into name words and
 * counts of arguments, and both the matching and the help text read that one table.
 */
#include "playtest/commands.h"

#include <algorithm>
#include <fmt/ranges.h>

namespace commands {

namespace {

struct Entry {
    Command command;
    std::vector<std::string> name;
    size_t required = 0;
    size_t optional = 0;
};

// "level N [MAP]" gives the name "level", one required and one optional argument. Any word that
// starts with neither a bracket nor a lower-case letter counts as required.
Entry entryFor(const Command& command) {
    Entry entry{command};
    for (const std::string& word : script::split(command.usage)) {
        if (word[0] == '[')
            ++entry.optional;
        else if (word[0] >= 'a' && word[0] <= 'z')
            entry.name.push_back(word);
        else
            ++entry.required;
    }
    return entry;
}

const std::vector<Entry>& table() {
    static const std::vector<Entry> entries = [] {
        const Commands families[] = {
            ofMachine(), ofPlay(), ofBoard(), ofOlderModes(), ofAccount(), ofChecking(),
        };
        std::vector<Entry> all;
        for (const Commands& family : families)
            for (const Command& command : family) all.push_back(entryFor(command));
        return all;
    }();
    return entries;
}

} // namespace

// Needs at least one word, as it reads the first unasked; `Driver::runLine` drops empty lines
// before.
void run(Driver& game, const std::vector<std::string>& words) {
    const Entry* best = nullptr;
    std::vector<std::string_view> near;
    for (const Entry& entry : table()) {
        if (entry.name[0] != words[0]) continue;
        near.push_back(entry.command.usage);
        const size_t least = entry.name.size() + entry.required;
        // The length test comes first, so the comparison cannot read past the end of `words`.
        // "level 5" has two words, within the two to three that the usage allows.
        const bool fits = words.size() >= least && words.size() <= least + entry.optional &&
                          std::equal(entry.name.begin(), entry.name.end(), words.begin());
        // Between names of equal length the earlier entry in the table stays.
        if (fits && (!best || entry.name.size() > best->name.size())) best = &entry;
    }
    if (near.empty()) throw PlayFailure(fmt::format("there is no command \"{}\"", words[0]));
    if (!best) throw PlayFailure(fmt::format("usage: {}", fmt::join(near, " | ")));
    best->command.run(game, Arguments({words.begin() + std::ssize(best->name), words.end()}));
}

std::string help() {
    std::string text;
    for (const Entry& entry : table()) text += fmt::format("  {:<28} {}\n", entry.command.usage, entry.command.meaning);
    return text;
}

} // namespace commands
