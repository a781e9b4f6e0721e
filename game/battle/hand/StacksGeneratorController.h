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
    /// How many slots there are.
    int GeneratingStacksCount() const { return stacksGeneratorData->GeneratingStacksCount(); }
    /// Any slot that holds a stack; -1 when none does.
    int GetRandomNonEmptySlotIndex() const;

    /// Deals a new hand.
    void GenerateStacks();
    void ClearGeneratedStacks();

    /// Once in each of its turns the local player may have another hand for gems, each time for more of them.
    bool CanRefresh() const { return canRefresh; }
    int RefreshHardPrice() const { return refreshHardPrice; }

    // For tutorials.
    void SetStacksGenerator(
        Engine::Ref<const Configs::Stacks::AStackGeneratorCreatorSO> creator, Configs::Stacks::ChipWeights chipWeights);
    /// The next stacks to be dealt, before any that are drawn by chance.
    void SetNextStacks(std::vector<StackInfo> stacks);

private:
    void FillSlots();
    void Refresh();
    void OfferRefresh(bool offered);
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

/// Whether a hand offers a choice: three different stacks, and two colours on top.
bool HasSeveralDifferentChips(const StacksGeneratorController::Stacks& stacks);

}  // namespace Contexts::Game::Controllers
