#include "game/app/ControllersLocator.h"

#include "engine/frame/Log.h"
#include "engine/tasks/Waits.h"
#include "engine/values/Format.h"
#include "engine/values/TypeName.h"
#include "framework/core/IDisposable.h"
#include "game/app/BackButtonController.h"
#include "game/app/FeaturesController.h"
#include "game/app/SettingsController.h"
#include "game/app/TimeController.h"
#include "game/combat/AudioController.h"
#include "game/features/bank/BankController.h"
#include "game/features/bank/DailyOffersController.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/features/offers/LobbyOffersController.h"
#include "game/features/pass/BattlePassController.h"
#include "game/features/portals/PortalsController.h"
#include "game/features/quests/QuestChestController.h"
#include "game/features/quests/QuestsController.h"
#include "game/features/race/TreasureRaceController.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/ArenasController.h"
#include "game/meta/CardsController.h"
#include "game/meta/DeckController.h"
#include "game/meta/EquipmentController.h"
#include "game/meta/HeroStatsController.h"
#include "game/meta/rewards/ArenaRewardsController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/meta/rewards/RewardsController.h"

#include <algorithm>
#include <typeinfo>

namespace Controllers {

using Engine::AnyTask;
using Engine::Own;
using Engine::Ref;
using Engine::Task;

namespace {

/// Controllers that are unregistered together still refer to one another while they are disposed, so each lives until
/// the end of the frame, like destroyed scene objects.
Task<> DestroyAtEndOfFrame(Own<IController>) { co_await Engine::NextStep(Engine::TaskStep::EndOfFrame); }

}  // namespace

/// The controllers are always called in this order.
ControllersLocator::ControllersLocator() {
    using namespace Contexts::Kernel::Controllers;
    members.push_back(Engine::Make<FeaturesController>());
    members.push_back(Engine::Make<TimeController>());
    members.push_back(Engine::Make<DeckController>());
    members.push_back(Engine::Make<CardsController>());
    members.push_back(Engine::Make<ChestsController>());
    members.push_back(Engine::Make<ArenasController>());
    members.push_back(Engine::Make<RewardsController>());
    members.push_back(Engine::Make<CurrencyController>());
    members.push_back(Engine::Make<EquipmentController>());
    members.push_back(Engine::Make<HeroStatsController>());
    members.push_back(Engine::Make<DailyOffersController>());
    members.push_back(Engine::Make<ArenaRewardsController>());
    members.push_back(Engine::Make<BankController>());
    members.push_back(Engine::Make<QuestsController>());
    members.push_back(Engine::Make<QuestChestController>());
    members.push_back(Engine::Make<SettingsController>());
    members.push_back(Engine::Make<AnalyticsController>());
    members.push_back(Engine::Make<Contexts::Game::Controllers::AudioController>());
    members.push_back(Engine::Make<BackButtonController>());
    members.push_back(Engine::Make<DefenderChestController>());
    members.push_back(Engine::Make<Tessaril::Modules::TreasureRace::TreasureRaceController>());
    members.push_back(Engine::Make<BattlePassController>());
    members.push_back(Engine::Make<Tessaril::Modules::Portals::PortalsController>());
    members.push_back(Engine::Make<LobbyOffersController>());
}

template <class T, class Action>
void ControllersLocator::ForEach(Action action) {
    for (std::size_t i = 0; i < members.size(); ++i) {
        if (auto* controller = dynamic_cast<T*>(members[i].Get())) action(*controller);
    }
}

Task<> ControllersLocator::InitializeAsync() {
    std::vector<AnyTask> tasks;
    ForEach<IController>([&](auto& controller) { tasks.push_back(controller.InitializeAsync()); });
    co_await Engine::WhenAll(std::move(tasks));
    isInitialized = true;
}

void ControllersLocator::Start() {
    ForEach<IStartableController>([](auto& controller) { controller.Start(); });
}
void ControllersLocator::Update() {
    ForEach<IUpdatableController>([](auto& controller) { controller.Update(); });
}
void ControllersLocator::OnApplicationFocus(bool value) {
    ForEach<IApplicationFocusController>([=](auto& controller) { controller.OnApplicationFocus(value); });
}
void ControllersLocator::Dispose() {
    ForEach<Orvex::IDisposable>([](auto& controller) { controller.Dispose(); });
}

Task<> ControllersLocator::Register(Own<IController> controller, bool isTaken) {
    auto& added = *controller;
    if (isTaken) {
        Engine::Log::Error(
            Engine::Format("Controller with type '{0}' is already registered.", Engine::FullTypeName(typeid(added))));
        return {};
    }
    Add(std::move(controller));
    return added.InitializeAsync();
}

void ControllersLocator::Add(Own<IController> controller) {
    if (freeSlots.empty()) {
        members.push_back(std::move(controller));
    } else {
        members[freeSlots.back()] = std::move(controller);
        freeSlots.pop_back();
    }
}

void ControllersLocator::Unregister(Ref<IController> controller, std::string_view type) {
    if (!controller) return Engine::Log::Error(Engine::Format("Controller '{0}' already unregistered.", type));
    const auto found = std::ranges::find(members, controller.Get(), &Own<IController>::Get);
    auto removed = std::move(*found);
    freeSlots.push_back(static_cast<std::size_t>(found - members.begin()));
    if (freeSlots.size() == members.size()) {
        members.clear();
        freeSlots.clear();
    }
    auto* disposable = dynamic_cast<Orvex::IDisposable*>(removed.Get());
    DestroyAtEndOfFrame(std::move(removed)).Forget();
    if (disposable) disposable->Dispose();
}

}  // namespace Controllers
