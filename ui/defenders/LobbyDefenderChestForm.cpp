/*
 * Runs the chest's screen on top of the lobby's scene. Opening it binds the buttons, follows the
 * clock and the event's state, and then shows either the running event or the panel for a finished
 * one. Closing brings the lobby back in the reverse way: the defenders go, the hero and the
 * lobby's forms return. Two flags steer the way out, one for whether the player may leave and one
 * for whether another tab caused the closing.
 */
#include "ui/defenders/LobbyDefenderChestForm.h"

#include "engine/scene/Scene.h"
#include "framework/audio/Melodane.h"
#include "framework/forms/FormManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/shared/CommonEvents.h"
#include "game/shared/Sounds.h"
#include "ui/defenders/DefenderChestCharactersUI.h"
#include "ui/lobby/LobbyEvents.h"
#include "ui/lobby/actions/LobbyPvPAction.h"
#include "ui/lobby/forms/LobbyTabsForm.h"
#include "ui/lobby/scene/UICharacterPlacer.h"

namespace UI::Forms {

using Contexts::Kernel::Controllers::DefenderChestController;
using Contexts::Kernel::Controllers::TimeController;
using Contexts::Lobby::Actions::LobbyPvPAction;
using Orvex::FormManagement::FormManager;
using Orvex::MelodaneSystem::Melodane;

void LobbyDefenderChestForm::OpenInPlaceOfLobby() {
    auto& forms = *FormManager::Singleton();
    CloseForm<LobbyTabsForm>(forms);
    LobbyPvPAction::CloseForms();
    OpenForm<LobbyDefenderChestForm>(forms);
}

void LobbyDefenderChestForm::FormOpening() {
    ListeningForm::FormOpening();
    // Reset on each opening, or an earlier tab change would keep FormClosing from reopening the
    // PvP forms.
    hasTabChanged = false;
    infoPanel->SetActive(false);
    OnClick(infoButton, [this] { infoPanel->SetActive(true); });
    OnClick(closeInfoButton, [this] { infoPanel->SetActive(false); });
    OnClick(closeButton, [this] { OnClose(); });
    OnClick(closeButton2, [this] { OnClose(); });
    BindBackKey(closeButton);
    Subscribe<CommonEvents::RealtimeSecTick>([this](const CommonEvents::RealtimeSecTick&) { ShowTimer(); });
    Subscribe<LobbyEvents::LobbyTabChangedEvent>([this](const LobbyEvents::LobbyTabChangedEvent&) {
        hasTabChanged = true;
        // Closes directly instead of through OnClose, so a tab change works even while the close
        // buttons are blocked. The flag is set first because FormClosing reads it.
        Close();
    });
    const auto chest = ::Controllers::Get<DefenderChestController>();
    const auto closeWithOldEvent = [this](bool hasBegun) {
        // Goes through OnClose, so a new event does not close the screen while leaving is
        // forbidden.
        if (hasBegun) OnClose();
    };
    disposables.Add(chest->ChangeState.Subscribe(this, closeWithOldEvent));
    // Fills in the time at once instead of waiting for the first tick.
    ShowTimer();
    ShowDefenders(chest->IsActive());
    chest->IsActive() ? endEventPanelUI->Hide() : endEventPanelUI->Show(chest->GetActiveReards());
    // The sound depends on the flag that the next line sets, so LevelUp plays on the first showing
    // and Click2 afterwards.
    Melodane::Singleton()->Play(chest->IsFirstShown() ? Sounds::Click2 : Sounds::LevelUp);
    if (!chest->IsFirstShown()) chest->SetIsFirstShown(true);
}

void LobbyDefenderChestForm::FormClosing() {
    ListeningForm::FormClosing();
    ShowDefenders(false);
    OpenForm<LobbyTabsForm>(*FormManager::Singleton());
    if (!hasTabChanged) LobbyPvPAction::OpenForms();
}

void LobbyDefenderChestForm::OnClose() {
    if (isActiveCloseButtons) Close();
}

void LobbyDefenderChestForm::ShowTimer() {
    const auto left = ::Controllers::Get<DefenderChestController>()->GetResetTimer();
    timerText->SetText(TimeController::ToShortFormattedTime(left));
}

/// Looks the objects up each time, because the lobby's scene is reloaded after each battle.
void LobbyDefenderChestForm::ShowDefenders(bool on) {
    if (const auto defenders = Engine::Scenes::FindComponent<DefenderChestCharactersUI>(true)) {
        defenders->GetGameObject().SetActive(on);
    }
    if (const auto hero = Engine::Scenes::FindComponent<UICharacterPlacer>(true)) hero->GetGameObject().SetActive(!on);
}

}  // namespace UI::Forms
