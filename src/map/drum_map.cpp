/*
 * Keeps a map's progress, numbers and dresses its level buttons, and sorts taps from drags.
 * Opening a map needs `readProgress` first, then `fillNumbers`, then `changeIconStatus`, since
 * each uses what the one before it set. A press, any scrolling and the release share `clickLock`:
 * the press resets it, a scroll sets it, and the release uses it up. The self-turning ends when
 * the scroll area moves by other means, on a press, or when a level opens.
 */
#include "map/drum_map.h"

#include "core/game_controll.h"
#include "economy/gifts/gift_box_controller.h"
#include "engine/canvas/scroll_view.h"
#include "engine/input.h"
#include "engine/physics.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "map/drum_rules.h"
#include "map/level_button.h"
#include "map/move_on_path.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"

#include <algorithm>

namespace {

/// Of the scroll range, in a second.
constexpr float scrollFactor = 0.0085f;
constexpr int tapsToHatchTheEgg = 10;
/// At the start of a map, its last slots lie just before the first level.
constexpr int slotsSeenBehind = 5;

} // namespace

void DrumMap::readProgress() {
    // However the player came here, the levels that start from this map are its own.
    GameControll::instance->specialEvent = kind == MapKind::Event;
    GameControll::instance->dlcMap = kind == MapKind::Extra;

    levelMaxPlayed = SqlQuery::getMaxLevel(kind);
    currentLevel = levelMaxPlayed;
    justWon = saved::justWonOn(kind).get() == 1;
    // Cleared as soon as it is read, so the win is celebrated on one opening only.
    saved::justWonOn(kind).set(0);

    const saved::Int key = saved::lastStartedOn(kind);
    // Zero means that no start is stored, and the map opens on the highest finished level.
    if (const int lastStarted = key.get()) {
        // A stored start counts once a level has been won here. Before that it counts only for a
        // pending world jump, which is then marked as made so that it works once; otherwise the
        // stored start goes back to 1.
        if (levelMaxPlayed > 0) {
            currentLevel = lastStarted;
        } else if (kind != MapKind::Event && saved::worldJump.get() == saved::Jump::Pending) {
            currentLevel = lastStarted;
            saved::worldJump.set(saved::Jump::Made);
        } else {
            key.set(1);
        }
    }
    // On a fresh map the level is still 0 here and becomes 1.
    currentLevel = std::clamp(currentLevel, 1, maxLevel);
}

void DrumMap::turnTo(float degrees) {
    world->setEuler({degrees, 0, 0});
}

void DrumMap::setScroll(float value) {
    // Raised around the call so that a `takeScroll` reached from within it knows that the change
    // is not the player's.
    settingScroll = true;
    scrollVert->setPosition(value);
    settingScroll = false;
}

bool DrumMap::takeScroll() {
    if (!settingScroll) clickLock = true;
    return !settingScroll;
}

void DrumMap::clickRot() {
    scrollVert->setOffset(scrollVert->offset());
    rotationWorld = true;
}

void DrumMap::onUpdate() {
    // The wheel, or the way back to the player's level.
    if (scrollVert->isMoving()) rotationWorld = false;
    // At this rate the whole range takes about two minutes. It does not go through `setScroll`, so
    // `takeScroll` answers true for this movement.
    if (rotationWorld) scrollVert->setPosition(scrollVert->position() + gameTime::delta() * scrollFactor);
}

LevelButton& DrumMap::button(int slot) const {
    return botones->child(slot).get<LevelButton>();
}

void DrumMap::fillNumbers() {
    const int slots = botones->childCount();
    for (int slot = 0; slot < slots; ++slot) {
        const int level = drumRules::levelInSlot(slot, currentLevel, slots);
        button(slot).setLevel(level);
        // With 20 slots and level 3 in front, buttons up to level 18 show. Hidden ones still get a
        // number.
        botones->child(slot).setActive(level <= std::min(currentLevel + slots - slotsSeenBehind, maxLevel));
    }
}

int DrumMap::starsOf(int level) {
    // A missing level is entered with 0 and then filled by the query, so one lookup serves both
    // cases. A value once read is kept as long as this map object lives.
    const auto [known, isNew] = stars.try_emplace(level);
    if (isNew) known->second = SqlQuery::getStars(level, kind);
    return known->second;
}

void DrumMap::changeIconStatus(bool opening) {
    int nextSlot = -1;
    for (int slot = 0; slot < botones->childCount(); ++slot) {
        LevelButton& each = button(slot);
        // With 7 levels finished, 8 is the next and 9 is locked.
        const bool isNext = each.level() == levelMaxPlayed + 1;
        if (each.level() <= levelMaxPlayed)
            each.showDone(desbloqueado, starsOf(each.level()));
        else
            each.showOpen(isNext ? siguiente : bloqueado);
        // The next level's button may be hidden or may not exist, as when all levels are won; the
        // marker is then hidden too.
        if (isNext && each.object().isActive()) nextSlot = slot;
    }

    portrait->object().setActive(nextSlot >= 0);
    if (nextSlot < 0) return;
    portrait->setLevel(std::to_string(levelMaxPlayed + 1));
    portrait->setCurrent(nextSlot);
    if (opening && justWon) portrait->movePortrait();
}

void DrumMap::ClickDown2() {
    // A press that stops the self-turning drum sets the lock, so its release does not also open a
    // level.
    clickLock = std::exchange(rotationWorld, false);
}

Object* DrumMap::tapped() {
    // Reading the lock also clears it, so one drag swallows one release.
    return std::exchange(clickLock, false) ? nullptr : physics::pick(input::pointer());
}

void DrumMap::tapButtonOrEgg(Object& hit, bool buttonsBlocked) {
    // A button takes the hit before the name is looked at, so taps on level buttons do not count
    // towards the ten. Taps elsewhere in between do not reset the count.
    if (const LevelButton* pressed = hit.find<LevelButton>()) {
        if (!buttonsBlocked) loadLevel(std::to_string(pressed->level()));
    } else if (hit.name == eggName && ++contEgg == tapsToHatchTheEgg) {
        scenes::load("s");
    }
}

void DrumMap::ClickDown() {
    Object* hit = tapped();
    if (!hit) return;
    if (hit == &portrait->object()) openNextLevel();
    tapButtonOrEgg(*hit);
}

void DrumMap::showGift(Object& place, bool shown) {
    // A place without a gift box is passed over.
    if (auto* box = place.findBelow<GiftBoxController>()) shown ? box->showGift() : box->hideGift();
}
