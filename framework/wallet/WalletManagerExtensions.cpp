#include "framework/wallet/WalletManagerExtensions.h"

#include "engine/values/Numbers.h"
#include "framework/wallet/WalletExceptions.h"

namespace Orvex::Wallet {
namespace {

/// Applies `change` to the current valuable and writes the result.
template <class Change>
bool TryChange(WalletManager& wallet, const ValuableId& id, Change change) {
    auto valuable = TryGetValuable(wallet, id);
    if (!valuable) return false;
    change(*valuable);
    return wallet.TrySetValuable(*valuable);
}

template <class Read>
auto TryRead(Read read) -> std::optional<decltype(read())> {
    try {
        return read();
    } catch (const std::exception&) {
        return {};
    }
}

int SaturatingAdd(std::int64_t count, std::int64_t amount) { return Engine::ClampToInt(count + amount); }

}  // namespace

inline namespace WalletManagerExtensions {

int GetCount(WalletManager& wallet, const ValuableId& id) { return wallet.GetValuable(id).Count; }
Text GetPayload(WalletManager& wallet, const ValuableId& id) { return wallet.GetValuable(id).Payload; }
bool IsEnough(WalletManager& wallet, const ValuableId& id, int count) { return GetCount(wallet, id) >= count; }

void SetValuable(WalletManager& wallet, const ValuableId& id, int count, Text payload) {
    wallet.SetValuable({.ValuableId = id, .Count = count, .Payload = std::move(payload)});
}

void SetCount(WalletManager& wallet, const ValuableId& id, int count) {
    SetValuable(wallet, id, count, GetPayload(wallet, id));
}

void AddCount(WalletManager& wallet, const ValuableId& id, int amount) {
    SetCount(wallet, id, SaturatingAdd(GetCount(wallet, id), amount));
}
void SubCount(WalletManager& wallet, const ValuableId& id, int amount) {
    SetCount(wallet, id, SaturatingAdd(GetCount(wallet, id), -std::int64_t{amount}));
}

void SetPayload(WalletManager& wallet, const ValuableId& id, Text payload) {
    SetValuable(wallet, id, GetCount(wallet, id), std::move(payload));
}

void Spend(WalletManager& wallet, const ValuableId& id, int amount) {
    const int count = GetCount(wallet, id);
    if (count < amount) throw ValuablesNotEnoughException(id, count, amount);
    SubCount(wallet, id, amount);
}

void AddPayouts(WalletManager& wallet, std::span<const Payout> payouts) {
    for (const auto& payout : payouts) AddCount(wallet, payout.ValuableId, payout.Quantity);
}

bool TrySetValuable(WalletManager& wallet, const ValuableId& id, int count, Text payload) {
    return wallet.TrySetValuable({.ValuableId = id, .Count = count, .Payload = std::move(payload)});
}
bool TrySetCount(WalletManager& wallet, const ValuableId& id, int count) {
    return TryChange(wallet, id, [&](Valuable& valuable) { valuable.Count = count; });
}
bool TryAddCount(WalletManager& wallet, const ValuableId& id, int amount) {
    return TryChange(wallet, id, [&](Valuable& valuable) { valuable.Count = SaturatingAdd(valuable.Count, amount); });
}
bool TrySubCount(WalletManager& wallet, const ValuableId& id, int amount) {
    return TryChange(
        wallet, id, [&](Valuable& valuable) { valuable.Count = SaturatingAdd(valuable.Count, -std::int64_t{amount}); });
}
bool TrySetPayload(WalletManager& wallet, const ValuableId& id, Text payload) {
    return TryChange(wallet, id, [&](Valuable& valuable) { valuable.Payload = std::move(payload); });
}
bool TrySpend(WalletManager& wallet, const ValuableId& id, int amount) {
    return TryIsEnough(wallet, id, amount).value_or(false) && TrySubCount(wallet, id, amount);
}

std::optional<Valuable> TryGetValuable(WalletManager& wallet, const ValuableId& id) {
    return TryRead([&] { return wallet.GetValuable(id); });
}
std::optional<int> TryGetCount(WalletManager& wallet, const ValuableId& id) {
    return TryRead([&] { return GetCount(wallet, id); });
}
std::optional<bool> TryIsEnough(WalletManager& wallet, const ValuableId& id, int count) {
    return TryRead([&] { return IsEnough(wallet, id, count); });
}
std::optional<bool> TryContainsValuableCount(WalletManager& wallet, const ValuableId& id) {
    return TryRead([&] { return wallet.ContainsValuable(id); });
}

}  // namespace WalletManagerExtensions
}  // namespace Orvex::Wallet
