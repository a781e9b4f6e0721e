#pragma once

#include "framework/core/CompositeDisposable.h"
#include "game/features/quests/QuestsController.h"
#include "ui/kit/UIBadgeView.h"

#include <optional>

namespace UI::Quests {

/// Hides the button to the quests until they are available.
class QuestsButton final : public Engine::Component {
protected:
    void OnStart() override;
    void OnDestroyed() override { disposables.Dispose(); }

private:
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(QuestsButton, (Engine::Component), (), (), ())
};

/// A badge with the number of rewards that can be claimed, for one kind of quests or for all.
class UIHasReadyQuestsBadge final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void UpdateBadgeView();

    Engine::Ref<UIBadgeView> badgeView;
    std::optional<Contexts::Kernel::Controllers::QuestsType> questsType;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIHasReadyQuestsBadge, (Engine::Component), (), (), (badgeView, questsType))
};

}  // namespace UI::Quests
