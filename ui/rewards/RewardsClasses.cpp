#include "ui/rewards/RewardsClasses.h"

#include "engine/fields/ClassInfo.h"
#include "ui/rewards/ChestOpenForm.h"
#include "ui/rewards/ChestRewardForm.h"
#include "ui/rewards/FlyingIconsForm.h"
#include "ui/rewards/SingleRewardForm.h"
#include "ui/rewards/UIArenaChestsPanel.h"
#include "ui/rewards/UIChestBig.h"
#include "ui/rewards/UISingleRewardInfo.h"

void RegisterRewardsClasses() {
    using Engine::Classes::Add;
    using namespace UI;
    Add<Forms::SingleRewardForm, Forms::MultipleRewardForm, Forms::ChestOpenForm, Forms::ChestRewardForm,
        Forms::FlyingIconsForm>();
    Add<Chests::UIGenericSingleRewardInfo, Chests::UISingleRewardInfo, Chests::UIChestRewardInfo,
        Chests::UIChestContentPanel, Chests::UIChestContentSlot, Chests::UIChestRewardsPanel,
        Chests::UIChestRewardSlot>();
    Add<FlyingIcon, UIArenaChest, UIArenaChestSlot, UIArenaChestsPanel, UIFlyingChest, UIChestBig>();
}
