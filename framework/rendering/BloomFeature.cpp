/*
 * Installs the bloom effect when the settings and the machine allow it, and runs its three passes
 * over each frame it is given.
 */
#include "framework/rendering/BloomFeature.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/Textures.h"

namespace Orvex::Rendering {

void BloomFeature::Install(bool evenWithoutGpu) {
    if (!Engine::Textures::IsReady() || !(evenWithoutGpu || Engine::Drawing::HasGpu())) return;
    const auto settings = BloomSettings::Singleton();
    if (settings && settings->intensity > 0) Engine::AddOwnedRendererFeature(Engine::Make<BloomFeature>(*settings));
}

BloomFeature::BloomFeature(const BloomSettings& settings)
    : prefilterPass(settings), blurPass(settings), bloomPass(settings) {}

void BloomFeature::Draw(const Engine::RenderPass& pass) {
    // Must come first: it sizes the targets and returns the largest one, which the prefilter fills
    // and blurPass.Execute() then reads as level 0.
    auto& prefiltered = blurPass.Prepare(pass.target.Size());
    prefilterPass.Execute(pass.target, prefiltered);
    bloomPass.Execute(blurPass.Execute());
}

}  // namespace Orvex::Rendering
