#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Clip.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/SoftHole.h"
#include "engine/canvas/Text.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/Shader.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/frame/Program.h"
#include "engine/values/Random.h"
#include "tests/engine/SetField.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

constexpr glm::ivec2 Size{270, 555};

/// A scene with a few of everything that can be drawn, which changes at random.
class Showroom {
public:
    Showroom() {
        GameObject::Create("camera")->AddComponent<Camera>();
        for (int i = 0; i < 4; ++i) {
            AddBall();
            AddWords();
            AddImage();
        }
        canvas->GetGameObject().AddComponent<CanvasGroup>();
    }

    void ChangeSomething() {
        auto& one = *things[static_cast<std::size_t>(random.Range(0, static_cast<int>(things.size())))];
        switch (random.Range(0, 9)) {
            case 0:
                return one.GetTransform().SetLocalPosition(SomePlace(one));
            case 1:
                return one.GetTransform().SetLocalScale(glm::vec3(random.Range(0.5f, 1.5f)));
            case 2:
                return one.GetTransform().SetLocalEulerAngles({0, 0, random.Range(0.0f, 90.0f)});
            case 3:
                return one.SetActive(!one.IsActive());
            case 4:
                return Paint(one);
            case 5:
                return canvas->GetGameObject().GetComponent<CanvasGroup>()->SetAlpha(random.Range(0.0f, 1.0f));
            case 6:
                return Shader::SetGlobal("_Dim", glm::vec4(random.Range(0.5f, 1.0f)));
            case 7:
                return clip->GetRect().SetSizeDelta({random.Range(100.0f, 900.0f), 900});
            default:
                return hole->GetRect().SetAnchoredPosition({random.Range(-300.0f, 300.0f), 0});
        }
    }

private:
    glm::vec3 SomePlace(const GameObject& one) {
        const float reach = one.GetRect() ? 20 : 1;
        return {random.Range(-10.0f, 10.0f) * reach, random.Range(-20.0f, 20.0f) * reach, random.Range(-9.0f, 9.0f)};
    }
    glm::vec4 SomeColor() {
        return {random.Range(0.0f, 1.0f), random.Range(0.0f, 1.0f), 0.5f, random.Range(0.2f, 1.5f)};
    }
    void Paint(GameObject& one) {
        const auto color = glm::min(SomeColor(), 1.0f);
        if (const auto ball = one.GetComponent<MeshRenderer>()) ball->SetColor(color);
        if (const auto words = one.GetComponent<WorldText>()) words->SetColor(color);
        if (const auto image = one.GetComponent<Graphic>()) image->SetColor(color);
    }

    void AddBall() {
        const auto ball = GameObject::Create("ball")->AddComponent<MeshRenderer>();
        ball->SetMesh(mesh);
        SetField(*ball, "globalTint", std::string("_Dim"));
        Put(ball->GetGameObject());
    }
    void AddWords() {
        const auto words = GameObject::Create("words")->AddComponent<WorldText>();
        words->SetText("<size=4>Words</size>");
        Put(words->GetGameObject());
    }
    void AddImage() {
        const auto image = GameObject::Create("image", &clip->GetGameObject())->AddComponent<Image>();
        image->GetRect().SetSizeDelta({200, 300});
        SetField(*image, "showsHoles", true);
        Put(image->GetGameObject());
    }
    void Put(GameObject& one) {
        one.GetTransform().SetLocalPosition(SomePlace(one));
        things.emplace_back(&one);
    }

    Random random{7};
    Own<Mesh> mesh = [] {
        auto made = Make<Mesh>();
        made->parts.push_back({.ball = 3});
        made->Build();
        return made;
    }();
    Ref<Canvas> canvas = Canvas::Create("canvas");
    Ref<Clip> clip = GameObject::Create("clip", &canvas->GetGameObject())->AddComponent<Clip>();
    Ref<SoftHole> hole = GameObject::Create("hole", &canvas->GetGameObject())->AddComponent<SoftHole>();
    std::vector<Ref<GameObject>> things;
};

TEST(FrameTest, PartialRepaintsMatchFullOnes) {
    Program program({.size = Size});
    Showroom showroom;
    for (int frame = 0; frame < 150; ++frame) {
        showroom.ChangeSomething();
        program.Frame(0.02);
        ASSERT_EQ(Drawing::ReadFrame().bytes, Drawing::TakePicture(Size).bytes) << "frame " << frame;
    }
}

TEST(FrameTest, IsShownOnlyWhenSomethingHasChanged) {
    Program program({.size = Size});
    const auto canvas = Canvas::Create("canvas");
    const auto image = canvas->GetGameObject().AddComponent<Image>();
    const auto isNew = [] {
        Drawing::DrawFrame();
        return Drawing::ShowFrame(false);
    };
    EXPECT_TRUE(isNew());
    EXPECT_FALSE(isNew());
    EXPECT_TRUE(Drawing::ShowFrame(true)) << "the window has lost its content";
    image->SetColor({1, 0, 0, 1});
    EXPECT_TRUE(isNew());
    EXPECT_FALSE(isNew());
}

}  // namespace
