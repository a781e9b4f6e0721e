#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/values/OrderedMap.h"
#include "framework/audio/AudioId.h"
#include "game/combat/configs/CharacterVariant.h"
#include "ui/kit/forms/UnskippableForm.h"
#include "ui/pve/UIPvERewardsPanel.h"

#include <string>
#include <vector>

namespace UI::Forms {

class PvEPrefightBossView final : public Engine::Component {
public:
    void SetupView(int lvl) const;

private:
    Engine::Ref<Engine::Text> lvlLabel;

    BOOST_DESCRIBE_CLASS(PvEPrefightBossView, (Engine::Component), (), (), (lvlLabel))
};

/// The window before a boss fight: the boss's strength, the rewards of its phases and the start button.
class PvEPrefightForm final : public UnskippableForm {
public:
    void OpenWithArgs(
        bool portalActive, Configs::CharacterVariant character, const std::vector<PvERewardData>& rewards,
        int entryTokensPrice);

protected:
    void FormOpened() override;

private:
    void ShowStrength() const;
    void ShowStart(bool portalActive) const;
    /// Returns the start button's text: the price, or the weekday on which the boss wakes up.
    std::string GetStartButtonText(bool portalActive) const;
    void StartFight() const;

    Engine::OrderedMap<Configs::CharacterVariant, Engine::Ref<PvEPrefightBossView>> bossesViews;
    Engine::Ref<PvE::UIPvERewardsPanel> rewardsPanel;
    Engine::Ref<Engine::Button> startButton;
    Engine::Ref<Engine::Text> mightLabel;
    Engine::Ref<Engine::Text> healthLabel;
    Engine::Ref<Engine::Text> damageLabel;
    Engine::Ref<Engine::Text> playButtonLabel;
    Engine::Ref<Engine::Image> startButtonTokenImage;
    Orvex::MelodaneSystem::AudioId startPortalButtonClick;

    Configs::CharacterVariant currentCharacter = {};
    int price = 0;

    BOOST_DESCRIBE_CLASS(
        PvEPrefightForm, (UnskippableForm), (), (),
        (bossesViews, rewardsPanel, startButton, mightLabel, healthLabel, damageLabel, playButtonLabel,
         startButtonTokenImage, startPortalButtonClick))
};

}  // namespace UI::Forms
