#pragma once

#include "engine/frame/Time.h"
#include "framework/core/CompositeDisposable.h"
#include "framework/core/IDisposable.h"
#include "framework/time/Horlan.h"
#include "game/app/IController.h"
#include "game/app/TimePersistentData.h"

#include <string>
#include <vector>

namespace Contexts::Kernel::Controllers {

/// The game's time: its clock, an event every second, the player's visits and playtime, and durations as text.
class TimeController final : public Engine::Object,
                             public ::Controllers::IController,
                             public ::Controllers::IApplicationFocusController,
                             public Orvex::IDisposable {
public:
    Engine::Task<> InitializeAsync() override;
    void OnApplicationFocus(bool focus) override;
    void Dispose() override { disposables.Dispose(); }

    /// The game's clock, in UTC.
    Engine::DateTime GetDateTime() const { return horlan->UtcNow(); }
    Engine::TimeSpan GetCheatTimeOffset() const { return horlan->TimeOffset(); }
    Engine::TimeSpan GetTotalPlaytime() const;
    const std::vector<Engine::DateTime>& GetVisitDates() const { return persistentData->VisitDates(); }
    /// Converts a time of the game's clock to the device's local time, which notifications go by.
    Engine::DateTime GetLocalTimeWithoutOffset(Engine::DateTime utc) const;

    static int FormatToStelarTime(int milliseconds);
    /// "2d 05h", "5h 07m", "7m 05s".
    static std::string ToShortFormattedTime(Engine::TimeSpan span);
    /// "3M", "2d", "45s": one unit, rounded up.
    static std::string ToShortestCeilTimeFromSecToYears(Engine::TimeSpan span);
    static std::string ToShortestCeilTimeFromSecToHours(Engine::TimeSpan span);
    /// "45s", "09m:05s", "12m", "26h:03m".
    static std::string ToTimeFromSecToHours(Engine::TimeSpan span);

private:
    Engine::TimeSpan SinceFocusChange() const;

    Engine::Ref<Orvex::HorlanLoop::Horlan> horlan;
    Engine::Ref<Persistent::TimePersistentDataProvider> persistentData;
    Orvex::Core::CompositeDisposable disposables;
    bool hasFocus = false;
    Engine::Time::Duration lastFocusChange{};
};

}  // namespace Contexts::Kernel::Controllers
