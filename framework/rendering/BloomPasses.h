#pragma once

#include "engine/drawing/RenderTarget.h"
#include "framework/rendering/BloomSettings.h"

#include <memory>
#include <vector>

#include <glm/glm.hpp>

namespace Orvex::Rendering {

/// Extracts the pixels that are bright enough to glow.
class BloomPrefilterPass {
public:
    explicit BloomPrefilterPass(const BloomSettings& settings);

    void Execute(const Engine::RenderTarget& source, Engine::RenderTarget& prefiltered) const;

private:
    bool deflicker;
    /// `x` is the linear threshold and `y` the width of the soft knee minus `x`; the shader doesn't read the others.
    glm::vec4 threshold;
};

/// Blurs an image by downsampling it step by step and upsampling it again.
class BlurPass {
public:
    explicit BlurPass(const BloomSettings& settings) : settings(settings) {}

    /// Returns the target for the image to blur, sized for this screen.
    Engine::RenderTarget& Prepare(glm::ivec2 screen);
    /// Blurs the prepared target and returns the result.
    const Engine::RenderTarget& Execute() const;

    /// Returns how often the image is halved: at least once, and never below one pixel.
    static int CountLevels(glm::ivec2 size, int iterations);

private:
    using Targets = std::vector<std::unique_ptr<Engine::RenderTarget>>;

    const BloomSettings& settings;
    Targets downsampled;  // the first level holds the image to blur
    Targets upsampled;    // empty if upsampling reuses `downsampled`
};

/// Adds the blurred light to the current frame.
class BloomPass {
public:
    explicit BloomPass(const BloomSettings& settings) : settings(settings) {}

    void Execute(const Engine::RenderTarget& light) const;

private:
    const BloomSettings& settings;
};

}  // namespace Orvex::Rendering
