#include "game/meta/MetaClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/meta/ArenasLibrary.h"
#include "game/meta/BossArenaConfig.h"
#include "game/meta/CardsLibrary.h"
#include "game/meta/CurrencyConfig.h"

void AddMetaClasses() {
    using namespace Configs;
    Engine::Classes::Add<Wallet::CurrencyConfig>();
    Engine::Classes::Add<ArenasLibrary, ArenaConfig, ArenaSkinConfig, BotConfig>();
    Engine::Classes::Add<BossArenasLibrary, BossArenaConfig, BossConfig>();
    {
        using namespace Cards;
        Engine::Classes::Add<CardsLibrary, CardGradeConfig>();
        Engine::Classes::Add<DeckCardConfig, HatCardConfig, CapeCardConfig, StaffCardConfig>();
    }
}
