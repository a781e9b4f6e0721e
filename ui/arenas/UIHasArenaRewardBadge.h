#pragma once

#include "framework/core/CompositeDisposable.h"
#include "ui/kit/UIBadgeView.h"

namespace UI::ArenaProgress {

/// The badge on the lobby's arena button: how many rewards on the road of cups can be claimed.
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
