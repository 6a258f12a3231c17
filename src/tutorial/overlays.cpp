/*
 * Switches an overlay's dimming, content and hand together, and starts the boosters' overlay by
 * itself once the saved maximum level has reached 25.
 */
#include "tutorial/overlays.h"

#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/fader.h"
#include "ui/foreground.h"
#include "ui/show_button_ui.h"

void TutorialRouletteScript::show(bool shown) {
    shown ? dark->show() : dark->dismiss();
    tutorial->setActive(shown);
    hand->setActive(shown);
}

void ShowTutorialPower::onStart() {
    constexpr int firstLevel = 25;
    if (saved::boostersOverlayBarred.get() != 0 || saved::boostersOverlayShown.get() != 0) return;
    if (SqlQuery::getMaxLevel() >= firstLevel) run(teach());
}

Routine ShowTutorialPower::teach() {
    co_await foreground::turn(foreground::Turn::Lesson, ShowButtonUI::tutorialsDelay);
    // Set only when the turn has come, so a wait that is cut short does not use up the lesson.
    saved::boostersOverlayShown.set(1);
    showTuto();
}
