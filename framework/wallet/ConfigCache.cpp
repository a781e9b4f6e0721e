#include "framework/wallet/ConfigCache.h"

#include "framework/assets/DataLoader.h"

#include <stdexcept>

namespace Orvex::Wallet {

Engine::Task<> ConfigCache::InitializeAsync() {
    walletConfig = co_await AssetManagement::DataLoader::Singleton()->LoadConfigAsync<WalletConfig>("Wallet");
    if (!walletConfig) throw std::runtime_error("\"WalletConfig\" not exists.");
    for (const auto& config : walletConfig->Configs()) configs[config->ValuableId()] = config;
}

}  // namespace Orvex::Wallet
