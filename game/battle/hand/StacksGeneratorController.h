#pragma once

#include "engine/objects/Object.h"
#include "engine/tasks/Task.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "game/app/IController.h"
#include "game/battle/configs/StacksGeneratorData.h"
#include "game/battle/events/HandEvents.h"
#include "game/battle/rules/IStacksGenerator.h"
#include "game/battle/rules/StackInfo.h"

#include <deque>
#include <map>
#include <memory>
#include <vector>

namespace DataProviders {
class ChipsDataProvider;
}

namespace Contexts::Game::Controllers {

/// The hand: numbered slots with the stacks that can be dropped. Both sides of a duel draw from it.
class StacksGeneratorController final : public Engine::Object,
                                        public ::Controllers::IController,
                                        public Orvex::IDisposable {
public:
    using LayerInfo = Controllers::LayerInfo;
    using StackInfo = Controllers::StackInfo;
    using Stacks = std::map<int, StackInfo>;

    Engine::Task<> InitializeAsync() override;
    void Dispose() override;

    /// By slot; a slot whose stack was dropped is missing until the next deal.
    const Stacks& CurrentStacks() const { return currentStacks; }
    bool HasStacks() const { return !currentStacks.empty(); }
    /// The number of slots.
    int GeneratingStacksCount() const { return stacksGeneratorData->GeneratingStacksCount(); }
    /// Returns a random slot that holds a stack, or -1.
    int GetRandomNonEmptySlotIndex() const;

    /// Deals a new hand.
    void GenerateStacks();
    void ClearGeneratedStacks();

    /// Whether the local player can buy a new hand for gems now: once per turn, at a price that rises each time.
    bool CanRefresh() const { return canRefresh; }
    int RefreshHardPrice() const { return refreshHardPrice; }

    // For tutorials.
    void SetStacksGenerator(
        Engine::Ref<const Configs::Stacks::AStackGeneratorCreatorSO> creator, Configs::Stacks::ChipWeights chipWeights);
    /// Sets the next stacks to be dealt, ahead of random ones. A hand that offers no choice is dealt anew, which uses
    /// up its stacks.
    void SetNextStacks(std::vector<StackInfo> stacks);

private:
    void FillSlots();
    void Refresh();
    void SetRefreshAllowed(bool isAllowed);
    void OnStackDropped(const GameEvents::GeneratedStackDroppedEvent& dropped);

    Engine::Ref<DataProviders::ChipsDataProvider> chipsDataProvider;
    Engine::Ref<const Configs::StacksGeneratorData> stacksGeneratorData;
    std::unique_ptr<Configs::Stacks::IStacksGenerator> stacksGenerator;
    Stacks currentStacks;
    std::deque<StackInfo> forceNextStacks;
    bool canRefresh = false;
    int refreshHardPrice = 0;
    Orvex::Core::CompositeDisposable disposables;
};

/// Whether a hand offers a choice: at least three different stacks, and two different colours on top.
bool HasSeveralDifferentChips(const StacksGeneratorController::Stacks& stacks);

}  // namespace Contexts::Game::Controllers
