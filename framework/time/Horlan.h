#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "framework/time/HorlanPersistentData.h"

namespace Orvex::HorlanLoop {

/// The game's clock: the device's clock plus a saved offset, with which developers travel in time. All rules that
/// depend on time use this clock, never the device's. Everything but `InitializeAsync` throws until that has completed.
class Horlan final : public Core::InitializableInstance, public Core::SingletonOf<Horlan> {
public:
    /// Marks the clock's step in the player loop.
    struct HorlanUpdate {};

    Engine::Task<> InitializeAsync();

    Engine::DateTime UtcNow() const;
    void SetUtcNow(Engine::DateTime value);
    /// Local time, in the device's time zone.
    Engine::DateTime Now() const;
    void SetNow(Engine::DateTime value);

    Engine::TimeSpan TimeOffset() const;
    void SetTimeOffset(Engine::TimeSpan value);

private:
    Engine::Task<> LoadAsync();
    void DropInvalidOffset();
    void Update();

    Engine::Ref<HorlanPersistentDataProvider> provider;
    float updateTime = 0;  // seconds since the last tick
};

}  // namespace Orvex::HorlanLoop
