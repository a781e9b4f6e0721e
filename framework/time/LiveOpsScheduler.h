#pragma once

#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "framework/time/LiveOpsConfig.h"
#include "framework/time/LiveOpsPersistentData.h"

#include <string>
#include <string_view>

namespace Orvex::HorlanLoop::LiveOps {

/// Opens and closes the time windows of live events and tells everybody. A window that was missed entirely counts as
/// cancelled. Everything but the start-up throws before it is initialised.
class LiveOpsScheduler final : public Core::InitializableInstance, public Core::SingletonOf<LiveOpsScheduler> {
public:
    /// Names its step in the frame.
    struct LiveOpsUpdate {};

    /// Sets all triggers up at the end, and does what has become due while the program was closed.
    Engine::Task<> InitializeAsync();

    bool CanSchedule(Engine::DateTime start, Engine::DateTime end) const;
    /// Takes the place of the slot of that name, whatever its state. False when the window can't open any more.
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
    /// The trigger of that name, if it is a `T`.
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
    void End(const std::string& liveOpsId, std::string_view word);
    template <class Event>
    void Move(const std::string& liveOpsId, const LiveOpsSlot& before, LiveOpsState state, std::string_view word);

    Engine::Ref<LiveOpsConfig> config;
    Engine::Ref<LiveOpsPersistentDataProvider> provider;
    Engine::DateTime lastUpdate;
};

}  // namespace Orvex::HorlanLoop::LiveOps
