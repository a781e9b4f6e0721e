/*
 * Turns image shapes into meshes and checks the corners' positions and texture coordinates.
 * `Build` starts each mesh empty, and `BoundsOf` reduces it to the area it covers on the canvas
 * and in the picture, for tests where the division into quads doesn't matter.
 */
#include "engine/canvas/ImageShape.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

struct Bounds {
    Rect area, uvArea;
};

Bounds BoundsOf(const GraphicMesh& mesh) {
    // The limits start inverted, so a mesh without vertices would give a size of -2e9. Tests for
    // empty meshes look at the vertices instead.
    glm::vec2 low(1e9f), high(-1e9f), uvLow(1e9f), uvHigh(-1e9f);
    for (const auto& vertex : mesh.vertices) {
        low = glm::min(low, glm::vec2(vertex.position));
        high = glm::max(high, glm::vec2(vertex.position));
        uvLow = glm::min(uvLow, vertex.uv0);
        uvHigh = glm::max(uvHigh, vertex.uv0);
    }
    return {{low, high - low}, {uvLow, uvHigh - uvLow}};
}

GraphicMesh Build(const ImageShape& shape) {
    GraphicMesh mesh;
    shape.AddTo(mesh);
    return mesh;
}

TEST(ImageShape, SlicesKeepTheirSizeAndShrinkTogether) {
    ImageShape shape{
        .rectangle = {{0, 0}, {300, 100}},
        .kind = ImageKind::Sliced,
        .pictureSize = {100, 80},
        .slices = {20, 10, 30, 40}};
    auto mesh = Build(shape);
    // Nine quads of four corners. The fifth, from index 16, is the middle: it begins at (20, 10),
    // or (20 / 100, 10 / 80) in the picture, and ends at (300 - 30, 100 - 40).
    ASSERT_EQ(mesh.vertices.size(), 36u);
    const auto& middle = mesh.vertices[4 * 4];
    EXPECT_EQ(middle.position, glm::vec3(20, 10, 0));
    EXPECT_EQ(middle.uv0, glm::vec2(0.2f, 0.125f));
    EXPECT_EQ(mesh.vertices[4 * 4 + 2].position, glm::vec3(270, 60, 0));

    // The left and right slices need 50 but have 25, so all slices are halved, even upwards where
    // there is room: the corner of 20 × 10 becomes 10 × 5.
    shape.rectangle.size = {25, 100};
    mesh = Build(shape);
    EXPECT_EQ(mesh.vertices[2].position, glm::vec3(10, 5, 0)) << "the lower left corner keeps its shape";
    shape.fillCenter = false;
    shape.rectangle.size = {300, 100};
    EXPECT_EQ(Build(shape).vertices.size(), 32u);
}

TEST(ImageShape, FillsFromAnySide) {
    ImageShape shape{.rectangle = {{-100, -50}, {200, 100}}, .fillAmount = 0.25f};
    const auto filled = [&](FillFrom from) {
        shape.fillFrom = from;
        return BoundsOf(Build(shape));
    };
    EXPECT_EQ(filled(FillFrom::Left).area, (Rect{{-100, -50}, {50, 100}}));
    EXPECT_EQ(filled(FillFrom::Left).uvArea, (Rect{{0, 0}, {0.25f, 1}}));
    // Filling cuts the picture rather than squeezing it, so from the right its last quarter
    // remains.
    EXPECT_EQ(filled(FillFrom::Right).uvArea, (Rect{{0.75f, 0}, {0.25f, 1}}));
    EXPECT_EQ(filled(FillFrom::Bottom).area, (Rect{{-100, -50}, {200, 25}}));
    EXPECT_EQ(filled(FillFrom::Top).area, (Rect{{-100, 25}, {200, 25}}));
    shape.fillAmount = 0;
    EXPECT_TRUE(Build(shape).vertices.empty());
}

TEST(ImageShape, ABarKeepsItsRoundEndUntilThereIsNoRoomForIt) {
    ImageShape shape{
        .rectangle = {{0, 0}, {400, 50}},
        .kind = ImageKind::Sliced,
        .pictureSize = {100, 50},
        .slices = {25, 0, 25, 0},
        .fillFrom = FillFrom::Left,
        .fillAmount = 0.5f};
    EXPECT_EQ(BoundsOf(Build(shape)).area.size.x, 200);
    // The 200 units hold both ends of 25, and the middle gives way.
    EXPECT_EQ(BoundsOf(Build(shape)).uvArea.size.x, 1) << "the right end is still drawn";
    shape.fillAmount = 0.05f;
    // 0.05 × 400 = 20 is less than the left end's 25, so the picture is cut after 20 of its 100
    // units.
    EXPECT_EQ(BoundsOf(Build(shape)).area.size.x, 20);
    EXPECT_FLOAT_EQ(BoundsOf(Build(shape)).uvArea.size.x, 0.2f) << "only part of the left end fits";
}

TEST(ImageShape, TilesAreCutAtTheEdge) {
    const auto mesh = Build({.rectangle = {{0, 0}, {250, 100}}, .kind = ImageKind::Tiled, .pictureSize = {100, 100}});
    // Two whole tiles and one of half the width, four corners each. Corner 10 is the upper right
    // one of the cut tile.
    ASSERT_EQ(mesh.vertices.size(), 12u);
    EXPECT_EQ(mesh.vertices[10].uv0, glm::vec2(0.5f, 1));
}

}  // namespace
