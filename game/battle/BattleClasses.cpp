#include "game/battle/BattleClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/battle/BossFightEntryPoint.h"
#include "game/battle/GameEntryPoint.h"
#include "game/battle/board/Cell.h"
#include "game/battle/board/Chip.h"
#include "game/battle/board/HexTilemap.h"
#include "game/battle/board/InputRotator.h"
#include "game/battle/configs/ChipsLibrary.h"
#include "game/battle/configs/CommonData.h"
#include "game/battle/configs/GridData.h"
#include "game/battle/configs/StacksGeneratorConfig.h"
#include "game/battle/configs/StacksGeneratorData.h"
#include "game/battle/hand/StackGeneratorView.h"
#include "game/battle/hand/StackView.h"
#include "game/battle/look/ChipsHighlight.h"
#include "game/battle/look/ChipsMoveTweener.h"
#include "game/battle/look/ShaderGlobalRotationSetter.h"
#include "game/battle/simulation/SimulationEntryPoint.h"
#include "game/combat/ChipsFlowAudioConfig.h"
#include "game/combat/bots/BotAIData.h"

void RegisterBattleClasses() {
    using namespace Configs;
    using namespace Contexts::Game;
    Engine::Classes::Add<
        CommonData, ChipsLibrary, Chips::ChipData, ChipConsumeVisualConfig, GridData, StacksGeneratorData,
        Stacks::StacksGeneratorConfig>();
    Engine::Classes::Add<Audio::ChipsFlowAudioConfig>();
    Engine::Classes::Add<DummyBotAIData, SimplestBotAIData, NormalBotAIData, SmartBotAIData, CompositeBotAIData>();
    Engine::Classes::Add<Configs::SimulationConfig, SimulationEntryPoint>();
    Engine::Classes::Add<
        GameEntryPoint, BossFightEntryPoint, Cell, Chip, HexTilemap, InputRotator, StackGeneratorView, StackView>();
    Engine::Classes::Add<ChipsHighlight, ChipsMoveTweener, ShaderGlobalRotationSetter>();
}
