#include "engine/drawing/Drawing.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Layout.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/RenderTarget.h"
#include "engine/drawing/RendererFeature.h"
#include "engine/drawing/Shader.h"
#include "engine/drawing/Textures.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/frame/Log.h"
#include "engine/frame/Screen.h"

#include <algorithm>
#include <exception>
#include <memory>
#include <utility>
#include <vector>

#include <epoxy/gl.h>

namespace Engine {
namespace {

struct WorldBatches {
    Batch behind, before;
};
std::unique_ptr<WorldBatches> batches;
std::vector<Ref<RendererFeature>> features;
std::unique_ptr<RenderTarget> frame;
unsigned noCorners = 0;  // the card wants a list of corners even where the shader makes them

constexpr std::uint32_t AllLayers = ~0u;

/// What was destroyed in this frame is not seen any more, though it still exists.
bool IsSeen(const Component* component) { return component && !component->GetGameObject().IsCondemned(); }

void Gather(const Camera& camera, const glm::mat4& toClip) {
    batches->behind.Clear();
    batches->before.Clear();
    const float pixelsOfUnit = Screen::Reference.y * Screen::Scale() / (2 * camera.HalfHeight());
    WorldBatch behind(batches->behind, toClip, pixelsOfUnit), before(batches->before, toClip, pixelsOfUnit);
    for (const auto& graphic : WorldGraphic::All()) {
        if (IsSeen(graphic.Get())) graphic->Draw(graphic->Order() < 0 ? behind : before);
    }
}

void DrawRendererFeatures(RenderPlace place, const RenderPass& pass) {
    std::erase_if(features, [](const auto& feature) { return !feature; });
    for (std::size_t i = 0; i < features.size(); ++i) {  // one may add another
        if (features[i]->Place() != place) continue;
        try {
            features[i]->Draw(pass);
        } catch (const std::exception&) {
            Log::Exception(std::current_exception());
        }
    }
}

void DrawWorld(const RenderPass& pass) {
    const auto toClip = pass.camera->ToClip();
    Gather(*pass.camera, toClip);
    DrawRendererFeatures(RenderPlace::BeforeWorld, pass);
    batches->behind.Draw(glm::mat4(1));
    pass.target.DrawSmoothly(!MeshRenderer::All().empty());
    DrawSolids(*pass.camera, AllLayers);
    DrawRendererFeatures(RenderPlace::AfterSolids, pass);
    pass.target.DrawSmoothly(false);
    batches->before.Draw(glm::mat4(1));
    DrawRendererFeatures(RenderPlace::AfterWorld, pass);
}

void DrawAll(RenderTarget& target) {
    target.Begin();
    glClearColor(0.165f, 0.086f, 0.251f, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const auto& camera : Camera::All()) {
        if (camera) DrawWorld({camera, target});
    }
    DrawCanvases();
    DrawRendererFeatures(RenderPlace::AfterCanvases, {{}, target});
    target.End();
}

}  // namespace

void AddRendererFeature(Ref<RendererFeature> feature) { features.push_back(feature); }

void DrawSolids(const Camera& camera, std::uint32_t layers) {
    struct Solid {
        const MeshRenderer* renderer;
        int order;
        float distance;
    };
    static std::vector<Solid> solids;  // keeps its room from frame to frame
    solids.clear();
    const auto forward = camera.GetTransform().Rotation() * glm::vec3(0, 0, -1);
    for (const auto& renderer : MeshRenderer::All()) {
        if (!IsSeen(renderer.Get()) || !(layers >> renderer->Layer() & 1)) continue;
        solids.push_back({renderer.Get(), renderer->Order(), glm::dot(renderer->GetTransform().Position(), forward)});
    }
    // The nearest first, so that nothing is painted only to be hidden.
    std::ranges::sort(solids, {}, [](const Solid& solid) { return std::pair(solid.order, solid.distance); });

    // Each order has its own share of the depth, nearer than those below it.
    double count = 1, number = 0;
    for (std::size_t i = 1; i < solids.size(); ++i) count += solids[i].order != solids[i - 1].order;
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_CULL_FACE);
    glClear(GL_DEPTH_BUFFER_BIT);
    for (auto first = solids.begin(); first != solids.end();) {
        const auto end = std::find_if(first, solids.end(), [&](const Solid& one) { return one.order != first->order; });
        ++number;
        glDepthRange(1 - number / count, 1 - (number - 1) / count);
        for (auto solid = first; solid != end; ++solid) solid->renderer->DrawFacets(camera);
        glCullFace(GL_FRONT);
        for (auto solid = first; solid != end; ++solid) solid->renderer->DrawInk(camera);
        glCullFace(GL_BACK);
        first = end;
    }
    glDepthRange(0, 1);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
}

void DrawOver(const TextureRegion& picture, Shader& shader) {
    shader.Set("picture", 0);
    shader.Set("uvMin", picture.uvMin);
    shader.Set("uvSize", picture.uvMax - picture.uvMin);
    glBindTexture(GL_TEXTURE_2D, Textures::Handle(picture.texture));
    glBindVertexArray(noCorners);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

void Drawing::Begin() {
    Textures::Begin();
    batches = std::make_unique<WorldBatches>();
    glGenVertexArrays(1, &noCorners);
}

void Drawing::End() {
    features.clear();
    batches.reset();
    frame.reset();
    Shader::ForgetAll();
    Textures::End();
}

void Drawing::DrawFrame() {
    if (!Textures::IsReady()) return;
    const auto size = glm::ivec2(Screen::WindowSize());
    if (!frame || frame->Size() != size) {
        frame.reset();  // first, or there would be room for two
        frame = std::make_unique<RenderTarget>(size);
    }
    DrawAll(*frame);
    frame->ShowInWindow();
}

Picture Drawing::TakePicture(glm::ivec2 size) {
    const auto before = Screen::WindowSize();
    Screen::SetWindowSize(size);
    Canvas::FitToScreen();
    TellChangedRectangles();
    Layout::RebuildMarked();
    RenderTarget target(size);
    DrawAll(target);
    Screen::SetWindowSize(before);
    Canvas::FitToScreen();
    return target.Read();
}

}  // namespace Engine
