/*
 * Keeps goal slots in step with the level's counters. `showGoals` hands each goal to the slot at
 * the same position; a slot with an empty `m_path` is set up at once, and later calls to it start
 * a delayed count-down. Amounts can also fall through the shared `onDecrease` signal, which
 * enabled slots filter by id. Count-downs and signals both end in `decreaseCountHint`, while
 * `setAmount` alone decides what counts as achieved.
 */
#include "level/hint.h"

#include "board/surroundings.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "level/effects/beats.h"
#include "platform/log.h"

#include <algorithm>
#include <set>

namespace {

/// The goals whose icon is not simply their item's.
constexpr std::pair<std::string_view, std::string_view> specialIcons[] = {
    {"color1", "board/cube_yellow"}, {"color2", "board/cube_red"},   {"color3", "board/cube_blue"},
    {"color4", "board/cube_purple"}, {"color5", "board/cube_green"}, {"color6", "board/cube_orange"},
    {"color7", Hint::noIcon},        {"pup1", "board/arrow_row"},    {"pup2", "board/bomb"},
    {"pup3", "board/burst_red"},     {"chars", "items/voodie"},
};

} // namespace

// The special icons are searched first because the fallback merely drops the key's last letter,
// which would turn `pup1` into `items/pup`.
std::string Hint::getPath(int idObj) {
    const std::string_view key = goals::keyOf(idObj);
    if (key.empty()) return std::string(noIcon);
    for (const auto& [goal, art] : specialIcons)
        if (goal == key) return std::string(art);
    // A goal's key is its item's name in the plural.
    return "items/" + std::string(key.substr(0, key.size() - 1));
}

void Hint::onCreate() {
    m_achievedIcon->object().setActive(m_achieved);
    if (m_achieved || (m_id >= 1 && m_amount >= 1)) return;
    logInfo("Id or amount in {} is equal or less than zero", object().name);
    object().setActive(false);
}

void Hint::onEnable() {
    HintsManager::onDecrease().connect(*this, [this](int id, int amount) { decreaseCountHint(id, amount); });
}

void Hint::onDisable() {
    HintsManager::onDecrease().disconnect(*this);
    // A count-down that was waiting has been cut off; the next value starts another.
    _animationBusy = readyForParticle = false;
}

void Hint::setNewVal(int id, int newVal) {
    if (m_path.empty()) return set(id, newVal);
    // A value that arrives during a count-down is dropped, and a later call makes up for it. From
    // 5, a 3 starts a fall of 2; a 2 told meanwhile is ignored, and telling it again afterwards
    // takes off the last 1.
    if (newVal >= m_amount || !object().isActive() || _animationBusy) return;
    // Nobody saw it fall, so nothing is left to celebrate when the panel shows again.
    if (!object().isActiveInTree()) return setAmount(newVal);
    readyForParticle = true;
    run(setNewValCoroutine(id, m_amount - newVal));
}

void Hint::set(int id, int amount) {
    m_id = id;
    m_path = getPath(id);
    // The path stays filled here, so later values stop at the inactive check in `setNewVal` until
    // `clear` empties it.
    if (m_path == noIcon) return object().setActive(false);
    m_icon->visible = Picture::exists(m_path);
    if (m_icon->visible) m_icon->picture = m_path;
    setAmount(amount);
}

void Hint::setAmount(int amount) {
    // Overshooting counts as reaching the goal: 2 left less 5 gives 0, not -3.
    m_amount = std::max(amount, 0);
    m_achieved = m_amount == 0;
    m_amountText->text = std::to_string(m_amount);
    m_amountText->object().setActive(!m_achieved);
    m_achievedIcon->object().setActive(m_achieved);
}

Routine Hint::setNewValCoroutine(int id, int fall) {
    _animationBusy = true;
    co_await seconds(_duration);
    readyForParticle = false;
    decreaseCountHint(id, fall);
    if (m_achieved && surroundings::game().cameraControll) {
        surroundings::mascot().playCondition();
        audio::play(surroundings::sounds().conditionAchived);
    }
    _animationBusy = false;
}

void Hint::decreaseCountHint(int id, int amount) {
    // The signal reaches slots of other goals too, so they drop it here. A goal already reached
    // does not punch again.
    if (id != m_id || m_achieved) return;
    setAmount(m_amount - amount);
    doResortAnimation();
}

void Hint::doResortAnimation() {
    object().get<Velmoran::VelmoDTween>().DOPunchScale(object(), _punch, _duration, _vibrato);
}

// Built on first use, so it exists whichever slot connects first.
Signal<int, int>& HintsManager::onDecrease() {
    static Signal<int, int> decreased;
    return decreased;
}

void HintsManager::onStart() {
    if (!idHintsDifferent()) logError("Existen IDs de Hints repetidos en la escena actual.");
}

void HintsManager::showGoals(const Counters& winConditions) {
    const auto slots = goals::slots(winConditions);
    // `at` throws if there are more goals than slots; surplus slots are left untouched.
    for (std::size_t i = 0; i < slots.size(); ++i) m_hintsArray.at(i)->setNewVal(slots[i].hudId, slots[i].amount);
}

void HintsManager::clear() {
    for (const Ref<Hint>& slot : m_hintsArray) {
        slot->m_path.clear();
        // `set` can hide a slot but does not show it again, so that has to happen here.
        slot->object().setActive(true);
    }
}

std::vector<Hint*> HintsManager::getActiveHints() const {
    std::vector<Hint*> active;
    for (const Ref<Hint>& slot : m_hintsArray)
        if (slot->object().isActiveInTree()) active.push_back(slot.get());
    return active;
}

bool HintsManager::idHintsDifferent() const {
    std::set<int> seen;
    return std::ranges::all_of(getActiveHints(), [&](const Hint* slot) { return seen.insert(slot->m_id).second; });
}

// A hidden slot counts as not achieved, whatever its amount.
bool HintsManager::allHintsAchieved() const {
    return std::ranges::all_of(
        m_hintsArray, [](const Ref<Hint>& slot) { return slot->object().isActiveInTree() && slot->m_achieved; });
}
