#include "engine/drawing/Drawing.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Layout.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/IsSeen.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/RenderTarget.h"
#include "engine/drawing/RendererFeature.h"
#include "engine/drawing/Shader.h"
#include "engine/drawing/Textures.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/frame/Log.h"
#include "engine/frame/Screen.h"
#include "engine/objects/Finally.h"

#include <memory>

#include <epoxy/gl.h>

namespace Engine {
namespace {

struct WorldBatches {
    Batch behind, before;
};
std::unique_ptr<WorldBatches> batches;
std::unique_ptr<RenderTarget> frame;
bool drawsFrames = true;

void Gather(const Camera& camera, const glm::mat4& toClip) {
    batches->behind.Clear();
    batches->before.Clear();
    const float pixelsOfUnit = Screen::Reference.y * Screen::Scale() / (2 * camera.HalfHeight());
    WorldBatch behind(batches->behind, toClip, pixelsOfUnit), before(batches->before, toClip, pixelsOfUnit);
    for (const auto& graphic : WorldGraphic::All()) {
        if (IsSeen(graphic)) Log::Guard([&] { graphic->Draw(graphic->Order() < 0 ? behind : before); });
    }
}

void DrawWorld(const RenderPass& pass) {
    const auto toClip = pass.camera->ToClip();
    Gather(*pass.camera, toClip);
    DrawRendererFeatures(RenderPlace::BeforeWorld, pass);
    batches->behind.Draw(glm::mat4(1));
    pass.target.DrawSmoothly(!MeshRenderer::All().empty());
    DrawSolids(*pass.camera, CommonLayers());
    DrawRendererFeatures(RenderPlace::AfterSolids, pass);
    pass.target.DrawSmoothly(false);
    batches->before.Draw(glm::mat4(1));
    DrawRendererFeatures(RenderPlace::AfterWorld, pass);
}

void DrawAll(RenderTarget& target) {
    target.Begin();
    const Finally end([&] { target.End(); });
    glClearColor(0.165f, 0.086f, 0.251f, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (const auto& camera : Camera::All()) {
        if (IsSeen(camera)) DrawWorld({camera, target});
    }
    DrawCanvases();
    DrawRendererFeatures(RenderPlace::AfterCanvases, {{}, target});
}

}  // namespace

void Drawing::Begin(bool frames) {
    drawsFrames = frames;
    Textures::Begin();
    batches = std::make_unique<WorldBatches>();
}

void Drawing::End() {
    batches.reset();
    frame.reset();
    Shader::ForgetAll();
    Textures::End();
}

void Drawing::DrawFrame() {
    if (!drawsFrames || !Textures::IsReady() || !Screen::IsShown()) return;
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
