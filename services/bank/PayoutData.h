/*
 * Holds a granted item in a form that reflection can read and fill, and converts it to the
 * wallet's own type.
 */
#pragma once

#include "framework/wallet/Payout.h"

#include <string>
#include <utility>

#include <boost/describe/class.hpp>

namespace Orvex::Bank {

/// One item that an offer grants, as stored in configurations.
class PayoutData {
public:
    PayoutData() = default;
    PayoutData(Wallet::ValuableId valuableId, int quantity, std::string payload = {})
        : valuableId(std::move(valuableId)), quantity(quantity), payload(std::move(payload)) {}

    const Wallet::ValuableId& ValuableId() const { return valuableId; }
    int Quantity() const { return quantity; }
    const std::string& Payload() const { return payload; }

    // Implicit, so a `PayoutData` can be given wherever a `Wallet::Payout` is expected. The result
    // holds copies of the fields.
    operator Wallet::Payout() const { return {.ValuableId = valuableId, .Quantity = quantity, .Payload = payload}; }

private:
    Wallet::ValuableId valuableId;
    int quantity = 0;
    std::string payload;

    // A new field must be listed here too, or Boost.Describe won't report it.
    BOOST_DESCRIBE_CLASS(PayoutData, (), (), (), (valuableId, quantity, payload))
};

}  // namespace Orvex::Bank
