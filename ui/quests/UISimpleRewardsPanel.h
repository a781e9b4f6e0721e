#pragma once

#include "engine/scene/GameObject.h"
#include "game/features/quests/QuestsConfig.h"
#include "game/meta/rewards/RewardsController.h"

#include <map>
#include <string>

namespace UI::Quests {

/// A quest's rewards in a row: each currency with its amount, anything else as a chest.
class UISimpleRewardsPanel : public Engine::Component {
public:
    using Sources = Contexts::Kernel::Controllers::RewardsController::FlyingIconSources;

    void Init(const std::vector<Engine::Ref<const Configs::ArenaProgressRewardConfig>>& rewards);
    /// The object from which each currency's icon flies, by id.
    const Sources& FlyingIconSources() const { return rewardPrefab; }

protected:
    virtual void ShowRandom(const Configs::RandomRewardInfo&) { chest->SetActive(true); }
    void Show(const std::string& id, const std::string& count);

private:
    Sources rewardPrefab;
    Engine::Ref<Engine::GameObject> chest;

    BOOST_DESCRIBE_CLASS(UISimpleRewardsPanel, (Engine::Component), (), (), (rewardPrefab, chest))
};

}  // namespace UI::Quests
