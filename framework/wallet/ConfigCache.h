#pragma once

#include "engine/tasks/Task.h"
#include "framework/wallet/ValuableConfig.h"

#include <unordered_map>
#include <vector>

namespace Orvex::Wallet {

/// The wallet's configuration, indexed by id.
class ConfigCache final : public Engine::Object {
public:
    /// Throws if the configuration is missing.
    Engine::Task<> InitializeAsync();

    bool Contains(const ValuableId& id) const { return configs.contains(id); }
    /// Null if there is none, or if it isn't a `T`.
    template <class T = ValuableConfig>
    Engine::Ref<T> Get(const ValuableId& id) const {
        const auto found = configs.find(id);
        return found == configs.end() ? Engine::Ref<T>() : found->second.template As<T>();
    }
    /// Returns all configurations of type `T`, in the configured order.
    template <class T = ValuableConfig>
    std::vector<Engine::Ref<T>> GetAll() const {
        std::vector<Engine::Ref<T>> found;
        for (const auto& config : walletConfig->Configs()) {
            if (auto match = config.template As<T>()) found.push_back(match);
        }
        return found;
    }

private:
    Engine::Ref<WalletConfig> walletConfig;
    std::unordered_map<ValuableId, Engine::Ref<ValuableConfig>> configs;
};

}  // namespace Orvex::Wallet
