#pragma once

#include "framework/core/CompositeDisposable.h"
#include "ui/kit/UIBadgeView.h"

namespace UI::ArenaProgress {

/// Tells on the lobby's arena button how many milestones wait to be claimed.
class UIHasArenaRewardBadge final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void Refresh();

    Engine::Ref<UIBadgeView> badgeView;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIHasArenaRewardBadge, (Engine::Component), (), (), (badgeView))
};

}  // namespace UI::ArenaProgress
