/*
 * Renders small scenes into pictures and checks single pixels, log messages and conversions
 * between world, screen and canvas. The fixture points the assets at a folder of its own, where
 * tests write sprites, fonts and shaders, broken ones included. Tests that draw a scene write
 * their files first, then create a `Program`, then add a camera and objects, and take a picture.
 * The last tests work on pictures alone and need no program.
 */
#include "engine/assets/Assets.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/RendererFeature.h"
#include "engine/drawing/Shader.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Program.h"
#include "engine/frame/Screen.h"
#include "engine/scene/Scene.h"
#include "tests/engine/SetField.h"
#include "tests/engine/TestFrame.h"
#include "tests/engine/files/TestFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// The slices start with the top and end with the left, so top is 1 and left is 4.
constexpr auto Square = R"(<svg xmlns="http://www.w3.org/2000/svg" data-slices="1 2 3 4" viewBox="0 0 40 20">
    <rect width="40" height="20" fill="#FF0000"/></svg>)";

/// Draws assets from a folder of its own, with the game's shaders and fonts.
class DrawingTest : public testing::Test {
protected:
    DrawingTest() {
        // Read before the content folder is changed below, as it would otherwise name the empty
        // test folder.
        const auto gameFolder = Assets::ContentFolder() / Assets::Root;
        std::filesystem::create_directories(folder.path / Assets::Root);
        for (const auto* name : {"Shaders", "Fonts"}) {
            // Without options this copies the files directly in the folder, but not its
            // subfolders.
            std::filesystem::copy(gameFolder / name, folder.path / Assets::Root / name);
        }
        Assets::SetContentFolder(folder.path);
    }
    // The content folder is shared by the whole process and must not stay on this test's folder.
    // This runs before `folder` is destroyed.
    ~DrawingTest() override { Assets::SetContentFolder({}); }

    void Write(const std::string& path, std::string_view text) { folder.Write("Assets/Bundles/" + path, text); }

    static Ref<GameObject> AddCamera() {
        const auto object = GameObject::Create("camera");
        object->AddComponent<Camera>();
        return object;
    }
    static Ref<SpriteRenderer> AddSprite(const char* sprite, float x, int order = 0) {
        const auto renderer = GameObject::Create(sprite)->AddComponent<SpriteRenderer>();
        // Assets are named without their ending: "red" finds red.svg and "empty" finds empty.png.
        renderer->SetSprite(Assets::Load<Sprite>(sprite));
        renderer->SetOrder(order);
        renderer->GetTransform().SetLocalPosition({x, 0, 0});
        return renderer;
    }
    /// The colour `x` world units to the right of the picture's centre.
    static glm::ivec3 ColorAt(const Picture& picture, float x) {
        // The picture's height shows 50 world units. At 1110 pixels a unit takes 22.2, so x = 5
        // lies about 111 pixels from the centre.
        const float pixelsPerUnit = static_cast<float>(picture.size.y) / 50;
        const auto* bytes = picture.At(picture.size.x / 2 + static_cast<int>(x * pixelsPerUnit), picture.size.y / 2);
        return {bytes[0], bytes[1], bytes[2]};
    }

    const TestFolder folder;
};

constexpr glm::ivec2 Size{540, 1110};
// `Background` is what a pixel shows where nothing is drawn.
constexpr glm::ivec3 Red{255, 0, 0}, Green{0, 255, 0}, Background{42, 22, 64};

TEST_F(DrawingTest, DrawsSpritesInTheirOrder) {
    Write("red.svg", Square);
    Program program;
    AddCamera();
    const auto red = AddSprite("red", 0);
    EXPECT_EQ(red->GetSprite()->Size(), glm::vec2(40, 20));
    EXPECT_EQ(red->GetSprite()->Slices().left, 4);
    EXPECT_EQ(red->GetSprite()->Slices().top, 1);
    // Asking twice must give the same place in the texture; a second drawing would lie elsewhere.
    const auto region = red->GetSprite()->Region(-1);
    EXPECT_EQ(red->GetSprite()->Region(-1).uvMin, region.uvMin) << "drawn only once, even for a negative scale";
    const auto green = AddSprite("red", 0, -1);
    green->SetColor({1, 1, 0, 1});
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), Red);
    // Puts the red sprite behind the other. That one draws the same red picture, and red times a
    // green tint is black.
    red->SetOrder(-2);
    green->SetColor({0, 1, 0, 1});
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), glm::ivec3(0)) << "a tint multiplies";
    green->GetGameObject().SetActive(false);
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), Red);
    Destroy(&red->GetGameObject());
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), Background) << "destroyed sprites aren't drawn";
}

TEST_F(DrawingTest, LogsBrokenFilesOnceAndDrawsAPlaceholder) {
    Write("broken.svg", "<svg");
    Write("empty.png", "");
    Write("flat.svg", R"(<svg width="0" height="9"></svg>)");
    Write("Fonts/broken.ttf", "no font");
    Write("Shaders/ink.glsl", "#vertex\nvoid main() { nonsense }\n#fragment\nvoid main() {}");
    // Declared outside the block so that it also records what the program logs while it shuts
    // down.
    const LogCapture log;
    {
        Program program;
        AddCamera();
        AddSprite("broken", -5);
        AddSprite("empty", 5);
        AddSprite("flat", 9);
        const auto text = GameObject::Create("words")->AddComponent<WorldText>();
        TextStyle style{.size = 1};
        style.font = Assets::Load<Font>("Fonts/broken");
        SetField(*text, "style", style);
        text->SetText("words");
        // "ink" has a file that doesn't compile, "none" has no file at all. Using either must not
        // throw.
        Shader::Find("ink").Use();
        Shader::Find("none").Use();
        // Two frames and a picture draw the same broken assets three times, yet each may be logged
        // once.
        program.Frame(0.02);
        program.Frame(0.02);
        const auto picture = Drawing::TakePicture(Size);
        EXPECT_NE(ColorAt(picture, -5), Background);
        EXPECT_NE(ColorAt(picture, 5), Background);
    }
    EXPECT_THAT(
        log.Texts(), ElementsAre(
                         HasSubstr("broken.svg"), HasSubstr("empty.png"), HasSubstr("flat.svg"),
                         HasSubstr("broken.ttf"), HasSubstr("Shaders/ink.glsl"), HasSubstr("Shaders/none.glsl")));
}

TEST_F(DrawingTest, SolidsAreSortedByDepthWithinAnOrder) {
    Program program;
    AddCamera();
    const auto add = [](glm::vec3 color, float z) {
        auto mesh = Make<Mesh>();
        mesh->parts.push_back({.dark = color, .middle = color, .light = color, .ball = 3});
        mesh->Build();
        for (const auto& corner : mesh->Vertices()) {
            // The ball surrounds the origin, so a corner's position also points outwards and has
            // to agree with its normal.
            EXPECT_GT(glm::dot(corner.normal, corner.position), 0) << "facets face outwards";
        }
        const auto renderer = GameObject::Create("ball")->AddComponent<MeshRenderer>();
        renderer->SetMesh(mesh);
        renderer->GetTransform().SetLocalPosition({0, 0, z});
        // The mesh is returned with its renderer to keep it alive; it would otherwise be destroyed
        // when the lambda ends.
        return std::pair(renderer, std::move(mesh));
    };
    const auto [red, redMesh] = add({1, 0, 0}, 0);
    const auto [green, greenMesh] = add({0, 1, 0}, 10);
    // Green has the larger z and is nearer to the camera. It was also added last, but the order of
    // adding isn't what should decide.
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), Green);
    // The order counts before the depth, so red now covers the nearer ball.
    red->SetOrder(1);
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), Red);
    // A negative scale reverses the winding of the triangles, so culling has to be reversed with
    // it.
    red->GetTransform().SetLocalScale({-1, 1, 1});
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), Red) << "a mirrored mesh still shows its outside";
    red->SetOrder(0);
    green->SetColor({1, 1, 1, 0.5f});
    // Half of red's 255 is 128. Had the half-transparent ball been drawn before the solid one, the
    // background's 42 would give 21.
    EXPECT_NEAR(ColorAt(Drawing::TakePicture(Size), 0).r, 128, 1) << "red shines through, not the ground behind it";
    red->SetColor({1, 1, 1, 0.5f});
    // From back to front: red over the background gives (255 + 42) / 2 = 148.5, and green halves
    // that to about 74.
    EXPECT_NEAR(ColorAt(Drawing::TakePicture(Size), 0).r, 74, 1) << "and the ground through both";
}

TEST_F(DrawingTest, FigurePartsUseTheirBackOrderFromBehind) {
    Program program;
    AddCamera();
    const auto figure = GameObject::Create("figure")->AddComponent<Figure>();
    // Keeps the meshes alive until the pictures are taken.
    std::vector<Own<Mesh>> meshes;
    const auto add = [&](glm::vec3 color, int order, int backOrder) {
        auto& mesh = meshes.emplace_back(Make<Mesh>());
        mesh->parts.push_back({.dark = color, .middle = color, .light = color, .ball = 3});
        mesh->Build();
        const auto part = GameObject::Create("part", Ref(&figure->GetGameObject()))->AddComponent<MeshRenderer>();
        part->SetMesh(mesh);
        part->SetOrder(order);
        // Both parts lie in the same place, so the order alone decides: red leads 1 to 0 from the
        // front, green 1 to 0 from behind.
        SetField(*part, "backOrder", backOrder);
    };
    add({1, 0, 0}, 1, 0);
    add({0, 1, 0}, 0, 1);
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), Red);
    figure->GetTransform().SetLocalEulerAngles({0, 180, 0});
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 0), Green);
}

TEST_F(DrawingTest, AnOutlineDoesNotShowThroughALidSeenNearlyEdgeOn) {
    Program program;
    AddCamera();
    auto mesh = Make<Mesh>();
    const glm::vec3 red(1, 0, 0);
    mesh->parts.push_back(
        {.dark = red, .middle = red, .light = red, .rings = {{6, 0, 0, 0}, {5.8f, 0.3f, 0, 0}}, .sides = 18});
    mesh->Build();
    const auto plate = GameObject::Create("plate")->AddComponent<MeshRenderer>();
    plate->SetMesh(mesh);
    SetField(*plate, "outlineDepth", 0.08f);
    // The tilts pass through 0 in steps of one degree, so the plate is seen from slightly above,
    // slightly below and nearly edge-on.
    for (int tilt = -6; tilt <= 6; ++tilt) {
        plate->GetTransform().SetLocalEulerAngles({tilt, 28, -3});
        const auto picture = Drawing::TakePicture({1080, 2220});
        int edges = 0;
        for (int x = 400; x < 680; ++x) {
            // Counts changes between red and not red down each column around the picture's centre.
            // One unbroken stretch of red has two; a line of outline showing through would add two
            // more.
            for (int y = 1000; y < 1220; ++y) edges += (picture.At(x, y)[0] > 200) != (picture.At(x, y + 1)[0] > 200);
        }
        EXPECT_EQ(edges, 2 * 280) << tilt << " degrees: each column should be red without gaps";
    }
}

class RecordingFeature : public RendererFeature {
public:
    // Keeps a reference to `calls`, so the list must outlive the feature.
    RecordingFeature(RenderStage stage, std::vector<std::string>& calls) : stage(stage), calls(calls) {}

    RenderStage Stage() const override { return stage; }
    void Draw(const RenderPass& pass) override {
        // Writes the stage's number and whether the pass has a camera, such as "0 camera" or "3".
        calls.push_back(std::to_string(static_cast<int>(stage)) + (pass.camera ? " camera" : ""));
        if (stage != RenderStage::AfterCanvases) return;
        auto& shader = Shader::Find("swap");
        const RenderTarget& target = pass.target;
        // A target can't be read while it is being drawn to. The picture so far goes into a copy,
        // and the copy is drawn back, which runs the shader twice.
        RenderTarget copy(target.Size());
        copy.Begin();
        shader.Use();
        DrawFullscreen(target.Region(), shader);
        copy.End();
        shader.Use();
        DrawFullscreen(copy.Region(), shader);
        // Thrown after the drawing is done, so the picture is complete and the test can see that
        // the fault is logged and later pictures still work.
        throw std::runtime_error("A feature's fault");
    }

private:
    RenderStage stage;
    std::vector<std::string>& calls;
};

TEST_F(DrawingTest, FeaturesDrawAtTheirPlacesAndCanReadThePictureSoFar) {
    Write("red.svg", Square);
    // `_Swap` is 0 until the keyword is set, and the picture then passes through unchanged.
    Write("Shaders/swap.glsl", R"(#fragment
        in vec2 vUv;
        uniform sampler2D picture;
        uniform vec4 _Swap;
        out vec4 result;
        void main() { vec4 seen = texture(picture, vUv); result = _Swap.x > 0 ? seen.gbra : seen; })");
    const LogCapture log;
    std::vector<std::string> calls;
    Program program;
    AddCamera();
    AddSprite("red", 5);
    // Created and added in the reverse of their stages, so the recorded order can't come from the
    // order of adding.
    const auto last = Make<RecordingFeature>(RenderStage::AfterCanvases, calls);
    const auto solids = Make<RecordingFeature>(RenderStage::AfterSolids, calls);
    const auto first = Make<RecordingFeature>(RenderStage::BeforeWorld, calls);
    for (const auto& feature : {&last, &solids, &first}) AddRendererFeature(*feature);
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 5), Red);
    Shader::SetKeyword("_Swap", true);
    // One rotation by gbr turns red into blue, the second turns blue into green.
    EXPECT_EQ(ColorAt(Drawing::TakePicture(Size), 5), Green) << "the channels are rotated twice";
    // Three calls for each of the two pictures. The stage after the canvases has no camera.
    EXPECT_THAT(calls, ElementsAre("0 camera", "1 camera", "3", "0 camera", "1 camera", "3"));
    EXPECT_THAT(log.Texts(), ElementsAre(HasSubstr("A feature's fault"), HasSubstr("A feature's fault")));
}

TEST_F(DrawingTest, CameraAndScreenAgreeOnPositionsInEveryWindow) {
    Program program;
    const auto object = AddCamera();
    object->GetTransform().SetLocalPosition({3, 4, 5});
    object->GetTransform().SetLocalEulerAngles({-41, 20, 0});
    const auto camera = Camera::Main();
    // A narrow, a wide and a very tall window, and one without any area, as when it is minimised.
    for (const auto window : {glm::vec2(540, 1110), glm::vec2(1600, 900), glm::vec2(400, 1600), glm::vec2(0, 0)}) {
        Screen::SetWindowSize(window);
        EXPECT_NO_THROW(Drawing::DrawFrame());
        const glm::vec3 point(-2, 1, 7);
        const auto ray = camera->ScreenPointToRay(camera->WorldToScreenPoint(point));
        // With a direction of length 1, the length of this cross product is the point's distance
        // from the ray.
        const auto offset = glm::cross(point - ray.origin, ray.direction);
        EXPECT_LT(glm::length(offset), 0.01f);
        const auto clip = camera->ToClip() * glm::vec4(point, 1);
        // Maps -1 to 1 onto the window's pixels and subtracts the offset, because screen positions
        // count from the visible area and not from the window's corner.
        const auto pixel = (glm::vec2(clip) * 0.5f + 0.5f) * Screen::WindowSize() - Screen::Offset();
        EXPECT_LT(glm::distance(pixel, camera->WorldToScreenPoint(point)), 0.1f);
        // Projecting loses the depth, so it has to be supplied to get the same point back.
        const auto back = camera->ScreenToWorldPoint(camera->WorldToScreenPoint(point), camera->DepthOf(point));
        EXPECT_LT(glm::distance(back, point), 0.01f);
    }
}

TEST_F(DrawingTest, ACameraForCanvasesConvertsTheirPositions) {
    const Program program({.window = false});
    auto camera = Make<Camera>();
    // Set before attaching, so the camera is never counted among those that draw the world.
    SetField(*camera, "forCanvases", true);
    GameObject::Create("interface camera")->AddComponent(std::move(camera));
    AddCamera();
    EXPECT_EQ(Camera::All().size(), 1u) << "a camera for canvases draws nothing";
    // The canvas is centred on the origin, so this is its upper left corner, (0, 1) in the
    // viewport.
    const glm::vec3 corner(-540, 1110, 0);
    for (const auto window : {glm::vec2(540, 1110), glm::vec2(1600, 900)}) {
        Screen::SetWindowSize(window);
        const auto onScreen = Camera::ForCanvases()->WorldToScreenPoint(corner);
        EXPECT_LT(glm::distance(onScreen, Screen::FromCanvas(corner)), 0.01f);
        const auto viewportPoint = Camera::ForCanvases()->WorldToViewportPoint(corner);
        EXPECT_LT(glm::distance(viewportPoint, glm::vec2(0, 1)), 1e-4f);
        // Carries a canvas position into the world: the viewport point links the two cameras, and
        // the result must appear at the same place on the screen.
        const auto inWorld = Camera::Main()->ViewportToWorldPoint(viewportPoint, 15);
        EXPECT_LT(glm::distance(Camera::Main()->WorldToScreenPoint(inWorld), onScreen), 0.01f);
        EXPECT_NEAR(Camera::Main()->DepthOf(inWorld), 15, 0.001f);
    }
}

TEST_F(DrawingTest, PicturesInterpolateColorsBetweenPixels) {
    Picture picture({2, 2});
    // Four pixels, the upper row first. Colours are stored multiplied by alpha, so the last one is
    // full blue at half strength.
    const std::uint8_t bytes[] = {255, 0, 0, 255, 0, 0, 0, 0, 0, 0, 255, 255, 0, 0, 128, 128};
    std::ranges::copy(bytes, picture.bytes.begin());
    EXPECT_EQ(picture.ColorAt({0, 1}), glm::vec4(1, 0, 0, 1)) << "upper left";
    // A position outside is clamped to the lower right pixel, where 128 / 128 gives 1.
    EXPECT_EQ(picture.ColorAt({5, -5}).b, 1) << "the colour doesn't depend on alpha";
    const auto between = picture.ColorAt({0, 0.5f});
    // Halfway between the red pixel above and the blue one below.
    EXPECT_LT(glm::distance(between, glm::vec4(0.5f, 0, 0.5f, 1)), 0.01f);
    EXPECT_EQ(Picture().ColorAt({0, 0}), glm::vec4(0));
}

TEST_F(DrawingTest, LargePicturesHaveNoSeams) {
    // The viewBox doesn't begin at 0 and is drawn at twice its size. The gradient and the slanted
    // edges run across the whole picture, so a part drawn with a wrong offset would show.
    const std::string svg = R"svg(<svg width="600" height="900" viewBox="10 40 300 450">
        <defs><linearGradient id="sky" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="500">
            <stop offset="0" stop-color="#FF0000"/><stop offset="1" stop-color="#0000FF"/>
        </linearGradient></defs>
        <rect width="400" height="600" fill="url(#sky)"/>
        <path d="M20 45L290 50L77 483Z" fill="#00FF00"/></svg>)svg";
    const auto picture = Sprite::FromSvg(svg, false)->Draw();
    const auto whole = Picture::DrawSvg(svg, {600, 900});
    // Allows for rounding where the parts are drawn separately.
    const auto isNear = [](int one, int other) { return std::abs(one - other) <= 2; };
    EXPECT_TRUE(std::ranges::equal(picture.bytes, whole.bytes, isNear));
}

TEST_F(DrawingTest, PicturesSurviveBeingSavedAndRead) {
    Picture picture({3, 2});
    // Fully opaque, so that multiplying by alpha and dividing again can't change a byte.
    std::ranges::fill(picture.bytes, std::uint8_t(255));
    // A single different byte in the last pixel reveals swapped rows or columns.
    picture.At(2, 1)[0] = 10;
    picture.SavePng(folder.path / "picture.png");
    EXPECT_EQ(Picture::ReadPng(ReadWholeFile(folder.path / "picture.png").value()).bytes, picture.bytes);
    // The folder "none" doesn't exist, and a failed save must be reported.
    EXPECT_THROW(picture.SavePng(folder.path / "none" / "picture.png"), std::runtime_error);
}

}  // namespace
