#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "ui/kit/forms/ListeningForm.h"

namespace UI::Forms {

/// The hero's panel at the top of the lobby: portrait, level and might.
class HeroStatsForm final : public ListeningForm {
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
        HeroStatsForm, (ListeningForm), (), (),
        (heroLevelLabel, heroExpLabel, heroPowerLabel, heroExpProgress, showPlayerProfileButton, avatar))
};

}  // namespace UI::Forms
