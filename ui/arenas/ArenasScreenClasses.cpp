#include "ui/arenas/ArenasScreenClasses.h"

#include "engine/fields/ClassInfo.h"
#include "ui/arenas/ArenaProgressForm.h"
#include "ui/arenas/UIHasArenaRewardBadge.h"

void RegisterArenasScreenClasses() {
    using namespace UI::ArenaProgress;
    Engine::Classes::Add<
        UI::Forms::ArenaProgressForm, UIArenaProgressBar, UIArenaProgressDegree, UIArenaProgress, UIArenaInfoPanel,
        UIArenaAvailableRewardsPanel, UIArenaRewardsPanel, UIArenaProgressReward, UIRewardCountIcon,
        UIHasArenaRewardBadge>();
}
