#pragma once

#include "engine/motion/Sequence.h"
#include "ui/kit/UIParamPanel.h"

namespace UI {

/// A value that may grow with the next grade: also shows the difference, and glows at an upgrade.
class UIUpgradeableParamPanel final : public UIParamPanel {
public:
    void SetUpgradeActive(bool on) { upgrade->SetActive(on); }
    void SetDiffValue(const Engine::FormatArgument& value, std::string_view format = {}) {
        SetValue(*diffLabel, value, format);
    }
    /// The glow is invisible until `GlowFadeIn`.
    void SetGlowColor(glm::vec4 color) { overglow->SetColor({glm::vec3(color), 0}); }
    // For the caller to add to its own sequence.
    Engine::Sequence GlowFadeIn();
    Engine::Sequence GlowFadeOut();

protected:
    void OnDestroyed() override { Engine::Tween::Kill(this); }

private:
    Engine::Ref<Engine::GameObject> upgrade;
    Engine::Ref<Engine::Text> diffLabel;
    Engine::Ref<Engine::Image> overglow;
    float glowScale = 1.15f;  // panels as wide as their window need a smaller one

    BOOST_DESCRIBE_CLASS(UIUpgradeableParamPanel, (UIParamPanel), (), (), (upgrade, diffLabel, overglow, glowScale))
};

}  // namespace UI
