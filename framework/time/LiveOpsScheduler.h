#pragma once

#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "framework/time/LiveOpsConfig.h"
#include "framework/time/LiveOpsPersistentData.h"

#include <string>
#include <string_view>

namespace Orvex::HorlanLoop::LiveOps {

/// Starts and ends live events according to their time slots, and publishes an event for each change. A slot that was
/// missed entirely is cancelled. Everything but `InitializeAsync` throws until the scheduler is initialised.
class LiveOpsScheduler final : public Core::InitializableInstance, public Core::SingletonOf<LiveOpsScheduler> {
public:
    /// Marks the scheduler's step in the player loop.
    struct LiveOpsUpdate {};

    /// Loads configuration and slots, sets up all triggers, and processes what became due while the program was closed.
    Engine::Task<> InitializeAsync();

    bool CanSchedule(Engine::DateTime start, Engine::DateTime end) const;
    /// Replaces the slot with that id, whatever its state. Returns false if the time window is empty or already over.
    bool Schedule(const std::string& liveOpsId, Engine::DateTime start, Engine::DateTime end);
    void Cancel(const std::string& liveOpsId);
    void Complete(const std::string& liveOpsId);
    void Clear(const std::string& liveOpsId);
    void ClearAll();

    LiveOpsState GetState(std::string_view liveOpsId) const;
    /// Null when there is none.
    const LiveOpsSlot* TryGetSlot(std::string_view liveOpsId) const;
    const Engine::OrderedMap<std::string, LiveOpsSlot>& GetSlots() const;

    const LiveOpsConfig::TriggerList& GetTriggers() const;
    /// Returns the trigger with that id; null if there is none or it isn't a `T`.
    template <class T = LiveOpsTrigger>
    Engine::Ref<T> GetTrigger(std::string_view liveOpsId) const {
        return FindTrigger(liveOpsId).template As<T>();
    }
    void SetupAllTriggers();

private:
    Engine::Task<> LoadAsync();
    void Update();
    Engine::Ref<LiveOpsTrigger> FindTrigger(std::string_view liveOpsId) const;
    template <class Event>
    void End(const std::string& liveOpsId, std::string_view action);
    template <class Event>
    void SetStateAndPublish(
        const std::string& liveOpsId, const LiveOpsSlot& before, LiveOpsState state, std::string_view action);

    Engine::Ref<LiveOpsConfig> config;
    Engine::Ref<LiveOpsPersistentDataProvider> provider;
    Engine::DateTime lastUpdate;
};

}  // namespace Orvex::HorlanLoop::LiveOps
