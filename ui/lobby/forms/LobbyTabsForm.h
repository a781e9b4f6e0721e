#pragma once

#include "ui/kit/UITabController.h"
#include "ui/lobby/LobbyTabType.h"
#include "ui/lobby/forms/LobbyForm.h"

#include <string>

namespace UI::Forms {

/// The bar of tabs at the bottom. It asks for places; the lobby's state machine goes there.
class LobbyTabsForm final : public LobbyForm {
public:
    void SelectTab(LobbyTabType tab);
    /// The tab that was chosen last, also in an earlier visit to the lobby.
    LobbyTabType LatestLobbyTab() const { return latestLobbyTab; }

protected:
    void FormOpening() override;

private:
    static void OnTabChanged(const std::string& tabId);
    void LockClosedTabs();

    Engine::Ref<UITabController> tabController;
    LobbyTabType latestLobbyTab = LobbyTabType::PvP;

    BOOST_DESCRIBE_CLASS(LobbyTabsForm, (LobbyForm), (), (), (tabController))
};

}  // namespace UI::Forms
