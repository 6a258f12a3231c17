#include "scenes/level/goal_panel.h"

#include "engine/screen.h"
#include "level/effects/beats.h"
#include "level/hint.h"

namespace {

/// The parts of one goal, counted from its middle.
struct SlotShape {
    Vec2 size;
    float iconSide;
    Vec2 iconAt, countAt;
    float font;
    int columns;
};

/// By orientation; then for one or two goals, which have their counts beside them, and for more.
constexpr SlotShape slotShapes[2][2] = {
    {{{370, 220}, 184, {-72, 0}, {108, -4}, 96, 2}, {{180, 240}, 150, {0, 34}, {0, -74}, 72, 4}},
    {{{340, 180}, 160, {-68, 0}, {104, -4}, 88, 1}, {{178, 186}, 122, {0, 24}, {0, -60}, 58, 2}}};

/// Shares a card out among the goals that the level has.
class GoalSpread : public Component {
    const SlotShape* applied = nullptr;

    void onUpdate() override {
        const std::vector<Hint*> goals = object().get<HintsManager>().getActiveHints();
        const SlotShape& shape = slotShapes[screen::isLandscape()][goals.size() > 2];
        if (std::exchange(applied, &shape) == &shape) return;
        kit::Node(object()).asGrid(shape.columns);
        for (const Ref<Hint>& goal : object().get<HintsManager>().m_hintsArray) {
            const kit::Node slot = kit::Node(goal->object()).size(shape.size.x, shape.size.y);
            const auto put = [&](const char* part, Vec2 at, Vec2 size) {
                return slot[part].size(size.x, size.y).at(anchor::center, at);
            };
            put("Icon", shape.iconAt, Vec2(shape.iconSide));
            put("Tick", shape.countAt * 0.85f, Vec2(shape.font * 1.25f));
            const kit::Node count = put("Label", shape.countAt, {164, shape.font * 1.35f}).font(shape.font);
            count.align(shape.countAt.x > 0 ? anchor::left : anchor::center);
        }
    }
};

} // namespace

kit::Node spreadGoals(kit::Node panel) {
    panel.gap(0).add<GoalSpread>();
    return panel;
}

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
