#pragma once

#include "engine/values/Numbers.h"
#include "framework/wallet/ValuableId.h"

#include <optional>
#include <string>

namespace Orvex::Wallet {

/// Comes with every write, also when nothing is different.
struct ValuableChangedEvent {
    Wallet::ValuableId ValuableId;
    int Count = 0;
    int OldValue = 0;
    std::optional<std::string> Payload;

    int Diff() const { return Engine::Saturate(std::int64_t{Count} - OldValue); }
};

}  // namespace Orvex::Wallet
