#pragma once

#include "engine/objects/Own.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "framework/wallet/ConfigCache.h"
#include "framework/wallet/WalletPersistentData.h"

#include <vector>

namespace Orvex::Wallet {

/// Holds what the player has of everything that is counted. `WalletManagerExtensions` has the operations for daily use.
///
/// What has no configuration is refused; what has one starts with its count when somebody first asks for it. Every
/// write tells everybody before it returns, and listeners may write in turn. What they throw is logged.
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
    /// False, and nothing has changed, when it can't be written.
    bool TrySetValuable(const Valuable& valuable);
    /// Whether anybody has asked for it yet.
    bool ContainsValuable(const ValuableId& id) const;

private:
    Engine::Task<> LoadAsync();
    const ConfigCache& Configs() const;
    void Prepare(const ValuableId& id);

    Engine::Own<ConfigCache> configCache;
    Engine::Ref<WalletPersistentDataProvider> provider;
};

}  // namespace Orvex::Wallet
