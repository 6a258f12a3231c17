#include "tutorial/overlays.h"

#include "platform/preferences.h"
#include "storage/sql_query.h"
#include "ui/foreground.h"

using platform::prefs;

void TutorialRouletteScript::show(bool shown) {
    tutorial->setActive(shown);
    hand->setActive(shown);
}

void ShowTutorialPower::onStart() {
    constexpr int firstLevel = 25;
    if (prefs().getInt("TutoRuleta") != 0 || prefs().getInt("TutoPower") != 0) return;
    if (SqlQuery::getMaxLevel() >= firstLevel) run(teach());
}

Routine ShowTutorialPower::teach() {
    co_await foreground::turn(foreground::Turn::Lesson);
    prefs().setInt("TutoPower", 1);
    showTuto();
}
