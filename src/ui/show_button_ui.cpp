#include "ui/show_button_ui.h"

#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/power_up_activation.h"
#include "map/move_on_path.h"
#include "platform/preferences.h"
#include "storage/sql_query.h"
#include "ui/button_controller.h"
#include "ui/exit_script.h"
#include "ui/lesson_overlay.h"
#include "ui/manager_window.h"
#include "ui/side_menus.h"
#include "ui/window_animation.h"

using platform::prefs;

namespace {

/// The highest level at which each lesson comes, by "TutorialCount": lives, store, boosters.
constexpr std::array lessonLevels{15, 18, 23};
constexpr std::string_view levelLesson = "lesson";
constexpr int taughtCat = 4;
constexpr int taughtCatPrice = 90;
/// For a window to finish opening, and for the tap that ended a lesson to pass.
constexpr float settleTime = 0.5f;

} // namespace

void ShowButtonUI::onCreate() {
    // Both may be left over from a game that was closed during a lesson.
    prefs().setInt("WinStars", 0);
    prefs().setInt("TutorialBoost", 0);
    prefs().setInt("tutorialFlag", 0);
    maxLVL = SqlQuery::getMaxLevel();
    ShowButtonUICanvas();
}

void ShowButtonUI::onStart() {
    if (btn_Endless_text) btn_Endless_text->text = texts::game("Endless_b");
    if (btn_Shop_text) btn_Shop_text->text = texts::game("n_store");
    lockEndless();
    startLevelTutorial();
}

void ShowButtonUI::ShowButtonUICanvas() {
    if (!rouletteBC) return;
    rouletteBC->unlockLvl = 1'000'000'000;
    rouletteBC->ButtonState(ButtonController::ButtonStates::Locked);
}

void ShowButtonUI::lockEndless() {
    using enum ButtonController::ButtonStates;
    const auto entry = StackSQL::getValues("Endless");
    endless->unlockLvl = entry ? entry->unlockLevel().value_or(0) : 0;
    endless->lockText().text = texts::game("nivel") + " " + std::to_string(endless->unlockLvl);
    endless->ButtonState(maxLVL < endless->unlockLvl ? Locked : Spin);
}

void ShowButtonUI::startLevelTutorial() {
    const int index = prefs().getInt("TutorialCount");
    if (index < 0 || index >= std::ssize(lessonLevels) || lessonLevels[index] != maxLVL) return;
    prefs().setInt("tutorialFlag", 1);
    prefs().setInt("TutorialCount", index + 1);
    run(levelLesson, index == 0 ? livesLesson() : index == 1 ? shopLesson() : boostersLesson());
}

bool ShowButtonUI::isTeaching() const {
    return TutorialHappening || isRunning(levelLesson);
}

bool ShowButtonUI::isAWindowOpen() {
    const Ref<ExitScript> key = GameControll::instance->exitScript;
    return key && !key->OpenWindows().empty();
}

void ShowButtonUI::holdPlayer() {
    TutorialHappening = true;
    overlay->hold();
}

Routine ShowButtonUI::livesLesson() {
    if (!LifesButton) co_return;
    co_await seconds(tutorialsDelay);
    while (isAWindowOpen()) co_await nextFrame();
    holdPlayer();
    overlay->show(*LifesButton, texts::game("LifesTutorial"));
}

Routine ShowButtonUI::shopLesson() {
    if (!shopButton) co_return;
    co_await seconds(tutorialsDelay);
    while (isAWindowOpen()) co_await nextFrame();
    holdPlayer();
    MenuWindow->ShowWindow();
    co_await seconds(settleTime);
    overlay->show(*shopButton, texts::game("tutorialShop1"));
}

Routine ShowButtonUI::boostersLesson() {
    if (!GiftsManager::Instance) co_return;
    for (const preLevel::Facts& each : preLevel::all) GiftsManager::Instance->GivePresent(each.gift, 1);
    if (prefs().getInt("backflvl") != 1) co_return;

    holdPlayer();
    prefs().setInt("TutorialBoost", 1);
    co_await seconds(tutorialsDelay + 1);
    levelWindowController->ShowWindow();
    if (!preLevel::isArmed(PreLevelBooster::ArrowsAndBombs)) givePowerUpController->ActivarPowerArrow();
    co_await seconds(settleTime);
    overlay->show(*Buttonbosster, texts::game("tutorialBooster1") + " " + texts::game("tutorialBooster2"));
}

void ShowButtonUI::albumCatTutorial() {
    if (catObjet.open && !std::exchange(albumTaught, true)) run(albumLesson());
}

Routine ShowButtonUI::albumLesson() {
    holdPlayer();
    catObjet.open();
    co_await seconds(1);
    Object* cell = catObjet.cell();
    if (!cell) {
        overlay->hide();
        TutorialHappening = false;
        co_return;
    }
    overlay->show(*cell, texts::game("Album_Tutorial_1"));
    if (catObjet.coins) overlay->highlight(*catObjet.coins);
    afterTap = [this] { catObjet.buy(taughtCat, taughtCatPrice); };
}

void ShowButtonUI::DlcTutorial() {
    holdPlayer();
    if (!modesTab->open) modesTab->clickOpenTab();
    overlay->show(*DlcButton, texts::game("DLC_tutorial"));
}

Routine ShowButtonUI::showStarJarTutorial() {
    if (!starjar) co_return;
    prefs().setInt("tutorialFlag", 1);
    co_await seconds(tutorialsDelay);
    while (isAWindowOpen()) co_await nextFrame();
    holdPlayer();
    overlay->show(*starjar, texts::game("tutorialStar2"));
}

void ShowButtonUI::closeTutorial() {
    if (!overlay->isShowing()) return;
    overlay->hide();
    prefs().setInt("TutorialBoost", 0);
    after(settleTime, [this] { TutorialHappening = overlay->object().isActive(); });

    if (prefs().getInt("WinStars") == 1) {
        // The map's gift stood back for the star jar's lesson.
        prefs().setInt("WinStars", 0);
        StackSQL::YesAvailable("Get_giftlvl");
        WindowMan->getWindowToShow();
    }
    if (afterTap) std::exchange(afterTap, nullptr)();
}
