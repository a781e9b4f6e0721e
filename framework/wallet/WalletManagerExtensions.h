#pragma once

#include "framework/persistence/JsonDataSerializer.h"
#include "framework/wallet/Payout.h"
#include "framework/wallet/WalletManager.h"

#include <concepts>
#include <exception>
#include <optional>
#include <span>
#include <string>

namespace Orvex::Wallet {

/// The wallet's everyday operations. Counts may be negative, and saturate at the limits of `int`.
inline namespace WalletManagerExtensions {

using Text = std::optional<std::string>;

namespace Detail {
inline const PersistentData::Serialization::JsonDataSerializer PlainJson(false);
}  // namespace Detail

int GetCount(WalletManager& wallet, const ValuableId& id);
Text GetPayload(WalletManager& wallet, const ValuableId& id);
bool IsEnough(WalletManager& wallet, const ValuableId& id, int count);

void SetValuable(WalletManager& wallet, const ValuableId& id, int count, Text payload);
void SetCount(WalletManager& wallet, const ValuableId& id, int count);
void AddCount(WalletManager& wallet, const ValuableId& id, int amount);
void SubCount(WalletManager& wallet, const ValuableId& id, int amount);
void SetPayload(WalletManager& wallet, const ValuableId& id, Text payload);
/// Throws, and takes nothing, if there is not enough.
void Spend(WalletManager& wallet, const ValuableId& id, int amount);
/// Adds the payouts' quantities. Their payloads are ignored here.
void AddPayouts(WalletManager& wallet, std::span<const Payout> payouts);

// These return whether the write succeeded.
bool TrySetValuable(WalletManager& wallet, const ValuableId& id, int count, Text payload);
bool TrySetCount(WalletManager& wallet, const ValuableId& id, int count);
bool TryAddCount(WalletManager& wallet, const ValuableId& id, int amount);
bool TrySubCount(WalletManager& wallet, const ValuableId& id, int amount);
bool TrySetPayload(WalletManager& wallet, const ValuableId& id, Text payload);
/// Also returns false if there is not enough.
bool TrySpend(WalletManager& wallet, const ValuableId& id, int amount);

// These return nullopt if the valuable has no configuration.
std::optional<Valuable> TryGetValuable(WalletManager& wallet, const ValuableId& id);
std::optional<int> TryGetCount(WalletManager& wallet, const ValuableId& id);
std::optional<bool> TryIsEnough(WalletManager& wallet, const ValuableId& id, int count);
std::optional<bool> TryContainsValuableCount(WalletManager& wallet, const ValuableId& id);

// Payloads of other types are stored as JSON; a text is stored as it is.
template <class T>
concept PayloadObject = !std::constructible_from<Text, const T&>;

template <PayloadObject T>
void SetValuable(WalletManager& wallet, const ValuableId& id, int count, const T& payload) {
    SetValuable(wallet, id, count, Text(Detail::PlainJson.Serialize(payload)));
}
template <PayloadObject T>
bool TrySetValuable(WalletManager& wallet, const ValuableId& id, int count, const T& payload) {
    return TrySetValuable(wallet, id, count, Text(Detail::PlainJson.Serialize(payload)));
}
template <PayloadObject T>
void SetPayload(WalletManager& wallet, const ValuableId& id, const T& payload) {
    SetPayload(wallet, id, Text(Detail::PlainJson.Serialize(payload)));
}
template <PayloadObject T>
bool TrySetPayload(WalletManager& wallet, const ValuableId& id, const T& payload) {
    return TrySetPayload(wallet, id, Text(Detail::PlainJson.Serialize(payload)));
}
/// Throws if there is no payload, or if it isn't a `T`.
template <class T>
T GetPayload(WalletManager& wallet, const ValuableId& id) {
    return Detail::PlainJson.Deserialize<T>(GetPayload(wallet, id).value()).value();
}
/// Returns nullopt if there is no payload, or if it isn't a `T`.
template <class T>
std::optional<T> TryGetPayload(WalletManager& wallet, const ValuableId& id) {
    const auto valuable = TryGetValuable(wallet, id);
    if (!valuable || !valuable->Payload) return {};
    try {
        return Detail::PlainJson.Deserialize<T>(*valuable->Payload);
    } catch (const std::exception&) {
        return {};
    }
}

}  // namespace WalletManagerExtensions

}  // namespace Orvex::Wallet
