/*
 * Keeps the current hand as a map from slot to stack and announces each change to it.
 * GenerateStacks clears the hand, fills it from queued stacks first and the generator after them,
 * and tries again if the result offers too little choice. A drop event takes one slot out, and
 * turn events decide whether a new hand can be bought. InitializeAsync has to finish before a
 * deal, since it supplies the number of slots and the generator.
 */
#include "game/battle/hand/StacksGeneratorController.h"

#include "framework/audio/Melodane.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/app/DataProvidersLocator.h"
#include "game/battle/configs/ChipsDataProvider.h"
#include "game/battle/configs/CommonDataProvider.h"
#include "game/battle/events/Announce.h"
#include "game/battle/events/TurnEvents.h"
#include "game/meta/ArenasController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/shared/Consts.h"
#include "game/shared/RandUtils.h"
#include "game/shared/Sounds.h"

#include <iterator>
#include <string>
#include <unordered_set>
#include <utility>

namespace Contexts::Game::Controllers {

using Configs::Wallet::Currency;
using Orvex::EventRouting::EventRouter;

Engine::Task<> StacksGeneratorController::InitializeAsync() {
    chipsDataProvider = DataProviders::Get<DataProviders::ChipsDataProvider>();
    const auto arenas = ::Controllers::Get<Kernel::Controllers::ArenasController>();
    stacksGeneratorData = arenas->GetArenaConfig()->StacksGenerator();
    SetStacksGenerator(stacksGeneratorData->StackGeneratorCreator(), chipsDataProvider->GetChipWieghts());
    auto& events = *EventRouter::Singleton();
    events.Subscribe<GameEvents::GeneratedStackDroppedEvent>(
        this, &StacksGeneratorController::OnStackDropped, disposables);
    events.Subscribe<GameEvents::TurnStartedEvent>(
        this,
        [this](const GameEvents::TurnStartedEvent& turn) {
            SetRefreshAllowed(turn.CurrentTurn == PlayerType::LocalPlayer);
        },
        disposables);
    events.Subscribe<GameEvents::TurnEndedEvent>(this, [this] { SetRefreshAllowed(false); }, disposables);
    events.Subscribe<GameEvents::StacksRefreshClickedEvent>(this, &StacksGeneratorController::Refresh, disposables);
    // Has to be set before SetRefreshAllowed, which compares this price with the balance and
    // announces it.
    refreshHardPrice = DataProviders::Get<DataProviders::CommonDataProvider>()->StacksRefreshHardPriceStart();
    SetRefreshAllowed(false);
    co_return;
}

void StacksGeneratorController::Dispose() { disposables.Dispose(); }

// The random number counts filled slots and isn't a slot number itself: with slots 0 and 2 filled,
// index 1 returns slot 2.
int StacksGeneratorController::GetRandomNonEmptySlotIndex() const {
    if (currentStacks.empty()) return -1;
    const int index = RandUtils::RangeExclusiveMax(0, static_cast<int>(currentStacks.size()));
    return std::next(currentStacks.begin(), index)->first;
}

// Replaces the generator chosen at the start. Stacks already queued stay and are still dealt
// first.
void StacksGeneratorController::SetStacksGenerator(
    Engine::Ref<const Configs::Stacks::AStackGeneratorCreatorSO> creator, Configs::Stacks::ChipWeights chipWeights) {
    stacksGenerator = creator->CreateStacksGenerator(std::move(chipWeights));
}

void StacksGeneratorController::SetNextStacks(std::vector<StackInfo> stacks) {
    // Drops what was still queued, so an empty list goes back to random stacks.
    forceNextStacks.assign(stacks.begin(), stacks.end());
}

void StacksGeneratorController::ClearGeneratedStacks() {
    // The hand is emptied before the first event, so handlers that look at CurrentStacks find it
    // empty.
    for (const auto& [slot, stack] : std::exchange(currentStacks, {})) {
        Announce(GameEvents::GeneratedStackRemovedEvent{slot, stack});
    }
    Announce(GameEvents::GeneratedStacksClearedEvent());
}

void StacksGeneratorController::GenerateStacks() {
    ClearGeneratedStacks();
    Orvex::MelodaneSystem::Melodane::Singleton()->Play(Sounds::ChipsDeal);

    constexpr int MaxAttempts = 10;
    int attempts = 0;
    // Hands that are turned down are never announced, as the events follow the loop. If the tenth
    // try succeeds, attempts stays at 9 and there is no warning; if it fails, attempts reaches 10
    // and that last hand is kept.
    do {
        FillSlots();
    } while (!HasSeveralDifferentChips(currentStacks) && ++attempts < MaxAttempts);
    if (attempts == MaxAttempts) {
        Orvex::Core::Logging::Trace::Warning("Failed to generate uniquie stacks. Will use repeating..");
    }

    // Walks a copy, because a handler may change currentStacks, and erasing the current entry
    // would break the loop.
    for (const auto& [slot, stack] : Stacks(currentStacks)) {
        Announce(GameEvents::GeneratedStackAddedEvent{slot, stack});
    }
    Announce(GameEvents::StacksGeneratedEvent{currentStacks});
}

void StacksGeneratorController::FillSlots() {
    // Needed on each retry, or slots left out this time would keep stacks from the hand before.
    currentStacks.clear();
    for (int slot = 0; slot < GeneratingStacksCount(); ++slot) {
        StackInfo stack;
        if (forceNextStacks.empty()) {
            stack = stacksGenerator->GenerateStack();
        } else {
            stack = std::move(forceNextStacks.front());
            forceNextStacks.pop_front();
        }
        // A stack that can't be dealt leaves its slot out of the map, and a queued one is used up
        // all the same. If the second of three is refused, the keys are 0 and 2.
        if (chipsDataProvider->CanBeDealt(stack)) currentStacks[slot] = std::move(stack);
    }
}

void StacksGeneratorController::OnStackDropped(const GameEvents::GeneratedStackDroppedEvent& dropped) {
    // The entry leaves the map before the event goes out, but its node still owns the stack for
    // the event to use. A slot that is already empty is ignored.
    const auto removed = currentStacks.extract(dropped.SlotIndex);
    if (!removed) return;
    Announce(GameEvents::GeneratedStackRemovedEvent{removed.key(), removed.mapped()});
}

// Announces the status even if it stays the same, since the price may have changed.
void StacksGeneratorController::SetRefreshAllowed(bool isAllowed) {
    const auto currencyController = ::Controllers::Get<Kernel::Controllers::CurrencyController>();
    canRefresh = isAllowed && currencyController->IsEnough(Currency::Hard, refreshHardPrice);
    Announce(GameEvents::StacksRefreshStatusEvent{canRefresh, refreshHardPrice});
}

void StacksGeneratorController::Refresh() {
    const auto currencyController = ::Controllers::Get<Kernel::Controllers::CurrencyController>();
    // The balance may have changed since canRefresh was set, so TrySpend has the last word. It
    // comes second so that nothing is spent when a refresh isn't allowed.
    if (!canRefresh || !currencyController->TrySpend(Currency::Hard, refreshHardPrice, Consts::Source::RerollHand, {}))
        return;
    GenerateStacks();
    // Raised after paying and before SetRefreshAllowed, which announces the new price. Starting at
    // 10 with 5 added, refreshes cost 10, 15 and 20. The next one has to wait for another turn of
    // the local player.
    refreshHardPrice += DataProviders::Get<DataProviders::CommonDataProvider>()->StacksRefreshHardPriceAdd();
    SetRefreshAllowed(false);
}

// Fewer than three filled slots can never pass. Three different stacks whose first layers are A, A
// and B do; with A, A and A they don't.
bool HasSeveralDifferentChips(const StacksGeneratorController::Stacks& stacks) {
    std::unordered_set<StackInfo> uniqueStacks;
    std::unordered_set<std::string> uniqueFirstChipIds;
    for (const auto& [slot, stack] : stacks) {
        uniqueStacks.insert(stack);
        if (!stack.Layers.empty()) uniqueFirstChipIds.insert(stack.Layers.front().Id);
    }
    return uniqueStacks.size() >= 3 && uniqueFirstChipIds.size() >= 2;
}

}  // namespace Contexts::Game::Controllers
