#pragma once

#include "engine/canvas/LayoutGroup.h"

namespace Engine {

BOOST_DEFINE_ENUM_CLASS(GridAxis, Horizontal, Vertical)
BOOST_DEFINE_ENUM_CLASS(GridConstraint, Flexible, FixedColumnCount, FixedRowCount)

/// Places children in cells of equal size, line by line.
class GridLayout final : public LayoutGroup {
public:
    using Axis = GridAxis;
    using Constraint = GridConstraint;

    glm::vec2 CellSize() const { return cellSize; }
    void SetCellSize(glm::vec2 size);
    glm::vec2 Spacing() const { return spacing; }
    void SetSpacing(glm::vec2 value);
    Axis StartAxis() const { return startAxis; }
    Constraint GetConstraint() const { return constraint; }
    int ConstraintCount() const { return constraintCount; }
    void SetConstraint(Constraint kind, int count);

    void CalculateLayoutInput(int axis) override;
    void SetLayout(int axis) override;

private:
    struct Cells {
        int columns, rows;
    };
    int CellsThatFit(int axis) const;
    Cells CountCells(int children) const;

    glm::vec2 cellSize{100};
    glm::vec2 spacing{0};
    Axis startAxis = Axis::Horizontal;  // the direction in which a line is filled
    Constraint constraint = Constraint::Flexible;
    int constraintCount = 2;

    BOOST_DESCRIBE_CLASS(GridLayout, (LayoutGroup), (), (), (cellSize, spacing, startAxis, constraint, constraintCount))
};

}  // namespace Engine
