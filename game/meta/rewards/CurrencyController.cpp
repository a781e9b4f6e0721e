#include "game/meta/rewards/CurrencyController.h"

#include "framework/events/EventRouter.h"
#include "framework/wallet/WalletEvents.h"
#include "framework/wallet/WalletManagerExtensions.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/events/MetaEvents.h"
#include "game/meta/AnalyticsController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/EnumUtils.h"

namespace Contexts::Kernel::Controllers {

using Orvex::EventRouting::EventRouter;

Engine::Task<> CurrencyController::InitializeAsync() {
    wallet = Orvex::Wallet::WalletManager::Singleton();
    analyticsController = ::Controllers::Get<AnalyticsController>();
    EventRouter::Singleton()->Subscribe<Orvex::Wallet::ValuableChangedEvent>(
        this, &CurrencyController::OnValuableChanged, disposables);
    return {};
}

void CurrencyController::OnValuableChanged(const Orvex::Wallet::ValuableChangedEvent& event) {
    Currency currency{};
    if (!EnumUtils::TryParse(event.ValuableId, currency)) return;
    EventRouter::Singleton()->PublishNoThrow(
        CommonEvents::CurrencyCountChangedEvent{.CurrencyType = currency, .Count = event.Count, .Diff = event.Diff()});
}

int CurrencyController::GetCount(Currency currency) const { return Orvex::Wallet::GetCount(*wallet, currency); }

void CurrencyController::AddCount(Currency currency, int value, std::string_view source, std::string_view subsource) {
    Orvex::Wallet::AddCount(*wallet, currency, value);
    analyticsController->TrackCurrencyFlow(currency, value, source, subsource);
}

bool CurrencyController::TrySpend(Currency currency, int value, std::string_view source, std::string_view subsource) {
    if (!Orvex::Wallet::TrySpend(*wallet, currency, value)) return false;
    EventRouter::Singleton()->PublishNoThrow(
        Game::GameEvents::SpendCurrencyEvent{.CurrencyType = currency, .Value = value});
    analyticsController->TrackCurrencyFlow(currency, -value, source, subsource);
    return true;
}

}  // namespace Contexts::Kernel::Controllers
