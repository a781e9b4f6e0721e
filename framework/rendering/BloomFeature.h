#pragma once

#include "engine/drawing/RendererFeature.h"
#include "framework/rendering/BloomPasses.h"
#include "framework/rendering/BloomSettings.h"

namespace Orvex::Rendering {

/// The bloom effect: extracts the parts of the frame that are brighter than white, blurs them and adds them back.
class BloomFeature final : public Engine::RendererFeature {
public:
    /// Adds the effect if the settings enable it and there is a graphics card: in software it would cost more than the
    /// rest of the frame. Tools can ask for it regardless.
    static void Install(bool evenWithoutGpu = false);

    explicit BloomFeature(const BloomSettings& settings);

    Engine::RenderStage Stage() const override { return Engine::RenderStage::AfterCanvases; }
    bool IsForGlow() const override { return true; }
    void Draw(const Engine::RenderPass& pass) override;

private:
    BloomPrefilterPass prefilterPass;
    BlurPass blurPass;
    BloomPass bloomPass;
};

}  // namespace Orvex::Rendering
