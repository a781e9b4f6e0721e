#include "ui/battle/BattleScreenClasses.h"

#include "engine/fields/ClassInfo.h"
#include "ui/battle/FlyInfoForm.h"
#include "ui/battle/GameHUD.h"
#include "ui/battle/GiveUpConfirmationForm.h"
#include "ui/battle/ResultsForm.h"
#include "ui/battle/UIBossPlayerInfoPanel.h"
#include "ui/battle/UIComboNumberVisuals.h"
#include "ui/battle/UIDamageCounter.h"
#include "ui/battle/UIDefeatAdvice.h"
#include "ui/battle/UIDropsLeft.h"
#include "ui/battle/UIPlayerInfoPanel.h"
#include "ui/battle/UIStacksRefreshButton.h"
#include "ui/battle/UITurnTimerLabel.h"
#include "ui/battle/WinLoseForm.h"

void RegisterBattleScreenClasses() {
    using namespace UI;
    using Engine::Classes::Add;
    Add<GameHUD, GameHUDPvE, UITurnPlayerPlate, UITurnTimerLabel, UIDropsLeft, UIStacksRefreshButton,
        UIComboNumberVisuals>();
    Add<UIAbilitiesPanel, UIAbilityItem, UIStaffIcon>();
    Add<UIPlayerInfoPanel, UIPlayerInfoTooltip, UIBuffsPanel, UIBuffItem, UIRingParts>();
    Add<UIBossPlayerInfoPanel, UIBossHealthbarSplit>();
    Add<FlyInfoForm, UIFlyInfo, UIDamageCounter>();
    Add<WinLoseForm, UIWinLoseScreen, ResultsForm, UIResultsScreen, UIPlayerResultsPanel, UIDefeatAdvice>();
    Add<GiveUpConfirmationForm>();
}
