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

/// The portals to the bosses: which are open, and what it takes to go through one.
///
/// A portal is open while the live event called like its boss is on. Tokens come back each midnight, the same way.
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
    /// None before the first look at it.
    const PortalsPersistentData::ArenaData* FindPortal(Boss boss) const;
    bool IsOpen(Boss boss) const;

    // What calls for the player.
    bool HasPortalNotification(Boss boss) const { return persistentData->HasPortalNotification(boss); }
    bool HasAnyPortalNotification() const { return persistentData->HasAnyPortalNotification(); }
    bool HasNewDayNotification() const { return persistentData->Data().NewDayNotifyActive; }
    /// True after the portals were shown for the first time.
    bool HasFirstShowNotification() const;
    bool RulesAccepted() const { return persistentData->Data().RulesAccepted; }
    Engine::Signal<Boss, bool> ChangeNotificationStatus;
    Engine::Signal<> ChangeGlobalNotificationStatus;

    /// Takes the tokens and goes to the fight. Does nothing when there are too few, or while the way has begun.
    void StartPortalGame(Boss boss);

    // The player has seen something.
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
    Engine::Task<> entering;
    Orvex::Core::CompositeDisposable disposables;
};

}  // namespace Tessaril::Modules::Portals
