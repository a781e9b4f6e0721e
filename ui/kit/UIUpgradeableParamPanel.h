#pragma once

#include "engine/motion/Sequence.h"
#include "ui/kit/UIParamPanel.h"

namespace UI {

/// A value that may grow with the next grade: by how much, and a glow when it does.
class UIUpgradeableParamPanel final : public UIParamPanel {
public:
    void SetUpgradeActive(bool on) { upgrade->SetActive(on); }
    void SetDiffValue(const Engine::FormatArgument& value, std::string_view format = {}) {
        SetValue(*diffLabel, value, format);
    }
    /// Invisible until it is faded in.
    void SetGlowColor(glm::vec4 color) { overglow->SetColor({glm::vec3(color), 0}); }
    // To be put into the caller's own sequence.
    Engine::Sequence GlowFadeIn();
    Engine::Sequence GlowFadeOut();

protected:
    void OnDestroyed() override { Engine::Tween::Kill(this); }

private:
    Engine::Ref<Engine::GameObject> upgrade;
    Engine::Ref<Engine::Text> diffLabel;
    Engine::Ref<Engine::Image> overglow;
    float glowScale = 1.15f;  // a row as wide as its window has less room to grow

    BOOST_DESCRIBE_CLASS(UIUpgradeableParamPanel, (UIParamPanel), (), (), (upgrade, diffLabel, overglow, glowScale))
};

}  // namespace UI
