#pragma once

#include "framework/core/CompositeDisposable.h"
#include "ui/kit/UIBadgeView.h"

namespace UI {

/// How many of the shop's videos can be had now. The one for other goods doesn't count.
class UIHasBankAdsBadge final : public Engine::Component {
protected:
    void OnEnabled() override;
    void OnDisabled() override { disposables.Dispose(); }

private:
    void UpdateBadgeView();

    Engine::Ref<UIBadgeView> badgeView;

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(UIHasBankAdsBadge, (Engine::Component), (), (), (badgeView))
};

}  // namespace UI
