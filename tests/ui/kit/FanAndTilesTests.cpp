/*
 * Checks the positions that two layouts give to their items, without templates or the game.
 * Arrange builds a parent with items of the given sizes, applies the settings, rebuilds the layout
 * at once and returns the centres in the order of the children; Fan wraps it for the overlapping
 * grid.
 */
#include "engine/canvas/Layout.h"
#include "tests/engine/CanvasTest.h"
#include "tests/engine/SetField.h"
#include "ui/kit/StackedGridLayout.h"
#include "ui/kit/TiledLayout.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace UI {
namespace {

using Engine::GameObject;

class FanAndTilesTest : public Engine::CanvasTest {
protected:
    /// Returns the centres of the items, relative to their parent's pivot.
    template <class Layout>
    std::vector<glm::vec2> Arrange(glm::vec2 size, const std::vector<glm::vec2>& items, auto settings) {
        const auto parent = GameObject::Create("layout", root);
        parent->GetRect()->SetSizeDelta(size);
        for (const auto& item : items) {
            GameObject::Create("item", parent)->GetRect()->SetSizeDelta(item);
        }
        settings(*parent->AddComponent<Layout>());
        Engine::Layout::RebuildNow(*parent->GetRect());
        // Read after the rebuild, because the tiled layout sets its own width.
        arrangedSize = parent->GetRect()->Size();
        std::vector<glm::vec2> positions;
        for (const auto& child : parent->Children()) positions.emplace_back(child->GetTransform().LocalPosition());
        return positions;
    }
    // Items are squares of 100 in a parent 200 high, so two rows fill it exactly and lie at 50 and
    // -50.
    std::vector<glm::vec2> Fan(float width, int count, int maxRows, Engine::Alignment alignment) {
        return Arrange<StackedGridLayout>(
            {width, 200}, std::vector<glm::vec2>(static_cast<std::size_t>(count), glm::vec2(100)), [&](auto& layout) {
                Engine::SetField(layout, "maxRows", maxRows);
                layout.SetChildAlignment(alignment);
            });
    }

    glm::vec2 arrangedSize{0};
};

using Positions = std::vector<glm::vec2>;

TEST_F(FanAndTilesTest, AFanOverlapsOnlyAsMuchAsNecessary) {
    using enum Engine::Alignment;
    EXPECT_EQ(Fan(500, 3, 2, MiddleCenter), (Positions{{-100, 0}, {0, 0}, {100, 0}}));
    // Aligned to the left, the first item touches the edge: -250 + 50 = -200.
    EXPECT_EQ(Fan(500, 3, 2, MiddleLeft), (Positions{{-200, 0}, {-100, 0}, {0, 0}}));
    // Six items a row need 600 but have 500. Their centres span -200 to 200, so the step is 400 /
    // 5 = 80 and neighbours overlap by 20.
    const auto twelve = Fan(500, 12, 2, MiddleCenter);
    EXPECT_EQ(twelve[0], glm::vec2(-200, 50));
    EXPECT_EQ(twelve[1], glm::vec2(-120, 50));
    EXPECT_EQ(twelve[11], glm::vec2(200, -50));
    // Three items fit into 300 without overlapping, so two of the four allowed rows are enough.
    // The shorter second row is centred on its own, at -50 and 50.
    const auto five = Fan(300, 5, 4, MiddleCenter);  // three above two
    EXPECT_EQ(five[2], glm::vec2(100, 50));
    EXPECT_EQ(five[4], glm::vec2(50, -50));
    // A single row, or items wider than their row, must not divide by zero.
    for (const auto& position : Fan(50, 2, 2, MiddleCenter)) EXPECT_TRUE(std::isfinite(position.x + position.y));
    for (const auto& position : Fan(50, 2, 1, MiddleCenter)) EXPECT_TRUE(std::isfinite(position.x + position.y));
}

TEST_F(FanAndTilesTest, TilesFillLineByLine) {
    // Spacing separates the lines, which run downwards, but not the tiles within a line: the last
    // tile below lies at x = 80 + 10 + 40 and y = -(100 + 50). The width of 110 shows that it
    // follows the last line too.
    const auto plain = [](auto& layout) { Engine::SetField(layout, "spacing", 10.0f); };
    EXPECT_EQ(Arrange<TiledLayout>({0, 300}, {{100, 100}}, plain), (Positions{{50, -50}}));
    EXPECT_EQ(arrangedSize.x, 110);
    // The second tile fills a line of its own; later ones stay behind it.
    EXPECT_EQ(
        Arrange<TiledLayout>({0, 300}, {{100, 100}, {100, 300}, {100, 100}}, plain),
        (Positions{{50, -50}, {160, -150}, {270, -50}}));
    // A long tile takes two lines, and leaves room beside it.
    EXPECT_EQ(
        Arrange<TiledLayout>({0, 300}, {{160, 100}, {80, 100}, {80, 100}, {80, 100}}, plain)[3], glm::vec2(130, -150));
}

}  // namespace
}  // namespace UI
