#include "ui/bank/UIHasBankAdsBadge.h"

#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/features/bank/BankController.h"
#include "game/shared/CommonEvents.h"
#include "services/bank/BankService.h"

#include <algorithm>

namespace UI {

using namespace Configs::Bank;
using Orvex::Bank::BankService;

namespace {

int CountVideos() {
    const auto bank = ::Controllers::Get<Contexts::Kernel::Controllers::BankController>();
    if (!bank->IsEnabledFeature() || !BankService::Singleton()->IsInitialized()) return 0;
    return static_cast<int>(std::ranges::count_if(BankService::Singleton()->GetOffers(), [&](const auto& offer) {
        const auto video = offer.template As<Orvex::Bank::BaseAdsOfferConfig>();
        return video && video->IsEnabled() && offer.template As<IOfferConfig>()->Group() != BankGroup::DailyRefresh &&
               bank->IsAdsAvailable(video->Name(), video->RestartTimeMinutes());
    }));
}

}  // namespace

void UIHasBankAdsBadge::OnEnabled() {
    const auto update = [this] { UpdateBadgeView(); };
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    router.Subscribe<CommonEvents::AdsUsedEvent>(this, update, disposables);
    router.Subscribe<CommonEvents::RealtimeSecTick>(this, update, disposables);
    router.Subscribe<CommonEvents::FeatureStatusChangedEvent>(this, update, disposables);
    disposables.Add(BankService::Singleton()->StateChanged().Subscribe(this, [update](auto) { update(); }));
    UpdateBadgeView();
}

void UIHasBankAdsBadge::UpdateBadgeView() { badgeView->ShowCount(CountVideos()); }

}  // namespace UI
