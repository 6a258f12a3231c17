#pragma once

#include "engine/component.h"
#include "storage/stack_sql.h"

#include <functional>

class MoveOnPath;
class Text;

/// The first queue of the map's announcements, which `ManagerWindow_v2` has replaced. It walks the same table with a
/// cursor that outlasts the visit, and shows one priority band at a time. Urgent entries make the cursor jump, and put
/// it back once they are handled.
class ManagerWindow : public Component {
public:
    /// A button that gives way to a locked look below its level. The button itself may be absent.
    struct GatedButton {
        Ref<Object> button, fake;
        Ref<Text> level;
    };

    /// How to open the window of each tag; an entry without one opens nothing.
    std::map<std::string, std::function<void()>, std::less<>> windows;
    std::function<void(int pack)> setPromos;
    std::function<bool()> alreadyRated;
    Ref<MoveOnPath> mapPortrait;
    GatedButton roulette1, endless;
    Ref<Object> hideposition;
    /// The level of the first world gift.
    int LevelGift = 12;

    void ShowButtonUI();
    void ReviewDatesDB();
    void ReviewLevelsDB();
    void ReviewStarBottle() { jumpIfAvailable("StarBottle"); }
    void ReviewDailyReward() { jumpIfAvailable("Daily_reward7"); }
    void ReviewLifes();

    /// Handles the next available entry. On entering a new band it shows nothing.
    void ShowWindow();
    /// Goes on within the band, or moves the cursor to the next one.
    void changeAvailable();
    /// Any window has closed: if the queue was waiting for one, it goes on.
    void onWindowClosed();
    void openClick() { open("SE_win2"); }

private:
    struct Cursor {
        int priority = 0;
        int subPriority = 0;
    };

    void onStart() override;

    void begin();
    void act(const std::string& tag);
    void open(const std::string& tag);
    void offerPromotion();
    void jumpTo(Cursor entry);
    void jumpIfAvailable(std::string_view tag);
    void putCursorBack();

    /// Where the cursor stood before a jump.
    std::optional<Cursor> cheat;
    /// The tag of the window that is up.
    std::string shown;
};
