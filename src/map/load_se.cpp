/*
 * Takes the player between the story, event and extra maps by loading the target scene in the
 * background and setting `specialEvent` or `dlcMap` to match. Going into a side map needs the
 * consent of `foreground::admitsLevel`, while going back does not ask.
 */
#include "map/load_se.h"

#include "core/game_controll.h"
#include "engine/scene.h"
#include "storage/save_format.h"
#include "ui/foreground.h"

namespace {

// A refusal leaves everything as it was, including the saved flag, so the notice does not count as
// seen.
void enterEvent(saved::Int seenKey) {
    if (!foreground::admitsLevel()) return;
    seenKey.set(1);
    scenes::loadInBackground("MapSpecialEvent");
    GameControll::instance->specialEvent = true;
    GameControll::instance->GA_enterSpecialEvent();
}

} // namespace

void LoadSE::click() {
    scenes::loadInBackground("Map");
    GameControll::instance->specialEvent = false;
}

void LoadSE::clickSE() {
    enterEvent(saved::eventNoticeSeen);
}

void LoadSE::clickSEReminder() {
    enterEvent(saved::eventReminderSeen);
}

void LoadSE::DlcToMap() {
    scenes::loadInBackground("Map");
    GameControll::instance->dlcMap = false;
}

void LoadSE::MapToDlc() {
    if (!foreground::admitsLevel()) return;
    scenes::loadInBackground("Map_SpecialLevels");
    GameControll::instance->dlcMap = true;
    GameControll::instance->GA_enterDLC();
}

void CloseSE::close() {
    // Putting the reminder away counts as having seen it, just as following it does.
    saved::eventReminderSeen.set(1);
    Window.close();
}
