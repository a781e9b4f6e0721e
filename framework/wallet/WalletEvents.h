#pragma once

#include "engine/values/Numbers.h"
#include "framework/wallet/ValuableId.h"

#include <optional>
#include <string>

namespace Orvex::Wallet {

/// Published for every write, even if nothing has changed.
struct ValuableChangedEvent {
    Wallet::ValuableId ValuableId;
    int Count = 0;
    int OldValue = 0;
    std::optional<std::string> Payload;

    int Diff() const { return Engine::ClampToInt(std::int64_t{Count} - OldValue); }
};

}  // namespace Orvex::Wallet
