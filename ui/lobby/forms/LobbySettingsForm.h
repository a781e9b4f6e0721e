#pragma once

#include "engine/canvas/Toggle.h"
#include "ui/kit/forms/ListeningForm.h"

#include <functional>

/// Settings for music, sounds, vibration and the hero's look. The template hides what a desktop lacks: vibration, and
/// an app store to rate the game in.
class LobbySettingsForm final : public UI::Forms::ListeningForm {
protected:
    void FormOpening() override;

private:
    void OnSwitch(const Engine::Ref<Engine::Toggle>& toggle, std::function<void(bool)> handler);

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> blackoutButton;
    Engine::Ref<Engine::Button> returnButton;
    Engine::Ref<Engine::Button> feedbackButton;
    Engine::Ref<Engine::Toggle> musicToggle;
    Engine::Ref<Engine::Toggle> soundToggle;
    Engine::Ref<Engine::Toggle> vibroToggle;
    Engine::Ref<Engine::Toggle> genderToggle;

    BOOST_DESCRIBE_CLASS(
        LobbySettingsForm, (UI::Forms::ListeningForm), (), (),
        (closeButton, blackoutButton, returnButton, feedbackButton, musicToggle, soundToggle, vibroToggle,
         genderToggle))
};
