#pragma once

#include "engine/canvas/Text.h"
#include "ui/defenders/EndEventPanelUI.h"
#include "ui/kit/forms/ListeningForm.h"

namespace UI::Forms {

/// The defenders' chest takes the lobby's place while it is open: the player's hero practises above it.
class LobbyDefenderChestForm final : public ListeningForm {
public:
    /// Closes the arena's forms, which come back when this one closes.
    static void OpenInPlaceOfLobby();

    /// Lessons keep the player here until they are over.
    void ChangeExitButtonState(bool state) { isActiveCloseButtons = state; }

protected:
    void FormOpening() override;
    void FormClosing() override;

private:
    void OnClose();
    void ShowTimer();
    static void ShowDefenders(bool on);

    Engine::Ref<Engine::Button> infoButton;
    Engine::Ref<Engine::Button> closeInfoButton;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> closeButton2;
    Engine::Ref<Engine::GameObject> infoPanel;
    Engine::Ref<Engine::Text> timerText;
    Engine::Ref<DefenderChest::EndEventPanelUI> endEventPanelUI;

    bool isActiveCloseButtons = true;
    bool hasTabChanged = false;  // another tab has its own forms open by now

    BOOST_DESCRIBE_CLASS(
        LobbyDefenderChestForm, (ListeningForm), (), (),
        (infoButton, closeInfoButton, closeButton, closeButton2, infoPanel, timerText, endEventPanelUI))
};

}  // namespace UI::Forms
