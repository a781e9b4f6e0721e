#include "ui/deck/DeckClasses.h"

#include "engine/fields/ClassInfo.h"
#include "ui/deck/DeckWidgets.h"
#include "ui/deck/ItemUpgradeForms.h"
#include "ui/deck/LobbyDeckForm.h"
#include "ui/deck/SelectedCardForm.h"
#include "ui/deck/UICardIcon.h"
#include "ui/deck/UICardInfo.h"
#include "ui/deck/UIDeckHeroStatsView.h"
#include "ui/deck/UIDeckSlotsPanel.h"
#include "ui/deck/UIEquipSlotsPanel.h"
#include "ui/deck/UIPortraitHat.h"

void RegisterDeckClasses() {
    using Engine::Classes::Add;
    using namespace UI;
    using namespace UI::Forms;
    Add<UICardIcon, UICardInfo, UICardFragmentsProgress, UICardUpgradeAvailableBadge, UIHasCardsUpgradeBadge>();
    Add<LobbyDeckForm, UISelectAbilitiesPanel, UISelectEquipmentPanel>();
    Add<UIDeckSlot, UIDeckSlotsPanel, UIEquipSlot, UIEquipSlotsPanel, UIDeckHeroStatsView, UIHealthChangedPanel>();
    Add<SelectedCardForm, UISelectedCard, AbilityUpgradeForm, HatUpgradeForm, CapeUpgradeForm>();
    Add<UIStaffInfoCard, UITooltipByClickActivator, UIPortraitHat>();
}
