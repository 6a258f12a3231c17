/*
 * Runs the two side maps and the event's star bar. Each map reads the progress first, then places
 * the scroll area and the drum to match the current level, and afterwards `movingY` turns the drum
 * from the scroll position. The event map works in degrees per level, the extra map in shares of a
 * whole turn. The star bar offers a box only when the foreground gives gifts their turn.
 */
#include "map/side_maps.h"

#include "engine/canvas/scroll_view.h"
#include "engine/canvas/slider.h"
#include "engine/object.h"
#include "map/drum_rules.h"
#include "map/level_button.h"
#include "map/scenery_halves.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/foreground.h"

namespace {

constexpr float fullTurn = 360;
/// Degrees by which the drum stays behind its share of the turn, when scrolled and when a map opens.
constexpr float scrollLag = 36;
constexpr float eventOpeningLag = 35;
constexpr float extraOpeningLag = 50.4f;
/// The share of the turn that the event's levels take.
constexpr float eventScrollEnd = 0.35f;

} // namespace

SwipeMap_v4_SpecialEvent::SwipeMap_v4_SpecialEvent() : DrumMap(MapKind::Event, drumRules::eventLevels) {}

void SwipeMap_v4_SpecialEvent::onStart() {
    readProgress();
    // Level 3 lies at 57.6 degrees, which is a scroll share of 0.16, and the drum opens at 22.6.
    const float degrees = degreesPerLevel * static_cast<float>(currentLevel - 1);
    setScroll(degrees / fullTurn);
    turnTo(degrees - eventOpeningLag);
    changeIconStatus(true);
}

void SwipeMap_v4_SpecialEvent::movingY() {
    if (!takeScroll()) return;
    // Pushes the scroll area back, so the drum stops at 0.35 * 360 - 36 = 90 degrees.
    if (scrollVert->position() > eventScrollEnd) setScroll(eventScrollEnd);
    turnTo(scrollVert->position() * fullTurn - scrollLag);
}

SwipeMap_SpecialLeveles::SwipeMap_SpecialLeveles() : DrumMap(MapKind::Extra, drumRules::extraLevels) {}

void SwipeMap_SpecialLeveles::onStart() {
    readProgress();
    showGift(*GiftMarker, saved::extraMapGiftTaken.get() == 0);
    // With 25 levels, level 5 gives a share of 0.2, or 72 degrees, and the drum opens at 21.6.
    const float share = static_cast<float>(currentLevel) / drumRules::extraLevels;
    setScroll(share);
    turnTo(share * fullTurn - extraOpeningLag);
    showFrontLevel(true);
}

void SwipeMap_SpecialLeveles::movingY() {
    if (!takeScroll()) return;
    const float share = scrollVert->position();
    turnTo(share * fullTurn - scrollLag);
    const int front = static_cast<int>(share * drumRules::extraLevels);
    // Scrolling within one level only turns the drum; scenery, numbers and icons are redone when
    // the front level changes.
    if (std::exchange(currentLevel, front) != front) showFrontLevel(false);
}

// Dresses the drum for `currentLevel`, which the caller must have updated first.
void SwipeMap_SpecialLeveles::showFrontLevel(bool opening) {
    const drumRules::Pieces pieces = drumRules::extraPiecesAt(currentLevel);
    halves->show(drumRules::extraPieceName(pieces.first), drumRules::extraPieceName(pieces.second));
    fillNumbers();
    changeIconStatus(opening);
    // The map's end lies just before its start.
    GiftMarker->setActive(button(maxLevel - 1).object().isActive());
}

int PrograssSE::boxDue() {
    const int starsmax = SqlQuery::getAllStarsSE();
    // Nine stars earn no box, ten to fourteen the first, and fifteen the second. Only the highest
    // box earned is considered.
    const int box = starsmax >= allStars ? 2 : starsmax >= starsForFirstGift ? 1 : 0;
    return saved::eventGiftTaken(box).get() == 1 ? 0 : box;
}

void PrograssSE::onStart() {
    imgBar->setValue(static_cast<float>(SqlQuery::getAllStarsSE()) / allStars);
    // A box already claimed gives 0 and starts no offer.
    if (const int box = boxDue()) run(offer(box == 1 ? anim1 : anim2));
}

// Takes its own `Ref`, which lasts through the wait for the gift's turn.
Routine PrograssSE::offer(Ref<Object> box) {
    co_await foreground::turn(foreground::Turn::Gift);
    audio::play(boxAppear);
    if (blockPanel) blockPanel->setActive(true);
    box->setActive(true);
}
