#include "tests/engine/CanvasTest.h"
#include "tests/engine/SetField.h"
#include "tests/engine/files/TestFolder.h"
#include "ui/kit/MeshEffects.h"

#include <functional>
#include <string>
#include <vector>

#include <gmock/gmock.h>

using namespace Engine;
using namespace Orvex::Visuals::UI;

namespace {

constexpr glm::vec2 None{0}, One{1};

struct Corner {
    glm::vec2 position, uv0, uv1;
    glm::vec4 color{1};
};

/// Applies effects to a graphic of 200 by 100 units, and compares two opposite corners.
class MeshEffectsTest : public CanvasTest {
protected:
    template <class Effect>
    std::vector<Corner> Apply(const std::function<void(Effect&)>& set = {}) {
        const auto object = Add("graphic", root, {{0, 0}, {200, 100}});
        const auto effect = object->AddComponent<Effect>();
        if (set) set(*effect);
        GraphicMesh mesh;
        mesh.AddQuad({-100, -50}, {100, 50}, glm::vec4(1), {0, 0}, {1, 1});
        effect->ModifyMesh(mesh);
        std::vector<Corner> corners;
        for (const auto i : {0u, 2u}) {
            const auto& vertex = mesh.vertices[i];
            corners.push_back({vertex.position, vertex.uv0, vertex.uv1, vertex.color});
        }
        return corners;
    }
};

void Expect(const std::vector<Corner>& corners, const std::vector<Corner>& expected) {
    for (std::size_t i = 0; i < 2; ++i) {
        SCOPED_TRACE(i);
        EXPECT_EQ(corners[i].position, expected[i].position);
        EXPECT_EQ(corners[i].uv0, expected[i].uv0);
        EXPECT_EQ(corners[i].uv1, expected[i].uv1);
    }
}

TEST_F(MeshEffectsTest, RewriteTheCornersOfAGraphic) {
    Expect(Apply<UIImageLocalUV1>(), {{{-100, -50}, None, None}, {{100, 50}, One, One}});
    Expect(
        Apply<UIGraphicSkew>([](auto& effect) { SetField(effect, "amountHorizontal", 1.0f); }),
        {{{-105, -50}, None, None}, {{105, 50}, One, None}});
    Expect(
        Apply<UIGraphicTaper>([](auto& effect) { SetField(effect, "amountHorizontal", 1.0f); }),
        {{{-95, -50}, None, None}, {{105, 50}, One, None}});
    Expect(
        Apply<UIGraphicUVOffset>([](auto& effect) {
            SetField(effect, "offsetUV1", true);
            effect.SetTextureScale({2, 3});
            effect.SetTextureOffset({0.5f, 0});
            effect.SetTextureOffset1({0, 1});
        }),
        {{{-100, -50}, {0.5f, 0}, {0, 1}}, {{100, 50}, {2.5f, 3}, {1, 2}}});
}

TEST_F(MeshEffectsTest, ColourCornersFromAPicture) {
    const TestFolder folder;
    folder.Write("halves.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="20" height="20">
        <rect width="10" height="20" fill="#FFF"/><rect x="10" width="10" height="20" fill="#000"/></svg>)");
    const auto picture = Sprite::ReadFile(folder.path / "halves.svg", "halves").As<Sprite>();
    const auto paint = [&](ColorOverlayFromTexture& effect) { effect.SetColorTexture(picture); };
    const auto local = Apply<ColorOverlayFromTexture>(paint);
    EXPECT_EQ(local[0].color, glm::vec4(1));
    EXPECT_EQ(local[1].color, glm::vec4(0, 0, 0, 1));
    // With the picture over the whole canvas, both corners lie near its middle, where white meets black.
    const auto canvas = Apply<ColorOverlayFromTexture>([&](ColorOverlayFromTexture& effect) {
        paint(effect);
        SetField(effect, "texturePaintType", ColorOverlayFromTexture::TexturePaintType::Canvas);
        effect.SetTextureOffset({0.3f, 0});
    });
    EXPECT_EQ(canvas[0].color, glm::vec4(0, 0, 0, 1));
}

}  // namespace
