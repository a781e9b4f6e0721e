#include "ui/lobby/actions/LobbyInitAction.h"

#include "framework/forms/FormManager.h"
#include "ui/lobby/forms/LobbyTabsForm.h"

namespace Contexts::Lobby::Actions {

void LobbyInitAction::Enter() {
    using UI::Forms::LobbyTabType;
    const auto tabs = OpenForm<UI::Forms::LobbyTabsForm>(*Orvex::FormManagement::FormManager::Singleton());
    const bool isAtPortals = tabs && tabs->LatestLobbyTab() == LobbyTabType::PvE;
    FireEvent(isAtPortals ? "PvE" : "PvP");
}

}  // namespace Contexts::Lobby::Actions
