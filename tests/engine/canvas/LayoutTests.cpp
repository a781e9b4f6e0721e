/*
 * Lays out children in rows, columns and grids and compares where they end up, measured from the
 * parent's upper left corner. A table covers the placement rules: each case adds its children,
 * then the layout, and runs one frame. The tests after it cover sharing room by element sizes,
 * reacting to changes, and nested fitting. Layouts take effect when a frame runs or when
 * `Layout::RebuildNow` is called, so positions are read after one of these.
 */
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearLayout.h"
#include "engine/scene/Scene.h"
#include "tests/engine/CanvasTest.h"
#include "tests/engine/SetField.h"
#include "tests/engine/TestFrame.h"

#include <functional>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

/// A child's offset from its parent's upper left corner, and its size.
struct Box {
    float left, top, width, height;
    // Compares exactly, so expected values must be ones that the layout's float arithmetic reaches
    // without rounding.
    bool operator==(const Box&) const = default;
    // Lets a failed comparison print readable numbers.
    friend std::ostream& operator<<(std::ostream& out, const Box& box) {
        return out << "(" << box.left << ", " << box.top << ", " << box.width << ", " << box.height << ")";
    }
};

Box BoxOf(const GameObject& object) {
    const auto& rectangle = *object.GetRect();
    const auto area = rectangle.LocalRect();
    const auto parentArea = object.Parent()->GetRect()->LocalRect();
    const auto scale = glm::vec2(rectangle.LocalScale());
    // The scale counts for the place of the corner, but the returned width and height are
    // unscaled. A child of width 50 at scale 2 is still reported as 50 wide.
    const auto min = glm::vec2(rectangle.LocalPosition()) + area.min * scale;
    const auto size = area.size * scale;
    // y points upwards while `top` counts downwards: with the parent's upper edge at 100 and the
    // child's at 95, `top` is 5.
    return {min.x - parentArea.min.x, parentArea.Max().y - (min.y + size.y), area.size.x, area.size.y};
}

std::vector<Box> BoxesIn(const GameObject& parent) {
    std::vector<Box> boxes;
    for (const auto& child : parent.Children()) boxes.push_back(BoxOf(*child));
    return boxes;
}

class LayoutTest : public CanvasTest {
protected:
    // The elements share one name, so tests keep the references instead of looking them up.
    static Ref<GameObject> Add(Ref<GameObject> parent, glm::vec2 size) {
        auto object = GameObject::Create("element", parent);
        object->GetRect()->SetSizeDelta(size);
        return object;
    }
};

struct Case {
    std::string name;
    std::function<void(GameObject&)> arrange;
    std::vector<glm::vec2> children;
    std::vector<Box> expected;
};

template <class Group>
std::function<void(GameObject&)> Arrange(std::function<void(Group&)> settings) {
    // Hides the layout's type, so that one table can hold rows, columns and grids. The settings
    // are copied into the function because it is called long after the table is built.
    return [=](GameObject& object) { settings(*object.AddComponent<Group>()); };
}

class LayoutTable : public LayoutTest, public testing::WithParamInterface<Case> {};

// The parent is 400 × 200 in every case.
const std::vector<Case> Cases{
    {"RowKeepsSizes",
     Arrange<HorizontalLayout>([](auto& row) {
         // Left comes first and top third. The second child begins at 10 + 100 + 8 = 118.
         row.SetPadding({10, 20, 5, 15});
         row.SetSpacing(8);
     }),
     {{100, 50}, {60, 80}},
     {{10, 5, 100, 50}, {118, 5, 60, 80}}},
    {"RowInTheMiddle",
     Arrange<HorizontalLayout>([](auto& row) {
         // The row takes 100 + 10 + 90 = 200 of 400, so it begins at 100. Each child is centred in
         // height by itself: (200 - 50) / 2 = 75 and (200 - 100) / 2 = 50.
         row.SetSpacing(10);
         row.SetChildAlignment(Alignment::MiddleCenter);
     }),
     {{100, 50}, {90, 100}},
     {{100, 75, 100, 50}, {210, 50, 90, 100}}},
    {"RowExpandsAndControls",
     Arrange<HorizontalLayout>([](auto& row) {
         // Control lets the row resize its children: each gets half the width, and the height less
         // the padding, 200 - 20 = 180.
         for (const auto* field : {"controlWidth", "controlHeight", "expandWidth", "expandHeight"}) {
             SetField(row, field, true);
         }
         row.SetPadding({0, 0, 10, 10});
     }),
     {{1, 1}, {1, 1}},
     {{0, 10, 200, 180}, {200, 10, 200, 180}}},
    {"RowExpandsAroundFixedSizes",
     Arrange<HorizontalLayout>([](auto& row) {
         // Without control the children keep their 100 and are centred in shares of 200, at 50 and
         // at 200 + 50 = 250.
         SetField(row, "expandWidth", true);
         row.SetChildAlignment(Alignment::LowerCenter);
     }),
     {{100, 50}, {100, 50}},
     {{50, 150, 100, 50}, {250, 150, 100, 50}}},
    {"RowReversed",
     Arrange<HorizontalLayout>([](auto& row) { SetField(row, "reverse", true); }),
     {{100, 50}, {60, 50}},
     {{60, 0, 100, 50}, {0, 0, 60, 50}}},
    {"ColumnToTheRight",
     Arrange<VerticalLayout>([](auto& column) {
         // Negative spacing overlaps the children. The column is 50 + 80 - 10 = 120 high and
         // begins at 200 - 120 = 80; the second child follows at 80 + 50 - 10 = 120.
         column.SetSpacing(-10);
         column.SetChildAlignment(Alignment::LowerRight);
     }),
     {{100, 50}, {60, 80}},
     {{300, 80, 100, 50}, {340, 120, 60, 80}}},
    {"GridFillsRows",
     Arrange<GridLayout>([](auto& grid) {
         // Three cells and two gaps fill the width exactly, 3 × 120 + 2 × 20 = 400, and must still
         // fit. The fourth starts a row at 40 + 10 = 50.
         grid.SetCellSize({120, 40});
         grid.SetSpacing({20, 10});
     }),
     {{1, 1}, {1, 1}, {1, 1}, {1, 1}},
     {{0, 0, 120, 40}, {140, 0, 120, 40}, {280, 0, 120, 40}, {0, 50, 120, 40}}},
    {"GridOfTwoColumnsInTheMiddle",
     Arrange<GridLayout>([](auto& grid) {
         // The incomplete last row is centred by itself, at (400 - 100) / 2 = 150 and not at 100
         // like the row above.
         grid.SetCellSize({100, 50});
         grid.SetConstraint(GridConstraint::FixedColumnCount, 2);
         grid.SetChildAlignment(Alignment::MiddleCenter);
     }),
     {{1, 1}, {1, 1}, {1, 1}},
     {{100, 50, 100, 50}, {200, 50, 100, 50}, {150, 100, 100, 50}}},
    {"GridFillsColumns",
     Arrange<GridLayout>([](auto& grid) {
         // Two cells of 90 fit into the height of 200, so the third starts a new column.
         grid.SetCellSize({50, 90});
         SetField(grid, "startAxis", GridAxis::Vertical);
     }),
     {{1, 1}, {1, 1}, {1, 1}},
     {{0, 0, 50, 90}, {0, 90, 50, 90}, {50, 0, 50, 90}}},
};

TEST_P(LayoutTable, PlacesChildren) {
    const auto& [name, arrange, children, expected] = GetParam();
    const auto parent = Add(root, {400, 200});
    for (const auto size : children) Add(parent, size);
    arrange(*parent);
    RunFrame();
    EXPECT_EQ(BoxesIn(*parent), expected);
}

// GoogleTest accepts only letters, digits and underscores in these names, so case names can't
// contain spaces.
INSTANTIATE_TEST_SUITE_P(All, LayoutTable, testing::ValuesIn(Cases), [](const auto& info) { return info.param.name; });

TEST_F(LayoutTest, SharesRoomByMinimumPreferredAndFlexibleSizes) {
    const auto parent = Add(root, {400, 100});
    const auto row = parent->AddComponent<HorizontalLayout>();
    SetField(*row, "controlWidth", true);
    // The sizes are minimum, preferred and flexible, here for the width (axis 0). Heights aren't
    // controlled and stay at 50.
    const auto addElement = [&](LayoutSizes sizes) {
        Add(parent, {1, 50})->AddComponent<LayoutElement>()->SetSizes(0, sizes);
    };
    addElement({50, 100, 0});
    addElement({0, 100, 1});
    addElement({0, 0, 3});
    RunFrame();
    // The preferred widths take 200, and the other 200 are shared 0 : 1 : 3, which adds 0, 50 and
    // 150.
    EXPECT_EQ(BoxesIn(*parent), (std::vector<Box>{{0, 0, 100, 50}, {100, 0, 150, 50}, {250, 0, 150, 50}}));

    // Too narrow for the preferred sizes: all children shrink towards their minimum by the same share.
    parent->GetRect()->SetSizeDelta({125, 100});
    RunFrame();
    // The minimums need 50 and the preferred widths 200, so the share is (125 - 50) / (200 - 50) =
    // 0.5. The first gets 50 + 25, the second 50, and the third has nothing to shrink.
    EXPECT_EQ(BoxesIn(*parent), (std::vector<Box>{{0, 0, 75, 50}, {75, 0, 50, 50}, {125, 0, 0, 50}}));
}

TEST_F(LayoutTest, UpdatesWhenChildrenChange) {
    const auto parent = Add(root, {400, 200});
    const auto row = parent->AddComponent<HorizontalLayout>();
    SetField(*row, "countScale", true);
    const auto first = Add(parent, {100, 50}), second = Add(parent, {60, 50}), third = Add(parent, {30, 50});
    // Runs a frame first, so each check sees the change made just before it.
    const auto lefts = [&] {
        RunFrame();
        return std::vector{BoxOf(*first).left, BoxOf(*second).left, BoxOf(*third).left};
    };
    EXPECT_EQ(lefts(), (std::vector<float>{0, 100, 160}));
    first->GetRect()->SetSizeDelta({50, 50});
    EXPECT_EQ(lefts(), (std::vector<float>{0, 50, 110}));
    // With `countScale` the width counts as 50 × 2 = 100.
    first->GetRect()->SetLocalScale(2);
    EXPECT_EQ(lefts(), (std::vector<float>{0, 100, 160}));
    second->SetActive(false);
    EXPECT_EQ(lefts()[2], 100);
    third->SetSiblingIndex(0);
    EXPECT_EQ(lefts()[0], 30);
    third->AddComponent<LayoutElement>()->SetIgnoreLayout(true);
    EXPECT_EQ(lefts()[0], 0);
    Destroy(first);
    second->SetActive(true);
    // `lefts` can't be used any more, as it reads the destroyed `first`. Nothing lies before
    // `second` now, because `third` is ignored.
    RunFrame();
    EXPECT_EQ(BoxOf(*second).left, 0);
}

// Inner sizes reach the outermost rectangle within one frame.
TEST_F(LayoutTest, FitsNestedContent) {
    const auto window = Add(root, {1, 1});
    window->AddComponent<VerticalLayout>()->SetPadding({10, 10, 10, 10});
    window->AddComponent<SizeFitter>()->SetFits(Fit::Preferred, Fit::Preferred);
    const auto row = Add(window, {1, 1});
    row->AddComponent<HorizontalLayout>()->SetSpacing(5);
    row->AddComponent<SizeFitter>()->SetFits(Fit::Preferred, Fit::Preferred);
    Add(row, {100, 40});
    Add(row, {50, 60});
    RunFrame();
    // 100 + 5 + 50 wide and as high as the higher child. The window adds 10 on each side, so it
    // depends on the row being measured first.
    EXPECT_EQ(row->GetRect()->Size(), glm::vec2(155, 60));
    EXPECT_EQ(window->GetRect()->Size(), glm::vec2(175, 80));
    EXPECT_EQ(BoxOf(*row), (Box{10, 10, 155, 60}));

    Add(row, {45, 10});
    Layout::RebuildNow(*row->GetRect());
    // 155 + 5 + 45.
    EXPECT_EQ(row->GetRect()->Size().x, 205) << "RebuildNow doesn't wait for the frame";
}

}  // namespace
