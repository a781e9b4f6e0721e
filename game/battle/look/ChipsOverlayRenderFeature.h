#pragma once

#include "engine/drawing/RendererFeature.h"

#include <cstdint>

namespace Game::Rendering {

/// Draws the chips after and on top of all other solid objects, with upright pictures however the board is turned.
class ChipsOverlayRenderFeature final : public Engine::RendererFeature {
public:
    explicit ChipsOverlayRenderFeature(std::uint32_t layerMask) : layerMask(layerMask) {}

    Engine::RenderStage Stage() const override { return Engine::RenderStage::AfterSolids; }
    std::uint32_t OwnLayers() const override { return layerMask; }
    bool DrawsOnlySolids() const override { return true; }
    void Draw(const Engine::RenderPass& pass) override;

private:
    std::uint32_t layerMask;
};

}  // namespace Game::Rendering
