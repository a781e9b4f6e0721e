#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Sequence.h"
#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"
#include "engine/values/OrderedMap.h"
#include "ui/deck/UICardInfo.h"

#include <string>

namespace UI::Chests {

/// One reward: a card with its name, or the picture of something else, and the amount.
class UIGenericSingleRewardInfo : public Engine::Component {
public:
    void Setup(const std::string& id, int count);
    void Clear();

    /// Sets up a reward and shows it. `button` is disabled until the animation ends.
    Engine::Task<> ShowAsync(
        std::string id, int count, Engine::Ref<Engine::Button> button, Engine::CancellationToken token);

    /// Animates the reward that was set up. The base class has no animation.
    virtual Engine::Tween AnimateApper() { return {}; }
    Engine::Tween AnimateDissapper();

protected:
    void OnDisabled() override { Engine::Tween::Kill(tweenTarget); }

    /// Shows the name letter by letter and counts the amount up.
    void AnimateTexts(Engine::Sequence& appearing, float at, const Engine::Ref<Engine::CanvasGroup>& textBlock);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    Engine::TweenTag tweenTarget;

private:
    Engine::Ref<UICardInfo> spellInfo;
    Engine::Ref<UICardInfo> equipInfo;
    Engine::OrderedMap<std::string, Engine::Ref<Engine::GameObject>> customIcons;  // by wallet id
    Engine::Ref<Engine::Text> titleLabel;
    Engine::Ref<Engine::Text> countLabel;

    int count = 0;

    BOOST_DESCRIBE_CLASS(
        UIGenericSingleRewardInfo, (Engine::Component), (), (canvasGroup),
        (spellInfo, equipInfo, customIcons, titleLabel, countLabel))
};

}  // namespace UI::Chests
