#pragma once

#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/wallet/WalletEvents.h"
#include "framework/wallet/WalletManager.h"
#include "game/app/IController.h"
#include "game/meta/Currency.h"

#include <string_view>

namespace Contexts::Kernel::Controllers {

class AnalyticsController;

/// The player's currency balances. Every change names a source, which is reported to analytics.
class CurrencyController final : public Engine::Object, public ::Controllers::IController, public Orvex::IDisposable {
public:
    using Currency = Configs::Wallet::Currency;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override { disposables.Dispose(); }

    int GetCount(Currency currency) const;
    bool IsEnough(Currency currency, int value) const { return GetCount(currency) >= value; }

    void AddCount(Currency currency, int value, std::string_view source, std::string_view subsource);
    /// Returns false and takes nothing if the player doesn't have enough.
    bool TrySpend(Currency currency, int value, std::string_view source, std::string_view subsource);

private:
    void OnValuableChanged(const Orvex::Wallet::ValuableChangedEvent& event);

    Engine::Ref<Orvex::Wallet::WalletManager> wallet;
    Engine::Ref<AnalyticsController> analyticsController;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Contexts::Kernel::Controllers
