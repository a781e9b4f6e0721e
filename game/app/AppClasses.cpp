#include "game/app/AppClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/app/FeatureActivationTrigger.h"
#include "game/app/installers/FirstPassInstaller.h"
#include "game/app/installers/KernelEntryPoint.h"
#include "game/app/installers/PipkinInstaller.h"
#include "game/app/installers/ServicesInstaller.h"
#include "game/app/loaders/ContextLoader.h"
#include "game/app/loaders/HoppingRow.h"
#include "game/app/loaders/KernelLoader.h"
#include "game/battle/BattleClasses.h"
#include "game/combat/CombatClasses.h"
#include "game/combat/views/FigureClasses.h"
#include "game/meta/MetaClasses.h"
#include "game/shared/ParticlesSystemsActivator.h"
#include "services/adapters/NuvraAdapter.h"
#include "services/analytics/NuvraAppsFlyerAnalytics.h"
#include "tutorials/TutorialClasses.h"
#include "ui/arenas/ArenasScreenClasses.h"
#include "ui/battle/BattleScreenClasses.h"
#include "ui/deck/DeckClasses.h"
#include "ui/kit/KitClasses.h"
#include "ui/lobby/LobbyClasses.h"
#include "ui/pve/PvEClasses.h"
#include "ui/quests/QuestsClasses.h"
#include "ui/rewards/RewardsClasses.h"

void AddAppClasses() {
    using Engine::Classes::Add;
    using namespace Configs::Features;
    using namespace Contexts::Kernel;
    Add<FeaturesLibrary, FeatureActivationByTutorTrigger, FeatureActivationyByMightTrigger>();
    Add<Installers::FirstPassInstaller, Installers::ServicesInstaller, Installers::PipkinInstaller,
        Installers::KernelEntryPoint>();
    Add<Loaders::KernelLoader, Loaders::ContextLoader, Loaders::HoppingRow>();
    Add<Abyssor::Helpers::ParticlesSystemsActivator>();

    Add<Orvex::Adapters::Nuvra::NuvraAdapterSettings>();
    Add<Orvex::Analytics::Nuvra::AppsFlyer::NuvraAppsFlyerAnalyticsSettings>();

    // Large areas keep lists of their own.
    AddBattleClasses();
    AddCombatClasses();
    AddArenasScreenClasses();
    AddBattleScreenClasses();
    AddKitClasses();
    AddFigureClasses();
    AddDeckClasses();
    AddLobbyClasses();
    AddPvEClasses();
    AddQuestsClasses();
    AddRewardsClasses();
    AddMetaClasses();
    AddTutorialClasses();
}
