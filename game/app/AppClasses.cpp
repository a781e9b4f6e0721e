#include "game/app/AppClasses.h"

#include "engine/fields/ClassInfo.h"
#include "game/app/FeatureActivationTrigger.h"
#include "game/app/installers/FirstPassInstaller.h"
#include "game/app/installers/GdprInstaller.h"
#include "game/app/installers/KernelEntryPoint.h"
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
#include "services/ads/IronSourceAdvertisement.h"
#include "services/ads/MockAdvertisementPlatform.h"
#include "services/analytics/NuvraAppsFlyerAnalytics.h"
#include "services/consent/GdprService.h"
#include "services/consent/PolicyOperations.h"
#include "services/notifications/NuvraNotificationConfigs.h"
#include "services/notifications/SampleTriggers.h"
#include "services/purchasing/PurchasingConfig.h"
#include "services/sdk/TestStoreWindow.h"

void RegisterAppClasses() {
    using Engine::Classes::Add;
    using namespace Configs::Features;
    using namespace Contexts::Kernel;
    Add<FeaturesLibrary, FeatureActivationByTutorTrigger, FeatureActivationyByMightTrigger>();
    Add<Installers::FirstPassInstaller, Installers::GdprInstaller, Installers::ServicesInstaller,
        Installers::KernelEntryPoint>();
    Add<Loaders::KernelLoader, Loaders::ContextLoader, Loaders::HoppingRow>();
    Add<Abyssor::Helpers::ParticlesSystemsActivator>();

    Add<Orvex::Adapters::Nuvra::NuvraAdapterSettings>();
    Add<Orvex::Analytics::Nuvra::AppsFlyer::NuvraAppsFlyerAnalyticsSettings>();
    Add<Orvex::Advertisement::IronSourcePlatform::IronSourceAdvertisementSettings>();
    Add<Orvex::Advertisement::MockPlatform::MockAdvertisementPlatformSettings,
        Orvex::Advertisement::MockPlatform::MockAdvertisementView>();
    Add<Orvex::Purchasing::PurchasingConfig, Orvex::Purchasing::PurchasingProductsConfig,
        Orvex::Purchasing::PurchasingCountriesConfig>();
    Add<Sdk::TestStoreWindow>();
    Add<Orvex::Notifications::NotificationsConfig, Orvex::Notifications::NotificationGroupConfig,
        Orvex::Notifications::NotificationChannelConfig>();
    Add<Orvex::Notifications::Nuvra::NuvraNotificationConfig,
        Orvex::Notifications::Nuvra::NuvraNotificationVariantConfig,
        Orvex::Notifications::Nuvra::NuvraStandardNotificationConfig,
        Orvex::Notifications::Nuvra::NuvraStandardVariantNotificationConfig>();
    Add<Samples::Notifications::Triggers::DailyTrigger, Samples::Notifications::Triggers::TestTrigger>();
    Add<Orvex::Gdpr::GdprSettings, Orvex::Gdpr::Native::NativeGdprSettings>();

    // Large areas keep lists of their own.
    RegisterBattleClasses();
    RegisterCombatClasses();
    RegisterFigureClasses();
    RegisterMetaClasses();
}
