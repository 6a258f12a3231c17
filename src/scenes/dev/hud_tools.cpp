/*
 * Adds a grid of buttons over a level, each of which sets off one motion or step of the HUD by
 * hand. The saved switch decides whether the grid is built at all: it is written by `showHudTools`
 * and read once, when `addHudTools` runs, so a HUD that is already built does not change.
 */
#include "scenes/dev/hud_tools.h"

#include "board/surroundings.h"
#include "engine/scene.h"
#include "level/crown_box.h"
#include "level/hint.h"
#include "level/tiger_hud_control.h"
#include "scenes/dev/developer_scenes.h"
#include "storage/save_format.h"

using surroundings::game;

namespace {

/// On the panels only: the level's counter stays.
void lowerFirstGoal(HintsManager& panel) {
    // Poses as a finished step of the first goal: its id and an amount of 1 are set before the
    // call that uses them. The panel must have at least one goal.
    panel._id = panel.m_hintsArray[0]->m_id;
    panel._amount = 1;
    panel.decreaseHints();
}

} // namespace

void developer::showHudTools(bool shown) {
    saved::hudTools.set(shown);
}

void developer::addHudTools(kit::Node ui, GameHuds& hud) {
    if (saved::hudTools.get() == 0) return;
    // No lambda captures anything, so each turns into a plain function pointer, which stays valid
    // after this local table is gone. The HUD comes in as the argument.
    const std::pair<const char*, void (*)(GameHuds&)> actions[] = {
        {"PrintBoard", [](GameHuds&) { game().towerControll->printMatrix(); }},
        {"ShowNotes", [](GameHuds& h) { h.forceShowWindows(); }},
        {"LowerGoal", [](GameHuds& h) { lowerFirstGoal(*h.mainContionManager); }},
        {"MascotIn", [](GameHuds& h) { h.tigerControl->playInBoard(); }},
        {"MascotCheers", [](GameHuds& h) { h.tigerHudControl->playTigerCelebration(); }},
        {"Fireworks", [](GameHuds&) { CrownControll::box().winSecuence(); }},
        {"AwaitShare", [](GameHuds& h) { h.run(h.waitingFBCoroutine()); }},
        {"LeaveAtOnce", [](GameHuds&) { scenes::load("IntroGame"); }},
    };
    const kit::Node tools = ui.grid("HudTools", 2).gap(12).scaled(0.6f).dock(anchor::bottomLeft, {20, 250});
    for (const auto& [name, action] : actions) tool(tools, name, kit::Hue::Purple).onClick(hud, action);
}
