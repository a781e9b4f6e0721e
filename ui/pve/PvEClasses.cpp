#include "ui/pve/PvEClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/features/portals/PortalsTriggers.h"
#include "ui/pve/LobbyPvEForm.h"
#include "ui/pve/PortalsRulesForm.h"
#include "ui/pve/PortalsTokensCountForm.h"
#include "ui/pve/PvEPrefightForm.h"
#include "ui/pve/PvEResultsForm.h"

void RegisterPvEClasses() {
    using Engine::Classes::Add;
    using namespace UI::Forms;
    Add<PvEResultsForm, PvE::UIPvEPlayerResultsPanel, PvE::UIPvERewardsPanel, PvE::UIPvERewardView>();
    Add<LobbyPvEForm, PvE::UIPvELobbyPortalView, PvEPrefightForm, PvEPrefightBossView>();
    Add<PortalsRulesForm, PortalsRulesAnim, PortalsTokensCountForm, UI::UIPortalsTokensResourcePanel,
        UI::PveTabButton>();
    using namespace Tessaril::Modules::Portals;
    Add<PortalsStatusTrigger, PortalsTokensRegenerationTrigger, PortalsFeatureTrigger>();
}
