/*
 * Two tests check how frames are drawn and shown. The first lets a Program run over a scene that
 * takes one random change per frame, and compares the bytes of the frame read back with those of a
 * picture taken of the same scene. The second asks ShowFrame whether there is anything new to show
 * after a DrawFrame. Both construct their Program before the first object.
 */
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
class RandomScene {
public:
    // The fields below are initialised before this body runs, so the Add methods find the mesh and
    // the clip. Four rounds give 12 objects.
    RandomScene() {
        GameObject::Create("camera")->AddComponent<Camera>();
        for (int i = 0; i < 4; ++i) {
            AddBall();
            AddText();
            AddImage();
        }
        canvas->GetGameObject().AddComponent<CanvasGroup>();
    }

    void ChangeSomething() {
        // An object is picked even for the cases that ignore it. The index relies on an upper
        // bound that is excluded: with 12 objects it must stay within 0 to 11.
        auto& object = *objects[static_cast<std::size_t>(random.Range(0, static_cast<int>(objects.size())))];
        switch (random.Range(0, 9)) {
            case 0:
                return object.GetTransform().SetLocalPosition(RandomPosition(object));
            case 1:
                return object.GetTransform().SetLocalScale(glm::vec3(random.Range(0.5f, 1.5f)));
            case 2:
                return object.GetTransform().SetLocalEulerAngles({0, 0, random.Range(0.0f, 90.0f)});
            case 3:
                return object.SetActive(!object.IsActive());
            case 4:
                return SetRandomColor(object);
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
    glm::vec3 RandomPosition(const GameObject& object) {
        // Objects with a rect are spread 20 times wider, up to 200 by 400 units from the origin
        // against 10 by 20 for the others; depth is not scaled.
        const float unit = object.GetRect() ? 20 : 1;
        return {random.Range(-10.0f, 10.0f) * unit, random.Range(-20.0f, 20.0f) * unit, random.Range(-9.0f, 9.0f)};
    }
    glm::vec4 RandomColor() {
        return {random.Range(0.0f, 1.0f), random.Range(0.0f, 1.0f), 0.5f, random.Range(0.2f, 1.5f)};
    }
    void SetRandomColor(GameObject& object) {
        // Alpha is picked from 0.2 to 1.5 and cut to 1, so a good share of the colours are fully
        // opaque: 1.3 becomes 1, 0.6 stays.
        const auto color = glm::min(RandomColor(), 1.0f);
        if (const auto renderer = object.GetComponent<MeshRenderer>()) renderer->SetColor(color);
        if (const auto text = object.GetComponent<WorldText>()) text->SetColor(color);
        if (const auto graphic = object.GetComponent<Graphic>()) graphic->SetColor(color);
    }

    void AddBall() {
        const auto ball = GameObject::Create("ball")->AddComponent<MeshRenderer>();
        ball->SetMesh(mesh);
        // Ties the ball to the global value that case 6 of ChangeSomething sets.
        SetField(*ball, "globalTint", std::string("_Dim"));
        AddObject(ball->GetGameObject());
    }
    void AddText() {
        const auto text = GameObject::Create("words")->AddComponent<WorldText>();
        text->SetText("<size=4>Words</size>");
        AddObject(text->GetGameObject());
    }
    void AddImage() {
        const auto image = GameObject::Create("image", &clip->GetGameObject())->AddComponent<Image>();
        image->GetRect().SetSizeDelta({200, 300});
        // With this and the clip as parent, an image can change without being picked itself, when
        // the clip is resized or the hole moves.
        SetField(*image, "showsHoles", true);
        AddObject(image->GetGameObject());
    }
    void AddObject(GameObject& object) {
        object.GetTransform().SetLocalPosition(RandomPosition(object));
        objects.emplace_back(&object);
    }

    // A fixed seed repeats the same changes in each run, so a failing frame number can be
    // reproduced.
    Random random{7};
    Own<Mesh> mesh = [] {
        auto result = Make<Mesh>();
        result->parts.push_back({.ball = 3});
        result->Build();
        return result;
    }();
    Ref<Canvas> canvas = Canvas::Create("canvas");
    Ref<Clip> clip = GameObject::Create("clip", &canvas->GetGameObject())->AddComponent<Clip>();
    Ref<SoftHole> hole = GameObject::Create("hole", &canvas->GetGameObject())->AddComponent<SoftHole>();
    std::vector<Ref<GameObject>> objects;
};

TEST(FrameTest, PartialRepaintsMatchFullOnes) {
    Program program({.size = Size});
    RandomScene scene;
    for (int frame = 0; frame < 150; ++frame) {
        scene.ChangeSomething();
        program.Frame(0.02);
        // An ASSERT, so the frame number printed is that of the first mismatch, not of later ones
        // that may follow from it.
        ASSERT_EQ(Drawing::ReadFrame().bytes, Drawing::TakePicture(Size).bytes) << "frame " << frame;
    }
}

TEST(FrameTest, IsShownOnlyWhenSomethingHasChanged) {
    Program program({.size = Size});
    const auto canvas = Canvas::Create("canvas");
    const auto image = canvas->GetGameObject().AddComponent<Image>();
    // Draws first, then asks; false means that the window still has its content.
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
