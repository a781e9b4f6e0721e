#pragma once

#include "engine/objects/Own.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "framework/wallet/ConfigCache.h"
#include "framework/wallet/WalletPersistentData.h"

#include <vector>

namespace Orvex::Wallet {

/// Holds the player's counts of currencies, scores, fragments and the like. `WalletManagerExtensions` has the everyday
/// operations.
///
/// A valuable without a configuration is refused; one that has it gets its startup count on first access. Every write
/// publishes `ValuableChangedEvent` before it returns, and subscribers may write in turn. What they throw is logged.
class WalletManager final : public Core::InitializableInstance, public Core::SingletonOf<WalletManager> {
public:
    Engine::Task<> InitializeAsync();

    template <class T = ValuableConfig>
    Engine::Ref<T> GetConfig(const ValuableId& id) const {
        return Configs().Get<T>(id);
    }
    template <class T = ValuableConfig>
    std::vector<Engine::Ref<T>> GetConfigs() const {
        return Configs().GetAll<T>();
    }
    bool ContainsConfig(const ValuableId& id) const { return Configs().Contains(id); }

    Valuable GetValuable(const ValuableId& id);
    void SetValuable(const Valuable& valuable);
    /// Returns false, and changes nothing, if the write fails.
    bool TrySetValuable(const Valuable& valuable);
    /// Whether the valuable has been accessed before.
    bool ContainsValuable(const ValuableId& id) const;

private:
    Engine::Task<> LoadAsync();
    const ConfigCache& Configs() const;
    void CreateIfMissing(const ValuableId& id);

    Engine::Own<ConfigCache> configCache;
    Engine::Ref<WalletPersistentDataProvider> provider;
};

}  // namespace Orvex::Wallet
