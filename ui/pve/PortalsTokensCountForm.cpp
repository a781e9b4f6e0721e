#include "ui/pve/PortalsTokensCountForm.h"

#include "engine/values/Format.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/features/portals/PortalsController.h"
#include "game/shared/CommonEvents.h"

namespace UI {

using Configs::Wallet::Currency;
using Orvex::EventRouting::EventRouter;
using Tessaril::Modules::Portals::PortalsController;

namespace {

int CountTokens() { return ::Controllers::Get<PortalsController>()->PortalsEntryTokensCount(); }

}  // namespace

void UIPortalsTokensResourcePanel::SetCount(int count) {
    countText->SetColor(count == 0 ? redColor : defaultColor);
    const auto common = ::DataProviders::Get<::DataProviders::CommonDataProvider>();
    countText->SetText(Engine::Format("{0}/{1}", count, common->MaxPortalsRegenerationTokens()));
}

void UIPortalsTokensResourcePanel::OnEnabled() {
    EventRouter::Singleton()->Subscribe<CommonEvents::CurrencyCountChangedEvent>(
        this,
        [this](const CommonEvents::CurrencyCountChangedEvent& event) {
            if (event.CurrencyType == Currency::Portals_Entry_Token) SetCount(event.Count);
        },
        disposables);
    SetCount(CountTokens());
    if (!tooltipButton) return;
    disposables.Add(tooltipButton->Clicked().Subscribe(this, [this] {
        if (!tooltip->GetGameObject().IsActive()) tooltip->Show();
    }));
}

void PveTabButton::OnEnabled() {
    auto& router = *EventRouter::Singleton();
    router.Subscribe<CommonEvents::CurrencyCountChangedEvent>(this, &PveTabButton::Refresh, disposables);
    router.Subscribe<CommonEvents::FeatureStatusChangedEvent>(this, &PveTabButton::Refresh, disposables);
    Refresh();
}

void PveTabButton::Refresh() const {
    const int count = CountTokens();
    countText->SetText(std::to_string(count));
    notify->SetActive(count > 0 && ::Controllers::Get<PortalsController>()->IsFeatureEnabled());
}

}  // namespace UI
