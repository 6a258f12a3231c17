#pragma once

#include "engine/canvas/widget.h"

#include <vector>

/// Places the active children of its widget in a row, a column or a grid. Children that float are left to their
/// anchors, and scales are ignored, so things can pop in without shoving their neighbours.
class Layout : public CanvasPart {
public:
    enum class Flow { Row, Column, Grid };

    Flow flow = Flow::Column;
    Vec2 spacing{0};
    Insets padding;
    /// Where the children gather when there is room to spare.
    Vec2 align = anchor::center;
    /// A grid's columns; 0 for as many as fit.
    int columns = 0;

    float contentWidth() const override;
    float contentHeight(float width) const override;
    void beforeChildren() override;

private:
    /// Boxes count from the top left corner of the block, whose size is `extent`.
    struct Plan {
        std::vector<Box2> boxes;
        Vec2 extent{0};
    };
    using Members = std::vector<Widget*>;

    Members members() const;
    Plan plan(const Members& all, Vec2 room) const;
    Plan planRow(const Members& all, Vec2 room) const;
    Plan planColumn(const Members& all, Vec2 room) const;
    Plan planGrid(const Members& all, Vec2 room) const;
    float cellWidth(const Members& all) const;
};
