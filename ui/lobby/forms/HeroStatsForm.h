#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "ui/lobby/forms/LobbyForm.h"

namespace UI::Forms {

/// The hero at the top of the lobby: face, level and might.
class HeroStatsForm final : public LobbyForm {
protected:
    void FormOpening() override;

private:
    void RefreshMight();
    void RefreshLevel();
    void RefreshAvatar();

    Engine::Ref<Engine::Text> heroLevelLabel;
    Engine::Ref<Engine::Text> heroExpLabel;
    Engine::Ref<Engine::Text> heroPowerLabel;
    Engine::Ref<Engine::Image> heroExpProgress;
    Engine::Ref<Engine::Button> showPlayerProfileButton;
    Engine::Ref<Engine::Image> avatar;

    BOOST_DESCRIBE_CLASS(
        HeroStatsForm, (LobbyForm), (), (),
        (heroLevelLabel, heroExpLabel, heroPowerLabel, heroExpProgress, showPlayerProfileButton, avatar))
};

}  // namespace UI::Forms
