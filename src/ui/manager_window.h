#pragma once

#include "engine/component.h"
#include "storage/stack_sql.h"

#include <functional>

/// The queue of announcements that the story map shows, one at a time, soon after it opens. Its list is the table
/// behind `StackSQL`. It moves on only when asked to, which the windows do as they close; an entry whose window the
/// scene does not have is passed over.
class ManagerWindow_v2 : public Component {
public:
    /// How to open the window of each tag.
    std::map<std::string, std::function<void()>, std::less<>> windows;
    /// Has the store lay out its promotion packs and start the time of this one.
    std::function<void(int pack)> setPromos;
    /// Has the store fill the limited offer.
    std::function<void()> setValuesOffer;
    std::function<bool()> alreadyRated;
    /// From the start of the map to the first thing that it shows.
    static constexpr float startDelay = 3.2f;
    /// An extra wait before the first entry.
    float startTimer = 0;

    /// Handles the first available entry, if there is one, as soon as the screen is free.
    void getWindowToShow();
    void closeStack() { getWindowToShow(); }
    void showWindow(const std::string& nameWindow);

    /// Makes the entries that have a level gate or a date gate available or not.
    static void checkTagActivation();
    /// These look at one gate only, and never make an entry unavailable.
    static void checkLvls();
    static void checkDates();

private:
    void onCreate() override;
    void onStart() override { run(begin()); }

    Routine begin();
    Routine takeTurn();
    /// False where the turn passes to the next entry.
    bool act(const std::string& tag, const std::function<void()>& open);
    /// Once for each level that brings a pack.
    void offerLevelsPack();
    void preparePromotion(int pack);

    std::optional<WindowEntry> tagInfo;
    /// A new level was just won, and no window has been shown for it yet.
    bool afterWin = false;
    bool inLine = false;
};
