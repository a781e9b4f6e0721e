#pragma once

#include "engine/canvas/Text.h"
#include "engine/motion/Tween.h"

#include <string>
#include <vector>

namespace UI {

/// Cycles a label through several texts.
class TextChangeAnim final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { Engine::Tween::Kill(this); }

private:
    void ShowNext();

    Engine::Ref<Engine::Text> label;
    std::vector<std::string> texts;
    float stepDurationSec = 1;

    int ind = -1;

    BOOST_DESCRIBE_CLASS(TextChangeAnim, (Engine::Component), (), (), (label, texts, stepDurationSec))
};

}  // namespace UI
