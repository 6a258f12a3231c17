/*
 * Measures and places the children of a widget as a row, a column or a grid. Each flow makes a
 * plan of boxes counted from the block's top left corner, without touching the widgets. Measuring
 * height runs the plan in a room of practically endless height and reads its extent; placing runs
 * it in the real room and moves the boxes there. Both use the same member list and planners, so a
 * change to a planner alters measured and placed sizes together.
 */
#include "engine/canvas/layout.h"

#include "engine/canvas/text.h"
#include "engine/object.h"

#include <algorithm>
#include <numeric>

namespace {

constexpr float endless = 1e6f;

float gaps(std::size_t count, float spacing) {
    return count > 1 ? static_cast<float>(count - 1) * spacing : 0;
}

float sum(const std::vector<float>& lengths) {
    return std::accumulate(lengths.begin(), lengths.end(), 0.f);
}

/// Lettering can wrap or shrink where room is short.
bool isLettering(const Widget& widget) {
    return widget.object().find<Text>() != nullptr;
}

/// Takes `excess` off the lengths that yield, each in proportion to its own.
template <class Yields>
void squeeze(std::vector<float>& lengths, float excess, Yields yields) {
    // With lengths 100 and 300 that both yield, an excess of 100 leaves 75 and 225. When the
    // excess is more than the yielding lengths hold, they stop at 0 and the rest overflows.
    if (excess <= 0) return;
    float soft = 0;
    for (std::size_t i = 0; i < lengths.size(); ++i)
        if (yields(i)) soft += lengths[i];
    if (soft <= 0) return;
    for (std::size_t i = 0; i < lengths.size(); ++i)
        if (yields(i)) lengths[i] *= std::max(0.f, 1 - excess / soft);
}

/// A child's width in a column or a cell.
float widthWithin(const Widget& widget, float room) {
    if (widget.fills) return room;
    // A width that does not hug its content is kept even when it exceeds the room.
    return widget.hugsWidth ? std::min(widget.preferredWidth(), room) : widget.preferredWidth();
}

/// A box from its top left corner, with `down` counted downwards.
Box2 boxAt(float across, float down, float width, float height) {
    // World y points up, so boxes below the corner have negative y.
    return {{across, -down - height}, {across + width, -down}};
}

} // namespace

Layout::Members Layout::members() const {
    Members all;
    // Sibling order is kept, and plan boxes match members by index, so both must come from the
    // same list.
    for (Object* child : object().children())
        if (child->isActive() && !child->isDoomed())
            if (Widget* member = child->find<Widget>(); member && !member->floats) all.push_back(member);
    return all;
}

float Layout::cellWidth(const Members& all) const {
    float widest = 0;
    for (const Widget* member : all) widest = std::max(widest, member->preferredWidth());
    return widest;
}

float Layout::contentWidth() const {
    const Members all = members();
    float width = 0;
    if (flow == Flow::Row) {
        for (const Widget* member : all) width += member->preferredWidth();
        width += gaps(all.size(), spacing.x);
    } else {
        // With `columns` at 0 this asks for the width of a single column. Three columns with two
        // members count as two.
        const std::size_t across = flow == Flow::Grid ? std::min<std::size_t>(std::max(columns, 1), all.size()) : 1;
        width = static_cast<float>(across) * cellWidth(all) + gaps(across, spacing.x);
    }
    return width + padding.total().x;
}

float Layout::contentHeight(float width) const {
    return plan(members(), {width - padding.total().x, endless}).extent.y + padding.total().y;
}

void Layout::beforeChildren() {
    const Members all = members();
    const Box2 room = padding.inside(widget().placedRect());
    const Plan block = plan(all, room.size());
    // The block's top left corner: in a room 100 high, a block 40 high at align.y 0.5 has its
    // bottom at 30 and its top at 70. A block larger than the room gives a negative difference and
    // sticks out.
    const Vec2 corner = room.min + (room.size() - block.extent) * align + Vec2(0, block.extent.y);
    for (std::size_t i = 0; i < all.size(); ++i)
        all[i]->place({block.boxes[i].min + corner, block.boxes[i].max + corner});
}

Layout::Plan Layout::plan(const Members& all, Vec2 room) const {
    // The planners need at least one member: they take off a trailing gap, and the grid reads the
    // first member and divides by the number across.
    if (all.empty()) return {};
    room = glm::max(room, Vec2(0));
    if (flow == Flow::Row) return planRow(all, room);
    return flow == Flow::Column ? planColumn(all, room) : planGrid(all, room);
}

Layout::Plan Layout::planRow(const Members& all, Vec2 room) const {
    std::vector<float> widths;
    for (const Widget* member : all) widths.push_back(member->preferredWidth());
    // Negative when room is short. Widths 100, 200 and 100 with gaps of 10 in a room of 500 leave
    // 80, so two members that fill gain 40 each.
    const float spare = room.x - sum(widths) - gaps(all.size(), spacing.x);
    squeeze(widths, -spare,
            [&](std::size_t i) { return all[i]->fills || (all[i]->hugsWidth && isLettering(*all[i])); });
    const auto takers = static_cast<float>(std::ranges::count_if(all, &Widget::fills));

    Plan block;
    std::vector<float> heights;
    for (std::size_t i = 0; i < all.size(); ++i) {
        if (all[i]->fills && spare > 0) widths[i] += spare / takers;
        // Height is asked for only once the width is final, since wrapped text grows taller as it
        // narrows.
        heights.push_back(all[i]->preferredHeight(widths[i]));
        if (all[i]->hugsHeight && isLettering(*all[i])) heights[i] = std::min(heights[i], room.y);
        block.extent.y = std::max(block.extent.y, heights[i]);
    }
    for (std::size_t i = 0; i < all.size(); ++i) {
        // `down` runs from the top, hence 1 - align.y: an align.y of 1 puts the box at the top of
        // the row.
        block.boxes.push_back(
            boxAt(block.extent.x, (block.extent.y - heights[i]) * (1 - align.y), widths[i], heights[i]));
        block.extent.x += widths[i] + spacing.x;
    }
    block.extent.x -= spacing.x;
    return block;
}

Layout::Plan Layout::planColumn(const Members& all, Vec2 room) const {
    std::vector<float> widths, heights;
    for (const Widget* member : all) {
        widths.push_back(widthWithin(*member, room.x));
        heights.push_back(member->preferredHeight(widths.back()));
    }
    // Only lettering that hugs its height gives way; other members keep theirs and may overflow.
    squeeze(heights, sum(heights) + gaps(all.size(), spacing.y) - room.y,
            [&](std::size_t i) { return all[i]->hugsHeight && isLettering(*all[i]); });

    // The block spans the whole room, so `beforeChildren` adds no sideways shift and each box is
    // aligned here by its own width.
    Plan block{.extent = {room.x, 0}};
    for (std::size_t i = 0; i < all.size(); ++i) {
        block.boxes.push_back(boxAt((room.x - widths[i]) * align.x, block.extent.y, widths[i], heights[i]));
        block.extent.y += heights[i] + spacing.y;
    }
    block.extent.y -= spacing.y;
    return block;
}

Layout::Plan Layout::planGrid(const Members& all, Vec2 room) const {
    Vec2 cell(cellWidth(all), 0);
    // n cells need only n - 1 gaps, so one gap is added to the room; the extra 1 absorbs rounding.
    // A room of 320 with cells of 100 and gaps of 10 gives 331 / 110, so 3 columns.
    const int fitting = floorToInt((room.x + spacing.x + 1) / std::max(cell.x + spacing.x, 1.f));
    const auto wanted = static_cast<std::size_t>(std::max(columns > 0 ? columns : fitting, 1));
    const std::size_t across = std::min(wanted, all.size());
    const auto share = [&](std::size_t count) { return (room.x - gaps(count, spacing.x)) / static_cast<float>(count); };
    cell.x = std::min(cell.x, share(across));
    // The first member decides for the grid. The share is of the wanted columns, so two cards in a
    // grid of three do not widen to take up the third place.
    if (all.front()->fills) cell.x = std::max(cell.x, share(wanted));

    std::vector<Vec2> sizes;
    for (const Widget* member : all) {
        const float width = widthWithin(*member, cell.x);
        sizes.emplace_back(width, member->preferredHeight(width));
        cell.y = std::max(cell.y, sizes.back().y);
    }

    const Vec2 pitch = cell + spacing;
    // Rounds up: 7 members at 3 across make 3 rows.
    const std::size_t rows = (all.size() + across - 1) / across;
    Plan block{.extent = Vec2(across, rows) * pitch - spacing};
    for (std::size_t i = 0; i < all.size(); ++i) {
        const std::size_t row = i / across;
        // Places left empty in this row. With 7 members at 3 across, the last row misses 2; at
        // align.x 0.5 and a pitch of 110 it is indented by 110, which centres it.
        const std::size_t missing = across - std::min(across, all.size() - row * across);
        // Cards in a grid look best at one height.
        if (all[i]->hugsHeight) sizes[i].y = cell.y;
        // Centres a member smaller than its cell. This needs the final cell height, so sizes are
        // gathered in a loop of their own first.
        const Vec2 corner = Vec2(i % across, row) * pitch + (cell - sizes[i]) / 2.f;
        const float indent = static_cast<float>(missing) * pitch.x * align.x;
        block.boxes.push_back(boxAt(corner.x + indent, corner.y, sizes[i].x, sizes[i].y));
    }
    return block;
}
