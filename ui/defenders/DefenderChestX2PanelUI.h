#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/values/OrderedMap.h"
#include "game/features/defenders/DefenderChestConfig.h"

namespace UI::DefenderChest {

/// Offers to double the coins for gems or a video. "No" collects the plain amount; the cross only closes the panel.
class DefenderChestX2PanelUI final : public Engine::Component {
public:
    using X2Type = Configs::ChestInfo::X2Type;

    void Show(X2Type x2Type);
    void Hide() { GetGameObject().SetActive(false); }

protected:
    void OnCreated() override;

private:
    void Confirm(X2Type x2Type);

    Engine::OrderedMap<X2Type, Engine::Ref<Engine::Button>> buttonsDict;
    Engine::Ref<Engine::Button> crossButton;
    Engine::Ref<Engine::Button> noButton;
    Engine::Ref<Engine::Text> hardPriceText;

    BOOST_DESCRIBE_CLASS(
        DefenderChestX2PanelUI, (Engine::Component), (), (), (buttonsDict, crossButton, noButton, hardPriceText))
};

}  // namespace UI::DefenderChest
