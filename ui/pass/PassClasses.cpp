#include "ui/pass/PassClasses.h"

#include "engine/fields/ClassInfo.h"
#include "ui/pass/BattlePassForm.h"

void RegisterPassClasses() {
    using namespace UI::BattlePass;
    using Engine::Classes::Add;
    Add<Configs::BattlePassConfig>();
    Add<UI::Forms::BattlePassForm, InfoBlockForm, BattlePassButton>();
    Add<BattlePassRowElement, BattlePassRewards, BattlePassReward, BattlePassRewardInfo, BattlePassIcons>();
    Add<BattlePassProgressBar, BattlePassProgressBarMark>();
    Add<BattlePassExtraRewards, BattlePassExtraRewardsPack, BattlePassOfferButton, BattlePassSpecialRewardsPanel>();
}
