/*
 * Reads and marks the rows of `WindowStack`, and steps through them by position. Every read of
 * whole entries goes through `entries`, which turns rows into WindowEntry values, and single
 * lookups then take the first. The position of the walk is not in the table but in two saved
 * preferences, which `getNextWin` reads and moves, so it carries over between calls.
 */
#include "storage/stack_sql.h"

#include "storage/save_format.h"
#include "storage/saved_database.h"
#include "storage/text_fields.h"

#include <algorithm>

namespace {

constexpr SavedDatabase queue("stackwin.sqlite");

/// `clause` is one of the literals below; values go in as parameters.
std::vector<WindowEntry> entries(std::string_view clause, const std::vector<platform::SqlValue>& parameters = {}) {
    // The column order must match both the row indexes below and the field order of WindowEntry,
    // which is filled by position.
    const std::string select =
        "SELECT Tag, Prioridad, Subprioridad, ONCE, MovePortrait, Lvl, Time, Available FROM WindowStack ";
    std::vector<WindowEntry> found;
    for (const platform::SqlRow& row : queue.run(select + std::string(clause), parameters).rows)
        found.push_back({row[0].asText(), row[1].asInt(), row[2].asInt(), row[3].asInt() == 1, row[4].asInt() == 1,
                         row[5].asText(), row[6].asText(), row[7].asInt() == 1});
    return found;
}

// Takes the list by value so that the entry can be moved out of it instead of copied.
std::optional<WindowEntry> firstOf(std::vector<WindowEntry> found) {
    if (found.empty()) return std::nullopt;
    return std::move(found.front());
}

std::optional<WindowEntry> entryAt(int priority, int subPriority) {
    return firstOf(entries("WHERE Prioridad = ? AND Subprioridad = ?", {priority, subPriority}));
}

// For an unknown tag the getters built on this answer 0 or an empty text, which differs from the
// "0" of an entry without a gate.
WindowEntry entryOrBlank(std::string_view tag) {
    return StackSQL::getValues(tag).value_or(WindowEntry{});
}

void storePosition(int priority, int subPriority) {
    saved::older::queuePriority.set(priority);
    saved::older::queueSubPriority.set(subPriority);
}

} // namespace

std::optional<int> WindowEntry::unlockLevel() const {
    return fields::toInt(levels);
}

// With no file there is nothing to undo: the first statement run later copies the packaged one.
bool StackSQL::rewriteBD() {
    return !queue.exists() || queue.copyPackaged();
}

// The marks are set on every visit to the map; one that stands already is not written again, which spares the disk.

bool StackSQL::YesAvailable(std::string_view tag) {
    // The answer tells whether the statement ran, not whether a row changed, so an unknown tag or
    // a standing mark also gives true.
    return bool(queue.run("UPDATE WindowStack SET Available = 1 WHERE Tag = ? AND Available != 1", {tag}));
}

bool StackSQL::NoAvailable(std::string_view tag) {
    return bool(queue.run("UPDATE WindowStack SET Available = 0 WHERE Tag = ? AND Available != 0", {tag}));
}

bool StackSQL::QuitLvlReq(std::string_view tag) {
    // The text '0' is what the gate queries below filter out, so the entry drops out of
    // `newCheckLvls`. Its date gate stays.
    return bool(queue.run("UPDATE WindowStack SET Lvl = '0' WHERE Tag = ?", {tag}));
}

std::optional<WindowEntry> StackSQL::getValues(std::string_view tag) {
    return firstOf(entries("WHERE Tag = ?", {tag}));
}

std::optional<WindowEntry> StackSQL::getWindowInfo() {
    // Looks from the start of the table each time and leaves the stored position alone, unlike
    // `getNextWin`.
    return firstOf(entries("WHERE Available = 1 ORDER BY Prioridad, Subprioridad LIMIT 1"));
}

int StackSQL::getOnce(std::string_view tag) {
    return entryOrBlank(tag).once;
}

int StackSQL::getPrioridad(std::string_view tag) {
    return entryOrBlank(tag).priority;
}

int StackSQL::getMaxPrioridad() {
    return queue.number("SELECT MAX(Prioridad) FROM WindowStack");
}

std::string StackSQL::getLevels(std::string_view tag) {
    return entryOrBlank(tag).levels;
}

std::string StackSQL::getDates(std::string_view tag) {
    return entryOrBlank(tag).dates;
}

std::vector<std::string> StackSQL::getTagsWithLvlAndDates() {
    std::vector<std::string> tags;
    // One gate is enough to be listed, and an entry with both appears once, in table order.
    for (const WindowEntry& entry : entries("WHERE Lvl != '0' OR Time != '0' ORDER BY rowid"))
        tags.push_back(entry.tag);
    return tags;
}

std::map<std::string, std::string> StackSQL::newCheckLvls() {
    std::map<std::string, std::string> gates;
    for (const WindowEntry& entry : entries("WHERE Lvl != '0'")) gates[entry.tag] = entry.levels;
    return gates;
}

std::map<std::string, std::string> StackSQL::newCheckDates() {
    std::map<std::string, std::string> gates;
    for (const WindowEntry& entry : entries("WHERE Time != '0'")) gates[entry.tag] = entry.dates;
    return gates;
}

std::optional<WindowEntry> StackSQL::getNextWin() {
    // After a rewind the stored pair is (0, 0), which becomes (1, 0) here, so the walk begins with
    // the first available entry beyond that.
    const int priority = std::max(1, saved::older::queuePriority.get());
    const int subPriority = saved::older::queueSubPriority.get();
    auto next = firstOf(
        entries("WHERE Available = 1 AND (Prioridad, Subprioridad) > (?, ?) ORDER BY Prioridad, Subprioridad LIMIT 1",
                {priority, subPriority}));
    if (next) {
        storePosition(next->priority, next->subPriority);
    } else {
        // A failed query also finds nothing and so rewinds too.
        storePosition(0, 0);
        saved::older::queueLastPriority.set(0);
    }
    return next;
}

bool StackSQL::confirmNext(int priority, int subPriority) {
    // From (2, 3) this looks for exactly (2, 4), whether or not that entry is available.
    return entryAt(priority, subPriority + 1).has_value();
}

std::optional<WindowGate> StackSQL::checkDate(int priority, int subPriority) {
    // The gate is "0" for an entry without dates; nothing is returned only when no entry is found
    // at the position.
    if (const auto entry = entryAt(priority, subPriority)) return WindowGate{entry->tag, entry->dates};
    return std::nullopt;
}

std::optional<WindowGate> StackSQL::checkLvls(int priority, int subPriority) {
    if (const auto entry = entryAt(priority, subPriority)) return WindowGate{entry->tag, entry->levels};
    return std::nullopt;
}
