/*
 * Runs the story map: scrolling turns the drum, and whatever depends on the front level is redone
 * when that level changes. `onStart` reads the progress first, since the scroll position, the sky,
 * the gifts and the hard levels' sign all follow from it. `movingY` then keeps `currentLevel`,
 * `lastScrollPos` and `worldNumber` up to date, while `ClickDown` sorts out taps. A gift that is
 * due holds the drum still, and a coming lesson holds back taps on buttons for a while.
 */
#include "map/swipe_map.h"

#include "core/game_controll.h"
#include "economy/gifts/map_gifts.h"
#include "economy/video_cat.h"
#include "engine/canvas/scroll_view.h"
#include "engine/scene.h"
#include "map/drum_rules.h"
#include "map/level_button.h"
#include "map/map_background.h"
#include "map/map_cat_gift_controller.h"
#include "map/move_on_path.h"
#include "map/scenery_halves.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/star_table.h"
#include "ui/foreground.h"
#include "ui/show_button_ui.h"

#include <algorithm>

using namespace drumRules;

namespace {

/// Degrees by which the drum stays behind its share of the whole turn, when scrolled and when the map opens.
constexpr float scrollLag = 16;
constexpr float openingLag = 25.4f;

/// In levels.
constexpr int returnButtonDistance = 12;
constexpr int signDistance = 10;
// The sky changes this many levels before its world reaches the front.
constexpr int skyLead = 2;

bool isGiftDue(int highestLevel) {
    return MapGifts::dueAt(highestLevel) != MapGifts::Due::Nothing;
}

// The divider appears from one part's length before level 50 * world + 55 on, which is 55 for
// world 0 and 105 for world 1.
bool showsDivider(int level) {
    return level >= 50 * GameControll::GetWorldNumberMitzl(level) + 55 - levelsPerPart;
}

} // namespace

SwipeMap_v4::SwipeMap_v4() : DrumMap(MapKind::Story, storyLevels) {}

void SwipeMap_v4::onStart() {
    readProgress();
    readDificulty();
    blockTapsForLesson();
    // Set before any scrolling, so the part on which the map opens does not count as newly
    // entered.
    worldNumber = GameControll::GetWorldNumber(currentLevel);

    // The default of -1 lets part 0 be stored on a first visit. The saved part never goes down
    // here.
    if (saved::highestPart.get(-1) < GameControll::GetWorldNumber(levelMaxPlayed))
        saved::highestPart.set(GameControll::GetWorldNumber(levelMaxPlayed));

    lastScrollPos = static_cast<float>(currentLevel) / storyLevels;
    setScroll(lastScrollPos);
    turnTo(lastScrollPos * storyDegrees - openingLag);
    background->show(GameControll::GetWorldNumberMitzl(currentLevel));
    showFrontLevel(true);
    // From here on a due gift makes `movingY` hold the drum at `lastScrollPos`.
    isItPresentTime = isGiftDue(levelMaxPlayed);
}

void SwipeMap_v4::readDificulty() {
    DificultLevels = StarTable::load(kind).hardLevels();
}

bool SwipeMap_v4::isHard(int level) const {
    // A level already won no longer counts as hard. The binary search needs `DificultLevels` in
    // ascending order, as does the search in `placeDificultySign`.
    return level > levelMaxPlayed && std::ranges::binary_search(DificultLevels, level);
}

void SwipeMap_v4::blockTapsForLesson() {
    const bool afterFirstGift = levelMaxPlayed == firstGiftLevel;
    const bool lessonComes = afterFirstGift || std::ranges::count(ShowButtonUI::lessonLevels, levelMaxPlayed);
    // The hold happens once for each highest level; coming back to the map without a new win does
    // not repeat it.
    if (!lessonComes || saved::tapsHeldAtLevel.get() >= levelMaxPlayed) return;
    saved::tapsHeldAtLevel.set(levelMaxPlayed);
    isItTutorialTime = true;
    after(afterFirstGift ? 10 : 2, [this] { isItTutorialTime = false; });
}

void SwipeMap_v4::openNextLevel() {
    // The hint at the extra map comes only when the story is finished and extra levels remain;
    // otherwise the base class opens the level.
    if (SqlQuery::getMaxLevel() < maxLevel || SqlQuery::getMaxLevelDLC() >= extraLevels)
        return DrumMap::openNextLevel();
    if (foreground::admitsLevel()) TutorialController->DlcTutorial();
}

void SwipeMap_v4::movingY() {
    if (!takeScroll()) return;
    // The scroll area is held too, or the drum would leap once the gift is given.
    if (isItPresentTime) return setScroll(lastScrollPos);

    lastScrollPos = scrollVert->position();
    turnTo(lastScrollPos * storyDegrees - scrollLag);
    const int front = static_cast<int>(lastScrollPos * storyLevels);
    // The rest is needed only when another level has come to the front, not on every small
    // movement.
    if (std::exchange(currentLevel, front) == front) return;
    showFrontLevel(false);
    // The look ahead stops at the last level: at level 48 the sky is that of level 50, if the map
    // goes that far.
    background->show(GameControll::GetWorldNumberMitzl(std::min(currentLevel + skyLead, maxLevel)));

    const int part = GameControll::GetWorldNumber(currentLevel);
    if (std::exchange(worldNumber, part) != part) partEntered(part);
}

void SwipeMap_v4::showFrontLevel(bool opening) {
    // The numbers come first, because `showGifts` reads them from the buttons.
    fillNumbers();
    changeIconStatus(opening);
    const Pieces pieces = storyPiecesAt(currentLevel);
    halves->show(storyPieceName(pieces.first), storyPieceName(pieces.second));
    worldDivider->setActive(showsDivider(currentLevel));
    showGifts();
    placeDificultySign();
    // With 40 as the highest level played, the button is hidden from level 28 to 52 and shown at
    // 27 or 53.
    returnButton->setActive(std::abs(currentLevel - levelMaxPlayed) > returnButtonDistance);
}

void SwipeMap_v4::returnToPlayer() {
    // The offset counts from the top, where the last level is.
    const float share = 1 - static_cast<float>(levelMaxPlayed - 1) / storyLevels;
    // For level 1 the share is 1, the full height of the content; each further level takes one
    // `storyLevels`th off.
    scrollVert->glideTo(share * scrollVert->content->size.y);
}

void SwipeMap_v4::placeDificultySign() {
    // Finds the first hard level above the highest one played, so the sign moves on once that
    // level is won.
    const auto next = std::ranges::upper_bound(DificultLevels, levelMaxPlayed);
    const bool near = next != DificultLevels.end() && std::abs(currentLevel - *next) <= signDistance;
    dificultySign->setActive(near);
    // The buttons are reused for every part, so a level's slot is its place within its part,
    // counted from 0.
    if (near) dificultySign->setWorldPosition(button((*next - 1) % levelsPerPart).object().worldPosition());
}

void SwipeMap_v4::showGifts() {
    // Each place shows the gift of the level whose number it carries now: one still to come, or the one that is due.
    const auto waits = [this](int placeInPart) {
        const LevelButton& each = button(placeInPart - 1);
        const bool ahead = each.level() > levelMaxPlayed;
        // The button must be active as well, since an inactive one can carry a number without
        // being on show.
        return each.object().isActive() && (ahead || (each.level() == levelMaxPlayed && isGiftDue(levelMaxPlayed)));
    };
    showGift(*GiftMarker, waits(levelsPerPart));
    showGift(*SecondGiftMarker, waits(middleGiftLevel));
    // The slot carries other numbers in later parts, but this gift belongs to one level only,
    // hence the extra comparison.
    FirstGiftInMap->setActive(button(firstGiftLevel - 1).level() == firstGiftLevel && waits(firstGiftLevel));
}

void SwipeMap_v4::ClickDown() {
    Object* hit = tapped();
    // A tap on nothing, or during a tutorial, does no more than refresh the icons.
    if (hit && !TutorialController->TutorialHappening) {
        if (auto* flyingCat = hit->find<VideoCatAd>()) flyingCat->ShowAd();
        if (const auto* parcel = hit->find<MapCatGiftController>()) offerCat(parcel->index, *parcel->pivotSpawn);
        if (hit == &portrait->object()) openNextLevel();
        // The lesson's hold is passed on here only; the flying cat, the parcels and the marker do
        // not look at it.
        tapButtonOrEgg(*hit, isItTutorialTime);
    }
    changeIconStatus(false);
}
