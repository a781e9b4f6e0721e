#pragma once

#include "framework/wallet/ValuableConfig.h"
#include "game/meta/rewards/ChestContentConfig.h"

namespace Configs::Wallet {

/// A chest that the player owns and has not opened yet, for example one that was bought.
class BankChestConfig final : public Orvex::Wallet::ValuableConfig {
public:
    Engine::Ref<const Chests::ChestContentConfig> Content() const { return content; }

private:
    Engine::Ref<Chests::ChestContentConfig> content;

    BOOST_DESCRIBE_CLASS(BankChestConfig, (Orvex::Wallet::ValuableConfig), (), (), (content))
};

}  // namespace Configs::Wallet
