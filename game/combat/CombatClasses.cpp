/*
 * Hands the engine's class registry the combat configs, grouped by kind: abilities, impactions,
 * buffs, equipment and heroes. This function adds just the classes listed as template arguments,
 * so a new config class of these kinds gets its entry in one of the calls.
 */
#include "game/combat/CombatClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/combat/configs/AbilitiesLibrary.h"
#include "game/combat/configs/BotNamesConfig.h"
#include "game/combat/configs/CapeConfig.h"
#include "game/combat/configs/HatConfig.h"
#include "game/combat/configs/HeroStatsLibrary.h"
#include "game/combat/configs/StaffConfig.h"
#include "game/combat/configs/buffs/ModifierBuffs.h"
#include "game/combat/configs/buffs/StatusBuffs.h"
#include "game/combat/configs/impactions/DamageImpactions.h"
#include "game/combat/configs/impactions/SupportImpactions.h"
#include "game/combat/views/StatusVisual.h"
#include "game/combat/visuals/AbilityUIVisualConfig.h"
#include "game/combat/visuals/AbilityVisualConfig.h"

void RegisterCombatClasses() {
    using namespace Configs;
    using namespace Configs::Abilities;
    using namespace Configs::Equipment;
    using Engine::Classes::Add;
    // The names come unqualified from the three namespaces above, so a class name declared in two
    // of them would be ambiguous and fail to compile.
    Add<AbilitiesLibrary, DeckAbilityConfig, StaffAbilityConfig>();
    Add<DamageImpaction, VampirismImpaction, CustomDamageImpaction, MultiDamageImpaction, ChipsStackImpaction>();
    Add<HealImpaction, AddBuffStepsImpaction, AddDebuffStepsImpaction, AntidoteImpaction, ApplyAllDotImpaction,
        ClearBuffsImpaction, CosmeticsSelfImpaction>();
    Add<MulGivenDamageBuff, MulTakenDamageDebuff, MulHealDebuff, FailChanceDebuff, IceArmorBuff, HealToDamageDebuff,
        SongOfForestBuff, DamageSelfDebuff, TotemSummonBuff>();
    Add<ShieldBuff, ColoredShieldBuff, DamageOverTimeDebuff, HealOverTimeBuff, LockAllAbilitiesDebuff, AddFlagDebuff>();
    // Hats and capes bring a class for their grades as well; the staff has only its own.
    Add<HatConfig, HatGradeConfig, CapeConfig, CapeGradeConfig, StaffConfig>();
    Add<HeroStatsLibrary, HeroLevelConfig, BotNamesConfig>();
}
