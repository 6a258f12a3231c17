#include "scenes/level/goal_panel.h"

#include "level/effects/beats.h"
#include "level/hint.h"

kit::Node addGoalPanel(kit::Node parent, std::string name, float side) {
    const kit::Node panel = parent.row(std::move(name)).gap(side / 8);
    auto& manager = panel.add<HintsManager>();
    for (int i = 0; i < goals::slotCount; ++i) {
        const kit::Node slot = panel.tile("Goal" + std::to_string(i + 1), "icons/paw", {}, side);
        slot.add<Velmoran::VelmoDTween>();
        auto& hint = slot.add<Hint>();
        // Any goals will do until the level's own are set, as long as they differ.
        hint.m_id = goals::all()[i].hudId;
        hint.m_amount = 1;
        hint.m_icon = slot["Icon"];
        hint.m_amountText = slot["Label"].font(side * 0.42f).height(side * 0.56f);
        hint.m_achievedIcon = slot.icon("Tick", "icons/tick", side * 0.62f).dock(anchor::bottomRight).hidden();
        manager.m_hintsArray.emplace_back(hint);
    }
    return panel;
}
