#pragma once

#include "engine/values/Format.h"
#include "framework/wallet/ValuableId.h"

#include <string>

#include <boost/describe.hpp>

namespace Orvex::Wallet {

/// One item that a purchase, a video or an offer grants.
struct Payout {
    Wallet::ValuableId ValuableId;
    int Quantity = 0;
    std::string Payload;

    std::string ToString() const {
        return Engine::Format(
            "(ValuableId=\"{0}\", Quantity={1}, Payload=\"{2}\")", ValuableId.Id(), Quantity, Payload);
    }

    BOOST_DESCRIBE_CLASS(Payout, (), (ValuableId, Quantity, Payload), (), ())
};

}  // namespace Orvex::Wallet
