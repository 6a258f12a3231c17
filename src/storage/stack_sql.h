#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// One row of the window queue.
struct WindowEntry {
    std::string tag;  ///< Also the scene tag of the window's object.
    int priority = 0; ///< The lower number shows first.
    int subPriority = 0;
    bool once = false;
    bool movePortrait = false;
    std::string levels; ///< "0", or the highest levels at which the entry is offered: "7,14,21".
    std::string dates;  ///< "0", or the days between which it is offered: "MM,DD,YY-MM,DD,YY".
    bool available = false;

    /// The level gate read as one number, as "Roulette" and "Endless" use it; nothing where it is a list.
    std::optional<int> unlockLevel() const;
};

/// A tag with its level gate or its date gate.
struct WindowGate {
    std::string tag;
    std::string gate;
};

/// The table `WindowStack`: the popups that wait to be shown when the map opens. Screens mark their entries, and the
/// window queue reads them. Marks outlast the run.
///
/// A failure of the database is logged; a read then finds nothing and a write answers false.
class StackSQL {
public:
    /// Goes back to the packaged table, losing every mark.
    static bool rewriteBD();

    static bool YesAvailable(std::string_view tag);
    static bool NoAvailable(std::string_view tag);
    /// Removes the entry's level gate.
    static bool QuitLvlReq(std::string_view tag);

    static std::optional<WindowEntry> getValues(std::string_view tag);
    /// The available entry that comes first.
    static std::optional<WindowEntry> getWindowInfo();
    static int getOnce(std::string_view tag);
    static int getPrioridad(std::string_view tag);
    static int getMaxPrioridad();

    /// The gate's text; empty for an unknown tag.
    static std::string getLevels(std::string_view tag);
    static std::string getDates(std::string_view tag);
    static std::vector<std::string> getTagsWithLvlAndDates();
    /// Tag to gate, for the entries that have that gate.
    static std::map<std::string, std::string> newCheckLvls();
    static std::map<std::string, std::string> newCheckDates();

    // The first queue walks the table by position.

    /// The next available entry after the stored position, which it moves; nothing at the end, where it rewinds.
    static std::optional<WindowEntry> getNextWin();
    /// Whether an entry follows this position within its priority.
    static bool confirmNext(int priority, int subPriority);
    static std::optional<WindowGate> checkDate(int priority, int subPriority);
    static std::optional<WindowGate> checkLvls(int priority, int subPriority);
};
