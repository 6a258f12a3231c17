/*
 * Chooses at the start of the map which lesson is due and plays it as a routine: wait for a turn,
 * hold the player, bring the target into view, point the overlay at it. `saved::mapLessons` is
 * both the number of lessons counted and the index of the next one in `lessonLevels`, while the
 * album's lesson keeps a flag of its own. The tap ends in `closeTutorial`, which frees the player
 * after a short pause and runs whatever the lesson left in `afterTap`. `onCreate` has to fill
 * `maxLVL` first, since `onStart` compares levels with it.
 */
#include "ui/show_button_ui.h"

#include "data/texts.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/map_gifts.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/power_up_activation.h"
#include "level/set_conditions.h"
#include "map/move_on_path.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/button_controller.h"
#include "ui/foreground.h"
#include "ui/lesson_overlay.h"
#include "ui/manager_window.h"
#include "ui/side_menus.h"
#include "ui/window_animation.h"

namespace {

constexpr int taughtCat = 4;
constexpr int taughtCatPrice = 90;
/// For a window to finish opening, and for the tap that ended a lesson to pass.
constexpr float settleTime = 0.5f;

void countLesson() {
    saved::mapLessons.set(saved::mapLessons.get() + 1);
}

} // namespace

const std::array<int, 3> ShowButtonUI::lessonLevels{15, 18, SetConditions::unclockLevel};

void ShowButtonUI::onCreate() {
    // Both may be left over from a game that was closed during a lesson.
    saved::jarLessonRunning.set(0);
    saved::boosterLessonRunning.set(0);
    saved::mapLessonBegun.set(0);
    maxLVL = SqlQuery::getMaxLevel();
    ShowButtonUICanvas();
}

void ShowButtonUI::onStart() {
    if (btn_Endless_text) btn_Endless_text->text = texts::game("Endless_b");
    if (btn_Shop_text) btn_Shop_text->text = texts::game("n_store");
    lockEndless();
    startLevelTutorial();
    if (maxLVL == MapGifts::LevelGift && saved::albumTaught.get() == 0) run(albumCatTutorial());
}

void ShowButtonUI::ShowButtonUICanvas() {
    if (!rouletteBC) return;
    rouletteBC->unlockLvl = 1'000'000'000;
    rouletteBC->ButtonState(ButtonController::ButtonStates::Locked);
}

void ShowButtonUI::lockEndless() {
    using enum ButtonController::ButtonStates;
    const auto entry = StackSQL::getValues("Endless");
    // A missing entry, or one without a level, gives 0, so the button is then open from the start.
    endless->unlockLvl = entry ? entry->unlockLevel().value_or(0) : 0;
    endless->lockText().text = texts::game("nivel") + " " + std::to_string(endless->unlockLvl);
    endless->ButtonState(maxLVL < endless->unlockLvl ? Locked : Spin);
}

int ShowButtonUI::lessonsReached() {
    const int given = saved::mapLessons.get();
    // Adds 1 only when the highest level equals the next lesson's level. With one lesson counted
    // and level 18 the result is 2; at level 17 or 19 it stays 1. The range check keeps the index
    // inside the array once all three are counted.
    return given + (given >= 0 && given < std::ssize(lessonLevels) && lessonLevels[given] == SqlQuery::getMaxLevel());
}

void ShowButtonUI::startLevelTutorial() {
    const int index = saved::mapLessons.get();
    // Equal numbers mean that nothing is due. Past this line `index` is 0, 1 or 2, so the last
    // branch below stands for 2 alone.
    if (lessonsReached() == index) return;
    saved::mapLessonBegun.set(1);
    run(index == 0 ? livesLesson() : index == 1 ? shopLesson() : boostersLesson());
}

void ShowButtonUI::holdPlayer() {
    TutorialHappening = true;
    overlay->hold();
}

// The player is held only after the wait, so the map still answers taps until the lesson's turn
// has come.
Routine ShowButtonUI::takeTurn() {
    co_await foreground::turn(foreground::Turn::Lesson, tutorialsDelay);
    holdPlayer();
}

Routine ShowButtonUI::livesLesson() {
    if (!LifesButton) co_return;
    co_await takeTurn();
    overlay->show(*LifesButton, texts::game("LifesTutorial"));
    // Counted after the overlay shows, so a game closed during the wait still has this lesson due.
    countLesson();
}

Routine ShowButtonUI::shopLesson() {
    if (!shopButton) co_return;
    co_await takeTurn();
    // The button lies inside this window, so the window has to be open before the overlay can
    // point at it.
    MenuWindow->ShowWindow();
    co_await seconds(settleTime);
    overlay->show(*shopButton, texts::game("tutorialShop1"));
    countLesson();
}

void ShowButtonUI::giveBoosters() {
    for (const preLevel::Facts& each : preLevel::all) GiftsManager::Instance->GivePresent(each.gift, 1);
    countLesson();
}

Routine ShowButtonUI::boostersLesson() {
    if (!GiftsManager::Instance) co_return;
    co_await takeTurn();
    co_await seconds(1);
    // All in one step, so that closing the game neither loses the lesson nor gives its boosters twice.
    giveBoosters();
    // Stays set until the tap in `closeTutorial`; `onCreate` clears it if the game was closed
    // before that.
    saved::boosterLessonRunning.set(1);
    levelWindowController->ShowWindow();
    if (!preLevel::isArmed(PreLevelBooster::ArrowsAndBombs)) givePowerUpController->ActivarPowerArrow();
    overlay->show(*Buttonbosster, texts::game("tutorialBooster1") + " " + texts::game("tutorialBooster2"));
}

Routine ShowButtonUI::albumCatTutorial() {
    if (!catObjet.open) co_return;
    co_await takeTurn();
    catObjet.open();
    co_await seconds(1);
    Object* cell = catObjet.cell();
    // Without a cell the overlay never shows, and `closeTutorial` would return early. The lesson
    // therefore ends itself here: it is marked as taught and the player is let go.
    if (!cell) {
        saved::albumTaught.set(1);
        overlay->hide();
        TutorialHappening = false;
        co_return;
    }
    overlay->show(*cell, texts::game("Album_Tutorial_1"));
    if (catObjet.coins) overlay->highlight(*catObjet.coins);
    // Its point is the cat, so it is given only with that.
    afterTap = [this] {
        // Set by the tap and not when the lesson shows, so a game closed in between brings the
        // lesson again.
        saved::albumTaught.set(1);
        catObjet.buy(taughtCat, taughtCatPrice);
    };
}

void ShowButtonUI::DlcTutorial() {
    holdPlayer();
    // `clickOpenTab` toggles, so calling it on an open tab would hide the button that the lesson
    // points at.
    if (!modesTab->open) modesTab->clickOpenTab();
    overlay->show(*DlcButton, texts::game("DLC_tutorial"));
}

Routine ShowButtonUI::showStarJarTutorial() {
    if (!starjar) co_return;
    saved::mapLessonBegun.set(1);
    co_await takeTurn();
    overlay->show(*starjar, texts::game("tutorialStar2"));
}

void ShowButtonUI::closeTutorial() {
    // While the overlay only holds the player and shows nothing yet, a tap must not end the
    // lesson.
    if (!overlay->isShowing()) return;
    overlay->hide();
    saved::boosterLessonRunning.set(0);
    // The overlay is asked again after the pause, not now: if another lesson has taken hold
    // meanwhile, the map goes on ignoring taps.
    after(settleTime, [this] { TutorialHappening = overlay->isHolding(); });

    if (saved::jarLessonRunning.get() == 1) {
        // The map's gift stood back for the star jar's lesson.
        saved::jarLessonRunning.set(0);
        // The gift's entry is made available before the queue is asked for a window, so that it
        // can be picked in that same call.
        StackSQL::YesAvailable("Get_giftlvl");
        WindowMan->getWindowToShow();
    }
    // The member is emptied before the call, so the action runs once, and anything it stores in
    // `afterTap` is kept for the next tap.
    if (afterTap) std::exchange(afterTap, nullptr)();
}
