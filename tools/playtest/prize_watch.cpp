/*
 * Holds a prize on the screen to its rule: nothing may come over it but the windows in
 * `openedByPrizes`. The look that first finds a prize remembers what is open then as lying beneath
 * it, and later looks compare against that memory. With no prize showing, its name is forgotten,
 * so the next one starts a fresh memory.
 */
#include "playtest/prize_watch.h"

#include "engine/canvas/inspect.h"
#include "engine/object.h"
#include "engine/screen.h"
#include "playtest/script.h"
#include "playtest/sight.h"

#include <algorithm>
#include <fmt/format.h>

namespace {

/// Each prize, and the part of it that shows until it is claimed.
constexpr std::pair<std::string_view, std::string_view> prizes[] = {{"RewardPopUp", "RewardPopUp/Backdrop"},
                                                                    {"NewCat", "NewCat/Backdrop"},
                                                                    {"StarGift1", "StarGift1/Blocker"},
                                                                    {"StarGift2", "StarGift2/Blocker"}};
constexpr std::string_view openedByPrizes[] = {"AdCard", "NoConnectionWindow", "BiographyWindow", "ZoomWindow"};
constexpr std::string_view otherSheets[] = {"Lesson", "BoostersOverlay", "RouletteOverlay", "LoadingWindow"};

std::set<std::string> allThatIsOpen() {
    std::set<std::string> names = sight::openWindows();
    for (const std::string_view name : otherSheets)
        if (sight::visible(name)) names.emplace(name);
    for (const auto& [name, part] : prizes)
        if (sight::visible(part)) names.emplace(name);
    return names;
}

/// Of these, the one that takes the pointer in the middle of the screen.
bool isOnTop(const std::string& name) {
    // The hit object is often a part deep inside a window, so the walk goes up through its parents
    // to find the name.
    for (const Object* each = canvas::objectAt(screen::size() * 0.5f); each; each = each->parent())
        if (each->name == name) return true;
    return false;
}

} // namespace

void PrizeWatch::look() {
    const auto shown = std::ranges::find_if(prizes, [](const auto& each) { return sight::visible(each.second); });
    if (shown == std::end(prizes)) return prize.clear();

    const std::set<std::string> open = allThatIsOpen();
    // `std::exchange` stores the new name and yields the old one, so `beneath` is replaced only
    // when the prize changes. In that look each open name is in `beneath`, and just `isOnTop` can
    // fail it.
    if (std::exchange(prize, shown->first) != shown->first) beneath = open;
    for (const std::string& name : open) {
        if (name == prize || std::ranges::count(openedByPrizes, name)) continue;
        if (!beneath.contains(name) || isOnTop(name)) throw PlayFailure(fmt::format("{} covers {}", name, prize));
    }
}
