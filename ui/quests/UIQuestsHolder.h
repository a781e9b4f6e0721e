#pragma once

#include "framework/core/CompositeDisposable.h"
#include "ui/quests/UIQuestTemplate.h"

#include <vector>

namespace UI::Quests {

/// A list of quests, completed ones first. Updates itself while it is visible.
class UIQuestsHolderBase : public Engine::Component {
public:
    using QuestsController = Contexts::Kernel::Controllers::QuestsController;

    virtual QuestsController::Stack ActiveQuests() const = 0;
    void Active(bool isCurrent) { GetGameObject().SetActive(isCurrent); }
    void RefreshView();

protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

    static Engine::Ref<QuestsController> Controller();

private:
    Engine::Task<> CompleteAsync(Engine::Ref<UIQuestTemplateBase> view);
    void SetTemplatesActive(bool on);
    void RefreshAllCompletedPlate();

    Engine::Ref<UIQuestTemplate> questTemplate;
    Engine::Ref<UIQuestTemplateAds> adsQuestTemplate;
    Engine::Ref<Engine::GameObject> allCompletedPlate;

    std::vector<Engine::Ref<UIQuestTemplateBase>> templates;
    Orvex::Core::CompositeDisposable disposables;
    bool isRefreshing = false;

    BOOST_DESCRIBE_CLASS(
        UIQuestsHolderBase, (Engine::Component), (), (), (questTemplate, adsQuestTemplate, allCompletedPlate))
};

class UIQuestsHolderDaily final : public UIQuestsHolderBase {
public:
    QuestsController::Stack ActiveQuests() const override { return Controller()->GetCurrentDailyQuestsStack(false); }

    BOOST_DESCRIBE_CLASS(UIQuestsHolderDaily, (UIQuestsHolderBase), (), (), ())
};

class UIQuestsHolderStory final : public UIQuestsHolderBase {
public:
    QuestsController::Stack ActiveQuests() const override { return Controller()->GetCurrentStorysQuestsStack(false); }

    BOOST_DESCRIBE_CLASS(UIQuestsHolderStory, (UIQuestsHolderBase), (), (), ())
};

}  // namespace UI::Quests
