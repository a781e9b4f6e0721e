#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "game/features/quests/QuestsController.h"
#include "ui/quests/UISimpleRewardsPanel.h"

#include <functional>

namespace UI::Quests {

/// A quest in the list: its task, its progress and, once it is completed, a button to claim the reward.
class UIQuestTemplateBase : public Engine::Component {
public:
    using Quest = Contexts::Kernel::Controllers::Quest;
    using Sources = UISimpleRewardsPanel::Sources;

    virtual void Init(Engine::Ref<Quest> newQuest, std::function<void(UIQuestTemplateBase&)> onComplete);
    virtual Sources FlyingIconSources() const { return {}; }
    Engine::Ref<Quest> ShownQuest() const { return quest; }

private:
    Engine::Ref<Engine::Text> title;
    Engine::Ref<Engine::Image> mainImage;
    Engine::Ref<Engine::Image> fillImage;
    Engine::Ref<Engine::Text> progressText;
    Engine::Ref<Engine::Button> getButton;

    Engine::Ref<Quest> quest;

    BOOST_DESCRIBE_CLASS(
        UIQuestTemplateBase, (Engine::Component), (), (), (title, mainImage, fillImage, progressText, getButton))
};

class UIQuestTemplate final : public UIQuestTemplateBase {
public:
    void Init(Engine::Ref<Quest> newQuest, std::function<void(UIQuestTemplateBase&)> onComplete) override;
    Sources FlyingIconSources() const override { return rewardsPanel->FlyingIconSources(); }

private:
    Engine::Ref<Engine::GameObject> indicator;
    Engine::Ref<Engine::Button> watchAdsButton;
    Engine::Ref<Engine::Button> goToButton;
    Engine::Ref<Engine::Text> goToLabel;
    Engine::Ref<UISimpleRewardsPanel> rewardsPanel;

    BOOST_DESCRIBE_CLASS(
        UIQuestTemplate, (UIQuestTemplateBase), (), (),
        (indicator, watchAdsButton, goToButton, goToLabel, rewardsPanel))
};

/// For quests that are advertisements themselves.
class UIQuestTemplateAds final : public UIQuestTemplateBase {
    BOOST_DESCRIBE_CLASS(UIQuestTemplateAds, (UIQuestTemplateBase), (), (), ())
};

/// Returns a text such as "4/10", or "done" in the player's language.
std::string GetProgressText(const Contexts::Kernel::Controllers::Quest& quest);
float GetProgress01(const Contexts::Kernel::Controllers::Quest& quest);

}  // namespace UI::Quests
