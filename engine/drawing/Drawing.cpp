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

#include <exception>
#include <memory>
#include <vector>

#include <epoxy/gl.h>

namespace Engine {
namespace {

struct WorldBatches {
    Batch behind, before;
};
std::unique_ptr<WorldBatches> batches;
std::vector<Ref<RendererFeature>> features;

void Gather(const Camera& camera, const glm::mat4& toClip) {
    batches->behind.Clear();
    batches->before.Clear();
    const float pixelsOfUnit = Screen::Reference.y * Screen::Scale() / (2 * camera.HalfHeight());
    WorldBatch behind(batches->behind, toClip, pixelsOfUnit), before(batches->before, toClip, pixelsOfUnit);
    for (const auto& graphic : WorldGraphic::All()) {
        if (graphic) graphic->Draw(graphic->Order() < 0 ? behind : before);
    }
}

void DrawSolids(const glm::mat4& toClip) {
    glEnable(GL_DEPTH_TEST);
    glDepthMask(GL_TRUE);
    glEnable(GL_CULL_FACE);
    for (const auto& renderer : MeshRenderer::All()) {
        if (renderer) renderer->DrawFacets(toClip);
    }
    glCullFace(GL_FRONT);
    for (const auto& renderer : MeshRenderer::All()) {
        if (renderer) renderer->DrawInk(toClip);
    }
    glCullFace(GL_BACK);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
}

void DrawWorld(const Ref<Camera>& camera) {
    const auto toClip = camera->ToClip();
    Gather(*camera, toClip);
    DrawRendererFeatures(RenderPlace::BeforeWorld, camera);
    batches->behind.Draw(glm::mat4(1));
    glClear(GL_DEPTH_BUFFER_BIT);
    DrawSolids(toClip);
    DrawRendererFeatures(RenderPlace::AfterSolids, camera);
    batches->before.Draw(glm::mat4(1));
    DrawRendererFeatures(RenderPlace::AfterWorld, camera);
}

void DrawAll() {
    const auto window = glm::ivec2(Screen::WindowSize());
    glViewport(0, 0, window.x, window.y);
    glClearColor(0.165f, 0.086f, 0.251f, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const auto& camera : Camera::All()) {
        if (camera) DrawWorld(camera);
    }
    DrawCanvases();
    DrawRendererFeatures(RenderPlace::AfterCanvases, {});
}

}  // namespace

void AddRendererFeature(Ref<RendererFeature> feature) { features.push_back(feature); }

void DrawRendererFeatures(RenderPlace place, Ref<Camera> camera) {
    std::erase_if(features, [](const auto& feature) { return !feature; });
    for (const auto& feature : features) {
        if (feature->Place() == place) feature->Draw(camera);
    }
}

void Drawing::Begin() {
    Textures::Begin();
    batches = std::make_unique<WorldBatches>();
}

void Drawing::End() {
    features.clear();
    batches.reset();
    Shader::ForgetAll();
    Textures::End();
}

void Drawing::DrawFrame() {
    if (Textures::IsReady()) DrawAll();
}

Picture Drawing::TakePicture(glm::ivec2 size) {
    const auto before = Screen::WindowSize();
    Screen::SetWindowSize(size);
    Canvas::FitToScreen();
    TellChangedRectangles();
    Layout::RebuildMarked();
    const RenderTarget target(size);
    target.Bind();
    DrawAll();
    Screen::SetWindowSize(before);
    Canvas::FitToScreen();
    return target.Read();
}

}  // namespace Engine
