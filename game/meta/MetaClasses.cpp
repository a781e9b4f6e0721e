#include "game/meta/MetaClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/meta/ArenasLibrary.h"
#include "game/meta/BossArenaConfig.h"
#include "game/meta/CardsLibrary.h"
#include "game/meta/CurrencyConfig.h"
#include "game/meta/EquipmentLibrary.h"
#include "game/meta/rewards/BankChestConfig.h"
#include "game/meta/rewards/ChestsLibrary.h"

void RegisterMetaClasses() {
    using namespace Configs;
    Engine::Classes::Add<Wallet::CurrencyConfig>();
    Engine::Classes::Add<Wallet::BankChestConfig, ArenaProgressRewardConfig>();
    Engine::Classes::Add<Chests::ChestsLibrary, Chests::ChestSkinConfig, Chests::ChestContentConfig>();
    Engine::Classes::Add<ArenasLibrary, ArenaConfig, ArenaSkinConfig, BotConfig>();
    Engine::Classes::Add<BossArenasLibrary, BossArenaConfig, BossConfig, BossRewardsConfig>();
    Engine::Classes::Add<Equipment::EquipmentLibrary>();
    {
        using namespace Cards;
        Engine::Classes::Add<CardsLibrary, CardGradeConfig>();
        Engine::Classes::Add<DeckCardConfig, HatCardConfig, CapeCardConfig, StaffCardConfig>();
    }
}
