/*
 * Holds the fixed table of goals and answers lookups in it by id and by key. The position of a
 * goal in the table is also its priority for a slot, so slots collects amounts by table position
 * and then fills the panel from the front.
 */
#include "storage/goals.h"

#include <algorithm>
#include <optional>

namespace goals {
namespace {

// Reordering these rows changes which goals get a slot when a level has more than four. The ids
// follow no order and must stay distinct, because keyOf returns the first match.
constexpr Kind kinds[] = {
    {"color1", 8},
    {"color2", 9},
    {"color3", 10},
    {"color4", 11},
    {"color5", 12},
    {"bubbles", 17},
    {"pup1", 22},
    {"pup2", 24},
    {"pup3", 25},
    {"balls", 15},
    {"ices", 16},
    {"jails", 20},
    {"legos", 18},
    {"colorLegos", 19},
    {"prisoners", 13},
    {"moneyBoxs", 14},
    {"chars", 4},
    {"color6", 108},
    {"color7", 109},
    {"bbombs", 110},
    {"bchameleons", 111},
    {"randBlocks", 112},
    {"randObjects", 113},
    {"toasters", 114},
    {"poolColors", 115},
    {"voodieJails", 116},
    {"sewingMachines", 200},
    {"sandClocks", 210},
    {"secuencers", 220},
    {"magnets", 230},
    {"matchers", 240},
    {"ballons", 250},
    {"laserManuals", 260},
    {"randomSecuencers", 310},
    {"randBObjects", 320},
    {"flyingVoodies", 330},
    {"rewards", 370},
    {"moles", 510},
    {"clams", 520},
    {"targets", 530},
    {"jellys", 540},
    {"ufos", 550},
    {"curtains", 560},
    {"honeyCombs", 570},
    {"lightSeries", 580},
    {"voodieBallons", 0},
};

// This list is separate from the table above and need not match it: "pool8s" has no row there.
constexpr std::string_view refill[] = {
    "balls",       "prisoners",        "moneyBoxs",    "bbombs",         "bchameleons", "randBlocks", "randObjects",
    "voodieJails", "poolColors",       "pool8s",       "sewingMachines", "sandClocks",  "secuencers", "magnets",
    "matchers",    "randomSecuencers", "randBObjects", "pup1",           "pup2",        "pup3",       "rewards",
    "clams",       "targets",          "ufos",
};

} // namespace

std::span<const Kind> all() {
    return kinds;
}

std::span<const std::string_view> refillKinds() {
    return refill;
}

std::string_view keyOf(int hudId) {
    // The test for 0 keeps an empty slot from being taken for "voodieBallons", whose id is 0.
    for (const Kind& kind : kinds)
        if (hudId != 0 && kind.hudId == hudId) return kind.key;
    return {};
}

std::string templateKey(std::string_view goal) {
    constexpr std::string_view colour = "color";
    // The length test lets through one character after "color", so "color1" becomes "c1" while
    // "colorLegos" stays whole.
    if (goal.starts_with(colour) && goal.size() == colour.size() + 1) return {'c', goal.back()};
    return std::string(goal);
}

std::array<Slot, slotCount> slots(const Counters& winConditions) {
    // The HUD asks in every frame, and of all the counters only a few are goals: only those are looked up.
    std::array<std::optional<int>, std::size(kinds)> amounts{};
    // Negative counters are not part of the level and are passed over, as are keys that are no
    // goals, such as "moves". An amount of 0 is stored, and the optional tells it apart from a
    // goal that is absent.
    for (const auto& [key, left] : winConditions) {
        const Kind* kind = left < 0 ? std::end(kinds) : std::ranges::find(kinds, key, &Kind::key);
        if (kind != std::end(kinds) && kind->hudId != 0) amounts[kind - kinds] = left;
    }
    std::array<Slot, slotCount> filled{};
    // Counters of color3 = 5, ices = 0, color1 = 2 and moves = 20 give the slots {8, 2}, {10, 5},
    // {16, 0} and an empty one.
    for (size_t kind = 0, used = 0; kind < amounts.size() && used < filled.size(); ++kind)
        if (amounts[kind]) filled[used++] = {kinds[kind].hudId, *amounts[kind]};
    return filled;
}

} // namespace goals
