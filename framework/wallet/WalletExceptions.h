#pragma once

#include "engine/values/Format.h"
#include "framework/wallet/ValuableId.h"

#include <stdexcept>

namespace Orvex::Wallet {

class ValuableConfigNotExistsException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
    explicit ValuableConfigNotExistsException(const ValuableId& id)
        : std::runtime_error(Engine::Format("Valuable config with id \"{0}\" does not exists.", id.Id())) {}
};

class ValuablesNotEnoughException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
    ValuablesNotEnoughException(const ValuableId& id, int count, int spend)
        : std::runtime_error(Engine::Format(
              "Not enough valuables with id \"{0}\" to spend. Count={1}, Spend={2}", id.Id(), count, spend)) {}
};

}  // namespace Orvex::Wallet
