#include "map/swipe_map.h"

#include "core/game_controll.h"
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
constexpr int skyLead = 2;

/// The highest levels after which a lesson or the first gift comes.
constexpr int tutorialLevels[] = {firstGiftLevel, 15, 18, 23};

GiftRecord giftRecord(int highestLevel) {
    return {highestLevel, saved::endGiftLevel.get(), saved::middleGiftLevel.get(), saved::firstGiftTaken.get() != 0};
}

bool showsDivider(int level) {
    return level >= 50 * GameControll::GetWorldNumberMitzl(level) + 55 - levelsPerPart;
}

} // namespace

SwipeMap_v4::SwipeMap_v4() : DrumMap(MapKind::Story, storyLevels) {}

void SwipeMap_v4::onStart() {
    readProgress();
    readDificulty();
    blockTapsForLesson();
    worldNumber = GameControll::GetWorldNumber(currentLevel);

    lastScrollPos = static_cast<float>(currentLevel) / storyLevels;
    setScroll(lastScrollPos);
    turnTo(lastScrollPos * storyDegrees - openingLag);
    background->show(GameControll::GetWorldNumberMitzl(currentLevel));
    showScenery();
    setUpGifts();

    fillNumbers();
    changeIconStatus(true);
    placeDificultySign();
    returnButton->setActive(false);
    isItPresentTime = giftIsDue(giftRecord(levelMaxPlayed));
}

void SwipeMap_v4::readDificulty() {
    DificultLevels = StarTable::load(kind).hardLevels();
}

void SwipeMap_v4::blockTapsForLesson() {
    if (!std::ranges::count(tutorialLevels, levelMaxPlayed) || saved::tapsHeldAtLevel.get() >= levelMaxPlayed) return;
    saved::tapsHeldAtLevel.set(levelMaxPlayed);
    isItTutorialTime = true;
    after(levelMaxPlayed == firstGiftLevel ? 10 : 2, [this] { isItTutorialTime = false; });
}

void SwipeMap_v4::openNextLevel() {
    if (SqlQuery::getMaxLevel() < maxLevel) return DrumMap::openNextLevel();
    if (foreground::admitsLevel()) TutorialController->DlcTutorial();
}

void SwipeMap_v4::movingY() {
    if (!takeScroll()) return;
    // The scroll area is held too, or the drum would leap once the gift is given.
    if (isItPresentTime) return setScroll(lastScrollPos);

    lastScrollPos = scrollVert->position();
    turnTo(lastScrollPos * storyDegrees - scrollLag);
    const int front = static_cast<int>(lastScrollPos * storyLevels);
    if (std::exchange(currentLevel, front) != front) followFrontLevel();
}

void SwipeMap_v4::followFrontLevel() {
    fillNumbers();
    changeIconStatus(false);
    showScenery();
    background->show(GameControll::GetWorldNumberMitzl(std::min(currentLevel + skyLead, maxLevel)));
    updateGifts();
    placeDificultySign();
    returnButton->setActive(std::abs(currentLevel - levelMaxPlayed) > returnButtonDistance);

    const int part = GameControll::GetWorldNumber(currentLevel);
    if (std::exchange(worldNumber, part) != part) partEntered(part);
}

void SwipeMap_v4::showScenery() {
    const Pieces pieces = storyPiecesAt(currentLevel);
    halves->show(storyPieceName(pieces.first), storyPieceName(pieces.second));
    worldDivider->setActive(showsDivider(currentLevel));
}

void SwipeMap_v4::returnToPlayer() {
    // The offset counts from the top, where the last level is.
    const float share = 1 - static_cast<float>(levelMaxPlayed - 1) / storyLevels;
    scrollVert->glideTo(share * scrollVert->content->size.y);
}

void SwipeMap_v4::placeDificultySign() {
    for (int slot = 0; slot < levelsPerPart && difSingIndex == 0; ++slot) {
        const int level = button(slot).level();
        if (level <= levelMaxPlayed || !std::ranges::count(DificultLevels, level)) continue;
        difSingIndex = level;
        dificultySign->setWorldPosition(button(slot).object().worldPosition());
    }
    dificultySign->setActive(difSingIndex != 0 && std::abs(currentLevel - difSingIndex) <= signDistance);
}

void SwipeMap_v4::setUpGifts() {
    const GiftRecord given = giftRecord(levelMaxPlayed);
    const int part = GameControll::GetWorldNumber(levelMaxPlayed);
    if (saved::highestPart.get(-1) < part) saved::highestPart.set(part);

    const int place = levelMaxPlayed - part * levelsPerPart;
    const bool waiting = levelMaxPlayed > given.lastCompletedLevel;
    showGift(*GiftMarker, waiting && place >= levelsPerPart - 4);
    showGift(*SecondGiftMarker, waiting && place <= middleGiftLevel);
    FirstGiftInMap->setActive(!given.firstGiven && levelMaxPlayed <= firstGiftLevel);
}

void SwipeMap_v4::updateGifts() {
    const GiftRecord given = giftRecord(levelMaxPlayed);
    const int part = GameControll::GetWorldNumber(currentLevel);
    const int partStart = part * levelsPerPart;
    const bool partReached = part >= saved::highestPart.get();
    const bool pastLastGift = currentLevel >= given.lastCompletedLevel + 5;

    if (!partReached || currentLevel <= 9 || (levelMaxPlayed == partStart && !pastLastGift))
        showGift(*GiftMarker, false);
    else if (pastLastGift)
        showGift(*GiftMarker, true);
    showGift(*SecondGiftMarker,
             levelMaxPlayed <= partStart + middleGiftLevel && currentLevel > given.lastCompletedLevel + 3);
    FirstGiftInMap->setActive(!given.firstGiven && currentLevel <= 14 && levelMaxPlayed <= firstGiftLevel);
}

void SwipeMap_v4::ClickDown() {
    Object* hit = tapped();
    if (hit && !TutorialController->TutorialHappening) {
        if (auto* flyingCat = hit->find<VideoCatAd>()) flyingCat->ShowAd();
        if (const auto* parcel = hit->find<MapCatGiftController>()) offerCat(parcel->index, *parcel->pivotSpawn);
        if (hit == &portrait->object()) DrumMap::openNextLevel();
        tapButtonOrEgg(*hit, isItTutorialTime);
    }
    changeIconStatus(false);
}
