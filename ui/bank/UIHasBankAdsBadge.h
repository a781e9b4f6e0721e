#pragma once

#include "framework/core/CompositeDisposable.h"
#include "ui/kit/UIBadgeView.h"

namespace UI {

/// A badge with the number of videos available in the shop, except the one that refreshes the daily offers.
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
