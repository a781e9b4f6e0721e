#include "game/battle/BattleClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/battle/configs/CommonData.h"
#include "game/battle/configs/GridData.h"
#include "game/battle/configs/StacksGeneratorConfig.h"
#include "game/battle/configs/StacksGeneratorData.h"

void AddBattleClasses() {
    Engine::Classes::Add<
        Configs::CommonData, Configs::GridData, Configs::Stacks::StacksGeneratorConfig, Configs::StacksGeneratorData>();
}
