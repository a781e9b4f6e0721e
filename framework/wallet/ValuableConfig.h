#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Sprite.h"
#include "engine/objects/Ref.h"
#include "framework/wallet/ValuableId.h"

#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::Wallet {

/// Something the wallet can hold. Valuables without a configuration are refused.
class ValuableConfig : public Engine::Asset {
public:
    const Wallet::ValuableId& ValuableId() const { return valuableId; }
    Engine::Ref<Engine::Sprite> Icon() const { return icon; }
    /// The count that a new player starts with.
    int StartupCount() const { return startupCount; }

protected:
    ValuableConfig() = default;

private:
    Wallet::ValuableId valuableId;
    Engine::OptionalRef<Engine::Sprite> icon;
    int startupCount = 0;

    BOOST_DESCRIBE_CLASS(ValuableConfig, (Engine::Asset), (), (), (valuableId, icon, startupCount))
};

class WalletConfig final : public Engine::Asset {
public:
    const std::vector<Engine::Ref<ValuableConfig>>& Configs() const { return configs; }

private:
    std::vector<Engine::Ref<ValuableConfig>> configs;

    BOOST_DESCRIBE_CLASS(WalletConfig, (Engine::Asset), (), (), (configs))
};

}  // namespace Orvex::Wallet
