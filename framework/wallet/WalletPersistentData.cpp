#include "framework/wallet/WalletPersistentData.h"

#include "engine/values/Format.h"

namespace Orvex::Wallet {

std::string Valuable::ToString() const {
    if (!Payload || Payload->empty()) return Engine::Format("({0}, {1})", ValuableId.Id(), Count);
    return Engine::Format("({0}, {1}, {2})", ValuableId.Id(), Count, *Payload);
}

Valuable WalletPersistentDataProvider::Get(const ValuableId& id) {
    const auto& entry = Data().Valuables.at(id.Id());
    return {.ValuableId = id, .Count = entry.Count, .Payload = entry.Payload};
}

void WalletPersistentDataProvider::Create(const ValuableId& id, int startupCount) {
    Data().Valuables.insert_or_assign(id.Id(), {.Count = startupCount, .Payload = {}});
    Save();
}

void WalletPersistentDataProvider::Set(const Valuable& valuable) {
    Data().Valuables.at(valuable.ValuableId.Id()) = {.Count = valuable.Count, .Payload = valuable.Payload};
    Save();
}

}  // namespace Orvex::Wallet
