#include "engine/drawing/RendererFeature.h"

#include "engine/drawing/Shader.h"
#include "engine/drawing/Textures.h"
#include "engine/frame/Log.h"

#include <algorithm>
#include <utility>
#include <vector>

#include <epoxy/gl.h>

namespace Engine {
namespace {

std::vector<Ref<RendererFeature>> features;
std::vector<Own<RendererFeature>> owned;

}  // namespace

void AddRendererFeature(Ref<RendererFeature> feature) { features.push_back(feature); }

void AddOwnedRendererFeature(Own<RendererFeature> feature) {
    features.emplace_back(feature);
    owned.push_back(std::move(feature));
}

void EndRendererFeatures() { owned.clear(); }

void DrawRendererFeatures(RenderStage stage, const RenderPass& pass) {
    std::erase_if(features, [](const auto& feature) { return !feature; });
    for (std::size_t i = 0; i < features.size(); ++i) {  // a feature may add another
        const auto feature = features[i];
        if (feature->Stage() != stage || (feature->IsForGlow() && !pass.target.IsHdr())) continue;
        Log::Guard([&] { feature->Draw(pass); });
    }
}

bool DoFeaturesDrawOnlySolids() {
    return std::ranges::all_of(
        features, [](const auto& feature) { return !feature || feature->IsForGlow() || feature->DrawsOnlySolids(); });
}

bool HasGlowFeature() {
    return std::ranges::any_of(features, [](const auto& feature) { return feature && feature->IsForGlow(); });
}

std::uint32_t SharedLayers() {
    std::uint32_t layers = ~0u;
    for (const auto& feature : features) {
        if (feature) layers &= ~feature->OwnLayers();
    }
    return layers;
}

void DrawFullscreen(const TextureRegion& picture, Shader& shader) {
    shader.Use();
    shader.Set("picture", 0);
    shader.Set("uvMin", picture.uvMin);
    shader.Set("uvSize", picture.uvMax - picture.uvMin);
    glBindTexture(GL_TEXTURE_2D, Textures::Handle(picture.texture));
    shader.DrawFullscreenQuad();
}

}  // namespace Engine
