#include "ui/lobby/actions/LobbyPvEAction.h"

#include "game/app/ControllersLocator.h"
#include "game/features/portals/PortalsController.h"
#include "ui/lobby/actions/LobbyActions.h"
#include "ui/lobby/forms/StaticForms.h"
#include "ui/pve/LobbyPvEForm.h"
#include "ui/pve/PortalsTokensCountForm.h"

namespace Contexts::Lobby::Actions {

using namespace UI::Forms;

void LobbyPvEAction::Enter() {
    auto& forms = *FormManager::Singleton();
    forms.GetForm<LobbyTabsForm>()->SelectTab(LobbyTabType::PvE);
    if (!::Controllers::Get<Tessaril::Modules::Portals::PortalsController>()->IsFeatureEnabled()) {
        OpenForm<LobbyLockedPvEForm>(forms);
        return;
    }
    OpenForm<LobbyPvEForm>(forms);
    OpenForm<PortalsTokensCountForm>(forms);
}

void LobbyPvEAction::Exit() {
    auto& forms = *FormManager::Singleton();
    CloseForm<LobbyLockedPvEForm>(forms);
    CloseForm<LobbyPvEForm>(forms);
    CloseForm<PortalsTokensCountForm>(forms);
}

}  // namespace Contexts::Lobby::Actions
