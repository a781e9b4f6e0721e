#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/persistence/PersistentDataProvider.h"
#include "framework/wallet/ValuableId.h"

#include <optional>
#include <string>

#include <boost/describe.hpp>

namespace Orvex::Wallet {

/// A valuable's count, with optional custom data.
struct Valuable {
    Wallet::ValuableId ValuableId;
    int Count = 0;
    std::optional<std::string> Payload;

    std::string ToString() const;
};

struct ValuableData {
    int Count = 0;
    std::optional<std::string> Payload;
};
BOOST_DESCRIBE_STRUCT(ValuableData, (), (Count, Payload))

struct WalletPersistentData : PersistentData::IPersistentData {
    Engine::OrderedMap<std::string, ValuableData> Valuables;
};
BOOST_DESCRIBE_STRUCT(WalletPersistentData, (), (Valuables))

class WalletPersistentDataProvider final : public PersistentData::PersistentDataProvider<WalletPersistentData> {
public:
    WalletPersistentDataProvider() { UseOrvexComponents(); }

    bool Contains(const ValuableId& id) { return Data().Valuables.contains(id.Id()); }
    /// The entry must exist.
    Valuable Get(const ValuableId& id);

    // These save the record.
    void Create(const ValuableId& id, int startupCount);
    void Set(const Valuable& valuable);
};

}  // namespace Orvex::Wallet
