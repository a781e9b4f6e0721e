#include "framework/wallet/WalletManager.h"

#include "framework/events/EventRouter.h"
#include "framework/persistence/PersistentDataManager.h"
#include "framework/wallet/WalletEvents.h"
#include "framework/wallet/WalletExceptions.h"

#include <exception>

namespace Orvex::Wallet {

Engine::Task<> WalletManager::InitializeAsync() {
    return Initialize("WalletManager", [this] { return LoadAsync(); });
}

const ConfigCache& WalletManager::Configs() const {
    if (!configCache) ThrowAnExceptionIfNotInitialized(*this);
    return *configCache;
}

Engine::Task<> WalletManager::LoadAsync() {
    configCache = Engine::Make<ConfigCache>();
    co_await configCache->InitializeAsync();
    co_await PersistentData::LoadOrResetAsync(provider);
}

void WalletManager::CreateIfMissing(const ValuableId& id) {
    const auto config = GetConfig(id);
    if (!config) throw ValuableConfigNotExistsException(id);
    if (!provider->Contains(id)) provider->Create(id, config->StartupCount());
}

Valuable WalletManager::GetValuable(const ValuableId& id) {
    CreateIfMissing(id);
    return provider->Get(id);
}

bool WalletManager::ContainsValuable(const ValuableId& id) const {
    if (!ContainsConfig(id)) throw ValuableConfigNotExistsException(id);
    return provider->Contains(id);
}

void WalletManager::SetValuable(const Valuable& valuable) {
    const int old = GetValuable(valuable.ValuableId).Count;
    provider->Set(valuable);
    // A subscriber that throws must not interrupt the caller, which may have more to grant.
    EventRouting::EventRouter::Singleton()->PublishNoThrow(ValuableChangedEvent{
        .ValuableId = valuable.ValuableId, .Count = valuable.Count, .OldValue = old, .Payload = valuable.Payload});
}

bool WalletManager::TrySetValuable(const Valuable& valuable) {
    try {
        SetValuable(valuable);
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

}  // namespace Orvex::Wallet
