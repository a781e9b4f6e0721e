#include "ui/lobby/LobbyStateMachine.h"

#include "engine/values/Format.h"
#include "framework/events/EventRouter.h"
#include "framework/kernel/KernelApplication.h"
#include "framework/outline/StateMachineBuilder.h"
#include "game/app/BackButtonController.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "services/ads/AdvertisementEvents.h"
#include "ui/arenas/ArenaProgressForm.h"
#include "ui/deck/LobbyDeckForm.h"
#include "ui/lobby/actions/LobbyActions.h"
#include "ui/lobby/actions/LobbyBankActions.h"
#include "ui/lobby/actions/LobbyCardActions.h"
#include "ui/lobby/actions/LobbyChestActions.h"
#include "ui/lobby/actions/LobbyInitAction.h"
#include "ui/lobby/actions/LobbyPvEAction.h"
#include "ui/lobby/actions/LobbyPvPAction.h"
#include "ui/lobby/actions/LobbyScheduledForms.h"
#include "ui/lobby/actions/LobbyStartBattleAction.h"
#include "ui/lobby/forms/AdsNotAvailableForm.h"
#include "ui/lobby/forms/CurrencyCountForm.h"
#include "ui/lobby/forms/HeroStatsForm.h"
#include "ui/lobby/forms/LobbySettingsForm.h"
#include "ui/lobby/forms/MatchmakingForm.h"
#include "ui/lobby/forms/PlayerProfileForm.h"
#include "ui/lobby/forms/PopupTextForm.h"
#include "ui/lobby/forms/StaticForms.h"

namespace Contexts::Lobby {

using namespace Actions;
using namespace UI::Forms;
using Orvex::EventRouting::EventRouter;

void LobbyStateMachine::Build() {
    using LobbyDeckAction = LobbyTabAction<LobbyTabType::Deck, LobbyDeckForm, HeroStatsForm, CurrencyCountForm>;
    using LobbyClansAction = LobbyTabAction<LobbyTabType::Clans, LobbyClansForm>;
    using LobbyArenaProgressAction = LobbyOpenFormAction<LobbyEvents::ShowArenaProgress, ArenaProgressForm>;
    using LobbyShowMatchmakingAction = LobbyOpenFormAction<LobbyEvents::ShowMatchmaking, MatchmakingForm>;

    // clang-format off
    fsm = Orvex::Outline::StateMachineBuilder(Orvex::Kernel::KernelApplication::CurrentContext())
        .EventState(Events::Entry, States::Init)
        .EventState(Events::Bank, States::Bank)
        .EventState(Events::Deck, States::Deck)
        .EventState(Events::PvP, States::PvP)
        .EventState(Events::Clans, States::Clans)
        .EventState(Events::PvE, States::PvE)
        .StateBegin(States::Init)
            .Action<LobbyInitAction>()
            .Transition(Events::PvP, States::PvP)
            .Transition(Events::PvE, States::PvE)
        .StateEnd()
        .StateBegin(States::Bank)
            .Action<LobbyBankAction>()
            .Action<LobbyBankShowChestAction>()
        .StateEnd()
        .StateBegin(States::Deck)
            .Action<LobbyDeckAction>()
            .Action<LobbyCardChosenAction>()
            .Action<LobbyShowCardUpgradeAction>()
            .Action<LobbyShowSelectedCardAction>()
        .StateEnd()
        .StateBegin(States::PvP)
            .Action<LobbyPvPAction>()
            .Action<LobbyShowMatchmakingAction>()
            .Action<LobbyArenaProgressAction>()
            .Action<LobbyStartBattleAction>()
            .Action<LobbyCardChosenAction>()  // cards can be viewed and used here, too
            .Action<LobbyShowCardUpgradeAction>()
            .Action<LobbyShowChestOpenAction>()
            .Action<LobbyShowChestRewardAction>()
            .Action<LobbyCheckArenaChangedAction>()
            .Action<LobbyShowScheduledFormsAsyncAction>()
            .Action<LobbyCheckHeroLevelChangedAsyncAction>()
        .StateEnd()
        .StateBegin(States::Clans)
            .Action<LobbyClansAction>()
        .StateEnd()
        .StateBegin(States::PvE)
            .Action<LobbyPvEAction>()
        .StateEnd()
        .StateBegin(States::DefenderChest)  // never entered: `LobbyDefenderChestForm` opens without a state
            .Action<LobbyClansAction>()
        .StateEnd()
        .Build();
    // clang-format on
}

void LobbyStateMachine::Start() {
    fsm->Start();
    auto& router = *EventRouter::Singleton();
    router.Subscribe<LobbyEvents::ChangeLobbyTab>(this, &LobbyStateMachine::ChangeTab, disposables);
    const auto openForm = []<class Form>(Engine::Ref<Form>) {
        return [] { OpenForm<Form>(*Orvex::FormManagement::FormManager::Singleton()); };
    };
    router.Subscribe<LobbyEvents::ShowPlayerProfileEvent>(
        this, openForm(Engine::Ref<PlayerProfileForm>()), disposables);
    router.Subscribe<LobbyEvents::SettingsButtonClickedEvent>(
        this, openForm(Engine::Ref<LobbySettingsForm>()), disposables);
    // Wherever the video was offered.
    router.Subscribe<Orvex::Advertisement::RewardedVideoNotAvailableEvent>(
        this, openForm(Engine::Ref<AdsNotAvailableForm>()), disposables);
    router.Subscribe<LobbyEvents::NotEnoughCurrencyEvent>(this, OpenBank, disposables);
    ::Controllers::Get<Kernel::Controllers::BackButtonController>()->AddHandler(
        [] { EventRouter::Singleton()->Publish(LobbyEvents::ChangeLobbyTab{LobbyTabType::PvP}); }, disposables);
}

void LobbyStateMachine::Stop() {
    disposables.Dispose();
    fsm->Stop();
}

void LobbyStateMachine::ChangeTab(const LobbyEvents::ChangeLobbyTab& request) {
    using Configs::Features::FeatureId;
    const auto features = ::Controllers::Get<Kernel::Controllers::FeaturesController>();
    if (request.Tab == LobbyTabType::Bank && !features->IsEnabledFeature(FeatureId::Bank)) return;
    const auto id = Engine::Format("{0}", request.Tab);
    if (!fsm->IsActive() || fsm->CurrentState()->Id() == id) return;
    fsm->FireEvent(id);
    EventRouter::Singleton()->Publish(LobbyEvents::LobbyTabChangedEvent{request.Tab});
}

void LobbyStateMachine::OpenBank(const LobbyEvents::NotEnoughCurrencyEvent& event) {
    auto& router = *EventRouter::Singleton();
    router.Publish(LobbyEvents::ChangeLobbyTab{LobbyTabType::Bank});
    router.Publish(LobbyEvents::SelectBankGroupEvent{Configs::Bank::BankGroupOf(event.CurrencyType)});
    const auto popup = Orvex::FormManagement::FormManager::Singleton()->GetForm<PopupTextForm>();
    if (popup) popup->OpenWithNotEnoughCurrencyMessage(event.CurrencyType);
}

}  // namespace Contexts::Lobby
