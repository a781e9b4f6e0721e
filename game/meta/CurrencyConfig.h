#pragma once

#include "framework/wallet/ValuableConfig.h"

namespace Configs::Wallet {

/// A currency or a score in the wallet.
class CurrencyConfig final : public Orvex::Wallet::ValuableConfig {
    BOOST_DESCRIBE_CLASS(CurrencyConfig, (Orvex::Wallet::ValuableConfig), (), (), ())
};

}  // namespace Configs::Wallet
