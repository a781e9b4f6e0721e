#include "ui/battle/BattleScreenClasses.h"

#include "engine/fields/ClassInfo.h"
#include "ui/battle/FlyInfoForm.h"
#include "ui/battle/GameHUD.h"
#include "ui/battle/GiveUpConfirmationForm.h"
#include "ui/battle/ResultsForm.h"
#include "ui/battle/UIDamageCounter.h"
#include "ui/battle/UIStacksRefreshButton.h"
#include "ui/battle/UITurnPlayerPlate.h"
#include "ui/battle/UITurnTimerLabel.h"
#include "ui/battle/WinLoseForm.h"

void AddBattleScreenClasses() {
    using namespace UI;
    Engine::Classes::Add<
        GameHUD, GameHUDPvE, UIAbilitiesPanel, UITurnPlayerPlate, UITurnTimerLabel, UIStacksRefreshButton>();
    Engine::Classes::Add<FlyInfoForm, UIFlyInfo, UIDamageCounter, GiveUpConfirmationForm, WinLoseForm, ResultsForm>();
}
