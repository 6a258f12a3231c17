#include "map/load_se.h"

#include "core/game_controll.h"
#include "engine/scene.h"
#include "platform/preferences.h"
#include "ui/foreground.h"

namespace {

void enterEvent(const char* seenKey) {
    if (!foreground::admitsLevel()) return;
    platform::prefs().setInt(seenKey, 1);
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
    enterEvent("EventoVisto");
}

void LoadSE::clickSEReminder() {
    enterEvent("EventoVisto2");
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
    platform::prefs().setInt("EventoVisto2", 1);
    Window.close();
}
