#pragma once

#include "engine/objects/Signal.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/features/portals/PortalsPersistentData.h"

namespace Contexts::Kernel::Controllers {
class ArenasController;
class CurrencyController;
class FeaturesController;
}  // namespace Contexts::Kernel::Controllers

namespace Tessaril::Modules::Portals {

/// The portals to the bosses: which are open, and what it costs to enter one.
///
/// A portal is open during the live event named after its boss. Another one refills the entry tokens each midnight.
class PortalsController final : public Engine::Object,
                                public ::Controllers::IController,
                                public ::Controllers::IStartableController,
                                public Orvex::IDisposable {
public:
    using Boss = Configs::CharacterVariant;
    static constexpr const char* TokenRegenerationLiveOpsId = "PortalsEntryTokenRegeneration";

    Engine::Task<> InitializeAsync() override;
    void Start() override;
    void Dispose() override { disposables.Dispose(); }

    bool IsFeatureEnabled() const;
    int PortalsEntryTokensCount() const;
    bool IsEnoughTokensToPlay(Boss boss) const;
    /// Null if the portal has no saved data yet.
    const PortalsPersistentData::ArenaData* FindPortal(Boss boss) const;
    bool IsOpen(Boss boss) const;

    // Notifications for the player.
    bool HasPortalNotification(Boss boss) const { return persistentData->HasPortalNotification(boss); }
    bool HasAnyPortalNotification() const { return persistentData->HasAnyPortalNotification(); }
    bool HasNewDayNotification() const { return persistentData->Data().NewDayNotifyActive; }
    /// True once the portals have been shown for the first time, not before.
    bool HasFirstShowNotification() const;
    bool RulesAccepted() const { return persistentData->Data().RulesAccepted; }
    Engine::Signal<Boss, bool> ChangeNotificationStatus;
    Engine::Signal<> ChangeGlobalNotificationStatus;

    /// Spends the tokens and loads the fight. Does nothing without enough tokens, or while a fight is already loading.
    void StartPortalGame(Boss boss);

    // Record what the player has seen.
    void OnShowPortal(Boss boss);
    void OnFirstShow();
    void OnPortalsTabClick();
    void AcceptRules();

private:
    template <class... Events>
    void UpdateOn();
    void UpdateLiveOps();
    void UpdateTokensLiveOpsStatus();
    void OnTokenRegenerationCompleted();

    Engine::Ref<PortalsDataProvider> persistentData;
    Engine::Ref<Contexts::Kernel::Controllers::ArenasController> arenasController;
    Engine::Ref<Contexts::Kernel::Controllers::FeaturesController> featuresController;
    Engine::Ref<Contexts::Kernel::Controllers::CurrencyController> currencyController;
    Engine::Task<> battleLoading;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Tessaril::Modules::Portals
