/*
 * Hands the figure and cast classes to the engine's class registry in one function, grouped into
 * configurations, player components, visuals and animator behaviours. A class that files are to
 * name has to be added here, along with the header that defines it.
 */
#include "game/combat/views/FigureClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/combat/views/AnimatedVisual.h"
#include "game/combat/views/AnimatorBehaviours.h"
#include "game/combat/views/AnimatorIntParamSetter.h"
#include "game/combat/views/ArenaSkinLoader.h"
#include "game/combat/views/BossWalker.h"
#include "game/combat/views/CameraShaker.h"
#include "game/combat/views/DamageRecieveAnimator.h"
#include "game/combat/views/GameCharacterEquipmentView.h"
#include "game/combat/views/MeshBoneFollower.h"
#include "game/combat/views/PlayerView.h"
#include "game/combat/views/RivalRobe.h"
#include "game/combat/visuals/AbilityUIVisualConfig.h"
#include "game/combat/visuals/CastVisualConfigs.h"

void RegisterFigureClasses() {
    using namespace Configs::Abilities;
    using namespace Contexts::Game;
    // The base `AbilityVisualConfig` is registered beside its derived kinds, while
    // `AbilityUIVisualConfig` is a separate asset that does not derive from it.
    Engine::Classes::Add<
        AbilityVisualConfig, AnimatedCastVisualConfig, ChipStackShootVisualConfig, InstantCastVisualConfig,
        InstantImpactVisualConfig, ProjectileVisualConfig, AbilityUIVisualConfig>();
    // The headers of `CharacterAbilityCaster` and `WinLoseCharacterAnimator` come in through
    // `PlayerView.h`, as does that of `StatusVisual` below.
    Engine::Classes::Add<PlayerView, CharacterAbilityCaster, WinLoseCharacterAnimator>();
    Engine::Classes::Add<AnimatedVisual, StatusVisual, AnimatorIntParamSetter>();
    Engine::Classes::Add<DamageRecieveAnimator, GameCharacterEquipmentView, RivalRobe, MeshBoneFollower>();
    Engine::Classes::Add<ArenaSkinLoader, CameraShaker, BossWalker>();
    Engine::Classes::Add<
        IntRandomizerBehaviour, IntSetterBehaviour, ResetTriggerWhilePlayingBehaviour, WeightedAnimSwitchBehaviour>();
}
