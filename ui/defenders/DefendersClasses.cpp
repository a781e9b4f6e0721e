#include "ui/defenders/DefendersClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/features/defenders/DefenderChestConfig.h"
#include "game/features/defenders/DefenderChestTriggers.h"
#include "ui/defenders/DefenderChestButton.h"
#include "ui/defenders/DefenderChestCharactersUI.h"
#include "ui/defenders/DefenderChestProgressUI.h"
#include "ui/defenders/LobbyDefenderChestForm.h"
#include "ui/defenders/MainChestUI.h"

void RegisterDefendersClasses() {
    using Engine::Classes::Add;
    Add<Configs::DefenderChestConfig, Tessaril::Modules::DefenderChest::DefenderChestFeatureTrigger>();
    Add<UI::Forms::LobbyDefenderChestForm, UI::Quests::DefenderChestButton, UI::DefenderChest::EndEventPanelUI>();
    Add<UI::DefenderChest::MainChestUI, UI::DefenderChest::SmallKeyUI, UI::DefenderChest::DefenderChestX2PanelUI>();
    Add<UI::DefenderChestProgressUI, UI::DefenderChest::SmallChestUI, UI::Quests::DefenderSmallChestRewardUI>();
    Add<UI::DefenderChestCharactersUI, UI::DefenderChestCharacterUI>();
}
