#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/drawing/Drawing.h"
#include "engine/frame/Program.h"
#include "engine/scene/Scene.h"
#include "framework/rendering/BloomFeature.h"
#include "tests/engine/TestFrame.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace Orvex::Rendering;

namespace {

constexpr glm::ivec2 Size(108, 222);  // one pixel for every ten canvas units

class BloomTest : public testing::Test {
protected:
    BloomTest() {
        AddBox({-300, 0}, {1, 1, 1, 1});  // white paper
        settings->intensity = 2;
        settings->threshold = 1.1f;
        settings->knee = 0.15f;
        settings->iterations = 3;
        settings->range = 3;
    }
    ~BloomTest() override { Scenes::UnloadAll(); }

    Ref<Image> AddBox(glm::vec2 position, glm::vec4 color) {
        const auto object = GameObject::Create("box", &canvas->GetGameObject());
        object->GetRect()->SetSizeDelta({100, 100});
        object->GetRect()->SetAnchoredPosition(position);
        const auto image = object->AddComponent<Image>();
        image->SetColor(color);
        return image;
    }
    static int RedAt(const Picture& picture, glm::vec2 position) {
        const auto pixel = (glm::vec2(540, 1110) + position * glm::vec2(1, -1)) / 10.0f;
        return picture.At(static_cast<int>(pixel.x), static_cast<int>(pixel.y))[0];
    }

    Program program{{.size = Size}};
    Ref<Canvas> canvas = [] {
        Scenes::Create("Test");
        return Canvas::Create("canvas");
    }();
    Own<BloomSettings> settings = Make<BloomSettings>();
};

TEST_F(BloomTest, OnlyGlowingMaterialsLightTheirSurroundings) {
    const auto glowing = AddBox({300, 0}, {1, 0.5f, 0, 1});
    const auto before = Drawing::TakePicture(Size);
    const auto feature = Make<BloomFeature>(*settings);
    AddRendererFeature(Ref<RendererFeature>(feature));
    EXPECT_EQ(Drawing::TakePicture(Size).bytes, before.bytes) << "nothing glows yet";

    glowing->SetMaterial(Assets::Load<Material>("Materials/Glow"));
    for (const auto type : {BloomType::DirectBlur, BloomType::Accumulate, BloomType::Scatter}) {
        SCOPED_TRACE(static_cast<int>(type));
        settings->bloomType = type;
        const auto lit = Drawing::TakePicture(Size);
        EXPECT_GT(RedAt(lit, {300, 80}), RedAt(before, {300, 80}) + 10);
        EXPECT_EQ(RedAt(lit, {-300, 80}), RedAt(before, {-300, 80})) << "white paper doesn't glow";
        EXPECT_EQ(Drawing::TakePicture(Size).bytes, lit.bytes) << "the light doesn't build up from frame to frame";
    }
}

TEST_F(BloomTest, FramesFollowChangesOfGlowingMaterials) {
    const auto feature = Make<BloomFeature>(*settings);
    AddRendererFeature(Ref<RendererFeature>(feature));
    const auto box = AddBox({300, 0}, {1, 0.5f, 0, 1});
    const auto plain = box->GetMaterial();
    const auto glow = Ref<Material>(Assets::Load<Material>("Materials/Glow"));
    for (const auto& material : {plain, glow, plain}) {
        box->SetMaterial(material);
        for (int frame = 0; frame < 3; ++frame) program.Frame(0.02);
        EXPECT_EQ(Drawing::ReadFrame().bytes, Drawing::TakePicture(Size).bytes);
    }
}

TEST_F(BloomTest, BlurHasAtLeastOneLevelAndNoneWithoutPixels) {
    EXPECT_EQ(BlurPass::CountLevels({540, 960}, 3), 3);
    EXPECT_EQ(BlurPass::CountLevels({540, 960}, 0), 1);
    EXPECT_EQ(BlurPass::CountLevels({540, 960}, 30), 9);
    EXPECT_EQ(BlurPass::CountLevels({1, 1}, 3), 1);
    AddBox({0, 0}, glm::vec4(1))->SetMaterial(Assets::Load<Material>("Materials/Glow"));
    const auto feature = Make<BloomFeature>(*settings);
    AddRendererFeature(Ref<RendererFeature>(feature));
    for (const int iterations : {0, 50}) {
        settings->iterations = iterations;
        const LogCapture log;
        EXPECT_GT(RedAt(Drawing::TakePicture(Size), {0, 0}), 250);
        EXPECT_TRUE(log.entries.empty());
    }
}

}  // namespace
