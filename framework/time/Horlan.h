#pragma once

#include "engine/values/DateTime.h"
#include "framework/core/InitializableInstance.h"
#include "framework/core/SingletonInstance.h"
#include "framework/time/HorlanPersistentData.h"

namespace Orvex::HorlanLoop {

/// The game's clock: the device's one plus a saved offset, by which developers travel in time. Every rule that depends
/// on time asks here, never the device. Everything but the start-up throws before it is initialised.
class Horlan final : public Core::InitializableInstance, public Core::SingletonOf<Horlan> {
public:
    /// Names its step in the frame.
    struct HorlanUpdate {};

    Engine::Task<> InitializeAsync();

    Engine::DateTime UtcNow() const;
    void SetUtcNow(Engine::DateTime value);
    /// By the device's time zone.
    Engine::DateTime Now() const;
    void SetNow(Engine::DateTime value);

    Engine::TimeSpan TimeOffset() const;
    void SetTimeOffset(Engine::TimeSpan value);

private:
    Engine::Task<> LoadAsync();
    void ForgetImpossibleOffset();
    void Update();

    Engine::Ref<HorlanPersistentDataProvider> provider;
    float updateTime = 0;  // since the last tick
};

}  // namespace Orvex::HorlanLoop
