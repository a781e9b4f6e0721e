/*
 * Implements the steps of the bloom effect. The prefilter draws the frame into the first target of
 * the blur, which passes it down a chain of ever smaller targets and back up; the last pass draws
 * the result with tonemapping and intensity. BlurPass owns the targets, and its Prepare has to run
 * before the prefilter and before its own Execute, which takes the number of levels from them.
 */
#include "framework/rendering/BloomPasses.h"

#include "engine/drawing/RendererFeature.h"
#include "engine/drawing/Shader.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Orvex::Rendering {
namespace {

// The sRGB curve, with its straight part near black: 0 and 1 stay as they are, and 0.5 becomes
// about 0.214.
float ToLinear(float gamma) { return gamma <= 0.04045f ? gamma / 12.92f : std::pow((gamma + 0.055f) / 1.055f, 2.4f); }

/// Draws the source over the whole target.
void Blit(const Engine::RenderTarget& source, Engine::RenderTarget& target, Engine::Shader& shader) {
    target.Begin();
    Engine::DrawFullscreen(source.Region(), shader);
    target.End();
}

}  // namespace

// The values are derived once and reused for each frame, so a pass that already exists keeps its
// threshold when the settings change.
BloomPrefilterPass::BloomPrefilterPass(const BloomSettings& settings) : deflicker(settings.deflicker) {
    threshold.x = ToLinear(settings.threshold);
    threshold.y = threshold.x * (settings.knee - 1);
    threshold.z = 2 * threshold.y;
    threshold.w = 0.25f / (threshold.y + 0.00001f);
}

void BloomPrefilterPass::Execute(const Engine::RenderTarget& source, Engine::RenderTarget& prefiltered) const {
    auto& shader = Engine::Shader::Find("Orvex/Bloom/Prefilter");
    shader.Use();
    shader.Set("_DEFLICKER", deflicker ? 1.0f : 0.0f);
    shader.Set("_BloomThreshold", threshold);
    shader.Set("_TexelSize", glm::vec4(1.0f / glm::vec2(prefiltered.Size()), 0, 0));
    Blit(source, prefiltered, shader);
}

// Counts how often the shorter side can be halved before it reaches 1, and limits the iterations
// to that. For 960 x 540 the steps 540, 270, 135, 67, 33, 16, 8, 4, 2 give 9, so 12 iterations
// become 9. The inner maximum keeps the upper bound from falling below the lower one, which
// std::clamp requires, and the result of at least 1 lets Execute divide by it.
int BlurPass::CountLevels(glm::ivec2 size, int iterations) {
    int maximum = 0;
    for (int side = std::min(size.x, size.y); side > 1; side /= 2) ++maximum;
    return std::clamp(iterations, 1, std::max(maximum, 1));
}

Engine::RenderTarget& BlurPass::Prepare(glm::ivec2 screen) {
    // A downscaling value of 1 halves the screen: 1920 x 1080 becomes 960 x 540. The lower limit
    // keeps a tiny screen from giving a side of 0.
    const auto size = glm::max(screen / (static_cast<int>(settings.downscaling) + 1), glm::ivec2(1));
    const auto levels = static_cast<std::size_t>(CountLevels(size, settings.iterations));
    const auto upsampledCount = settings.bloomType == BloomType::DirectBlur ? 0 : levels;
    // The targets are kept from frame to frame and rebuilt only when the size, the number of
    // levels or the need for a second chain changes. A rebuild destroys them, so a reference
    // returned earlier is then invalid.
    if (!downsampled.empty() && downsampled[0]->Size() == size && downsampled.size() == levels + 1 &&
        upsampled.size() == upsampledCount)
        return *downsampled[0];
    const auto createTargets = [&](Targets& targets, std::size_t count) {
        targets.clear();
        for (std::size_t level = 0; level < count; ++level)
            targets.push_back(std::make_unique<Engine::RenderTarget>(size >> static_cast<int>(level), true));
    };
    createTargets(downsampled, levels + 1);
    createTargets(upsampled, upsampledCount);
    return *downsampled[0];
}

const Engine::RenderTarget& BlurPass::Execute() const {
    auto& shader = Engine::Shader::Find("Orvex/Bloom/Dual Filter");
    const auto levels = downsampled.size() - 1;
    const auto blur = [&](const Engine::RenderTarget& source, Engine::RenderTarget& target) {
        // The offset is measured in pixels of the source, which differ from level to level. The
        // range is shared among the levels: with a range of 4, 4 levels sample at one half pixel
        // each and 8 levels at half of that.
        const auto halfPixel = 0.5f / glm::vec2(source.Size());
        shader.Set("_HalfPixel", glm::vec4(settings.range / static_cast<float>(levels) * halfPixel, 0, 0));
        Blit(source, target, shader);
    };
    const auto setKeyword = [&](const char* name, bool on) { shader.Set(name, on ? 1.0f : 0.0f); };
    shader.Use();
    // Both direction flags are written in both phases, so neither depends on what the other phase
    // or the last frame left behind.
    setKeyword("_PASS_DOWN", true);
    setKeyword("_PASS_UP", false);
    for (std::size_t level = 0; level < levels; ++level) blur(*downsampled[level], *downsampled[level + 1]);

    shader.Use();
    setKeyword("_PASS_DOWN", false);
    setKeyword("_PASS_UP", true);
    setKeyword("_BLOOM_ACCUMULATE", settings.bloomType == BloomType::Accumulate);
    setKeyword("_BLOOM_SCATTER", settings.bloomType == BloomType::Scatter);
    shader.Set("_ScatteringAmount", settings.scatteringAmount);
    // Downsampling and upsampling share the smallest level.
    const auto& output = upsampled.empty() ? downsampled : upsampled;
    for (auto level = levels; level > 0; --level) {
        // `upsampled` has one target fewer than `downsampled`. With 3 levels, the way up starts at
        // downsampled[3] and writes output[2], output[1] and output[0].
        const auto& source = level == levels ? *downsampled[level] : *output[level];
        shader.SetPicture("_PrevLevel", 1, downsampled[level]->Region());
        blur(source, *output[level - 1]);
    }
    return *output[0];
}

void BloomPass::Execute(const Engine::RenderTarget& light) const {
    constexpr std::pair<TonemapStyle, const char*> Keywords[] = {
        {TonemapStyle::Neutral, "_TM_NEUTRAL"},
        {TonemapStyle::Reinhard, "_TM_REINHARD"},
        {TonemapStyle::ACESApproximation, "_TM_ACES"},
        {TonemapStyle::ACESStelar, "_TM_ACES_STELAR"},
        {TonemapStyle::ACESUnreal, "_TM_UNREAL"}};
    auto& shader = Engine::Shader::Find("Orvex/Bloom/Tonemapper");
    shader.Use();
    // The flags of the other styles are cleared as well, so that at most one is on. A style that
    // isn't in the table leaves them all at 0.
    for (const auto& [style, keyword] : Keywords) shader.Set(keyword, style == settings.tonemapping ? 1.0f : 0.0f);
    shader.Set("_Intensity", settings.intensity);
    // No target is begun here, unlike in Blit, so the light is drawn into whichever target is
    // current.
    Engine::DrawFullscreen(light.Region(), shader);
}

}  // namespace Orvex::Rendering
