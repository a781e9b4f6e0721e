#pragma once

#include "engine/canvas/Text.h"
#include "ui/defenders/EndEventPanelUI.h"
#include "ui/kit/forms/ListeningForm.h"

namespace UI::Forms {

/// The screen of the defenders' chest. While it is open it replaces the lobby's forms, and the defenders the lobby's
/// hero.
class LobbyDefenderChestForm final : public ListeningForm {
public:
    /// Closes the lobby's forms, which reopen when this one closes.
    static void OpenInPlaceOfLobby();

    /// Allows or forbids leaving. Tutorials keep the player here until they are over.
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
    bool hasTabChanged = false;  // so another tab's forms are already open

    BOOST_DESCRIBE_CLASS(
        LobbyDefenderChestForm, (ListeningForm), (), (),
        (infoButton, closeInfoButton, closeButton, closeButton2, infoPanel, timerText, endEventPanelUI))
};

}  // namespace UI::Forms
