#include "game/shared/Times.h"

#include "engine/values/Format.h"

#include <cmath>

using Engine::DateTime;
using Engine::Format;
using Engine::TimeSpan;

std::string TimeSpanExtension::Convert(TimeSpan span) {
    constexpr int MaxHours = 48;  // beyond that, days
    const int hours = static_cast<int>(span.TotalHours());
    if (hours >= MaxHours) return Format("{0} {1}", static_cast<int>(std::ceil(span.TotalDays())), DAY_KEY);
    if (hours > 0) {
        const int minutes = span.Minutes();
        return Format("{0}{1} ", hours, HOURS_KEY) + (minutes > 0 ? Format("{0}{1}", minutes, MINUTES_KEY) : "");
    }
    const int seconds = static_cast<int>(span.TotalSeconds());
    if (seconds < 60) return Format("{0}{1}", seconds, SECONDS_KEY);
    return Format("{0}{1} {2}{3}", span.Minutes(), MINUTES_KEY, span.Seconds(), SECONDS_KEY);
}

DateTime TimeUtils::FixSilentTimeOfDay(DateTime localTime) {
    const TimeSpan silenceEndTimeOfDay(9, 0, 0);
    return localTime.TimeOfDay() < silenceEndTimeOfDay ? SetTimeOfDay(localTime, silenceEndTimeOfDay) : localTime;
}

DateTime TimeUtils::SetTimeOfDay(DateTime dateTime, TimeSpan timeOfDay) { return dateTime.Date() + timeOfDay; }
