#pragma once

#include "ui/lobby/reminders/FeatureReminder.h"

#include <optional>

namespace Tessaril::Modules::TreasureRace::Notifications {

/// Reminds the player at the start of each race.
class TreasureRaceStart final : public ::Configs::FeatureReminder {
public:
    TreasureRaceStart() : FeatureReminder(::Configs::Features::FeatureId::TreasureRace) {}

private:
    std::vector<Engine::DateTime> FindFireDates() const override;

    BOOST_DESCRIBE_CLASS(TreasureRaceStart, (::Configs::FeatureReminder), (), (), ())
};

/// Base of reminders about the race that the player takes part in. They never appear after its end.
class CurrentRaceReminder : public ::Configs::FeatureReminder {
protected:
    CurrentRaceReminder() : FeatureReminder(::Configs::Features::FeatureId::TreasureRace) {}
    void SubscribeToMoreEvents() override;

private:
    std::vector<Engine::DateTime> FindFireDates() const final;
    virtual std::optional<Engine::DateTime> FindFireDate(Engine::DateTime start, Engine::DateTime end) const = 0;

    BOOST_DESCRIBE_CLASS(CurrentRaceReminder, (::Configs::FeatureReminder), (), (), ())
};

/// Reminds the player six hours before the race ends.
class TreasureRaceEnding final : public CurrentRaceReminder {
private:
    std::optional<Engine::DateTime> FindFireDate(Engine::DateTime start, Engine::DateTime end) const override;

    BOOST_DESCRIBE_CLASS(TreasureRaceEnding, (CurrentRaceReminder), (), (), ())
};

/// Reminds the player on the next morning at nine, from the race's second day on.
class TreasureRaceProgress final : public CurrentRaceReminder {
private:
    std::optional<Engine::DateTime> FindFireDate(Engine::DateTime start, Engine::DateTime end) const override;

    BOOST_DESCRIBE_CLASS(TreasureRaceProgress, (CurrentRaceReminder), (), (), ())
};

/// Reminds an idle player at the moment of dropping out of the places that win a chest.
class TreasureRaceOvertaken final : public CurrentRaceReminder {
private:
    void SubscribeToMoreEvents() override;
    std::optional<Engine::DateTime> FindFireDate(Engine::DateTime start, Engine::DateTime end) const override;

    BOOST_DESCRIBE_CLASS(TreasureRaceOvertaken, (CurrentRaceReminder), (), (), ())
};

}  // namespace Tessaril::Modules::TreasureRace::Notifications
