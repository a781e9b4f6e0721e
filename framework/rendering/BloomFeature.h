#pragma once

#include "engine/drawing/RendererFeature.h"
#include "framework/rendering/BloomPasses.h"
#include "framework/rendering/BloomSettings.h"

namespace Orvex::Rendering {

/// Lets what is brighter than white light up what is around it: takes the bright parts of the picture, blurs them, and
/// adds them to it.
class BloomFeature final : public Engine::RendererFeature {
public:
    /// Makes one by the settings, if these and the machine allow it: without a graphics card it would cost more than
    /// all else together. Tools may want to see it all the same.
    static void Install(bool evenWithoutCard = false);

    explicit BloomFeature(const BloomSettings& settings);

    Engine::RenderPlace Place() const override { return Engine::RenderPlace::AfterCanvases; }
    bool IsForGlow() const override { return true; }
    void Draw(const Engine::RenderPass& pass) override;

private:
    BloomPrefilterPass prefilterPass;
    BlurPass blurPass;
    BloomPass bloomPass;
};

}  // namespace Orvex::Rendering
