#pragma once

#include "engine/canvas/Image.h"
#include "engine/input/PointerHandlers.h"
#include "engine/objects/Signal.h"
#include "engine/values/OrderedMap.h"
#include "game/meta/rewards/ArenaProgressRewardConfig.h"

#include <string>

namespace Tessaril::Modules::TreasureRace::UI {

/// The prize at the end of a track.
class TreasureRaceRewardView final : public Engine::Component, public Engine::IClickHandler {
public:
    using Config = Engine::Ref<const ::Configs::ArenaProgressRewardConfig>;

    /// `reward` can be a currency, a card or a chest.
    void Init(const Config& reward);
    const Config& RewardConfig() const { return rewardConfig; }

    Engine::Signal<const TreasureRaceRewardView&>& Clicked() { return clicked; }
    void OnClick(const Engine::PointerEvent&) override { clicked(*this); }

private:
    Engine::Ref<Engine::Sprite> FindIcon() const;

    Engine::Ref<Engine::Image> image;
    Engine::OrderedMap<std::string, Engine::Ref<Engine::Sprite>> customIcons;  // replace those of the wallet

    Config rewardConfig;
    Engine::Signal<const TreasureRaceRewardView&> clicked;

    BOOST_DESCRIBE_CLASS(TreasureRaceRewardView, (Engine::Component), (), (), (image, customIcons))
};

}  // namespace Tessaril::Modules::TreasureRace::UI
