#pragma once

#include "engine/drawing/RenderTarget.h"
#include "framework/rendering/BloomSettings.h"

#include <memory>
#include <vector>

#include <glm/glm.hpp>

namespace Orvex::Rendering {

/// Takes what is bright enough to shine.
class BloomPrefilterPass {
public:
    explicit BloomPrefilterPass(const BloomSettings& settings);

    void Execute(const Engine::RenderTarget& source, Engine::RenderTarget& prefiltered) const;

private:
    bool deflicker;
    /// Where light begins, and its soft beginning; the last three are 0 or less, and the shader knows it.
    glm::vec4 threshold;
};

/// Blurs a picture by making it smaller and smaller, and large again.
class BlurPass {
public:
    explicit BlurPass(const BloomSettings& settings) : settings(settings) {}

    /// Where what is to be blurred belongs, in a screen of this size.
    Engine::RenderTarget& Prepare(glm::ivec2 screen);
    /// Tells where the result is.
    const Engine::RenderTarget& Execute() const;

    /// How often a picture is halved: at least once, and never to less than a dot.
    static int LevelsFor(glm::ivec2 size, int iterations);

private:
    using Targets = std::vector<std::unique_ptr<Engine::RenderTarget>>;

    const BloomSettings& settings;
    Targets down;  // the first one is what is blurred
    Targets up;    // none when the way back goes through the same pictures
};

/// Adds the light to the picture that it comes from.
class BloomPass {
public:
    explicit BloomPass(const BloomSettings& settings) : settings(settings) {}

    void Execute(const Engine::RenderTarget& light) const;

private:
    const BloomSettings& settings;
};

}  // namespace Orvex::Rendering
