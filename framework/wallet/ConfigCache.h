#pragma once

#include "engine/tasks/Task.h"
#include "framework/wallet/ValuableConfig.h"

#include <unordered_map>
#include <vector>

namespace Orvex::Wallet {

/// The wallet's configuration, found by id.
class ConfigCache final : public Engine::Object {
public:
    /// Throws when the configuration is missing.
    Engine::Task<> InitializeAsync();

    bool Contains(const ValuableId& id) const { return configs.contains(id); }
    /// Empty when there is none, or it is no `T`.
    template <class T = ValuableConfig>
    Engine::Ref<T> Get(const ValuableId& id) const {
        const auto found = configs.find(id);
        return found == configs.end() ? Engine::Ref<T>() : found->second.template As<T>();
    }
    /// All that are a `T`, in the order of the list.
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
