#pragma once

#include "engine/values/DateTime.h"
#include "framework/persistence/PersistentDataProvider.h"

#include <vector>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct TimePersistentData : Orvex::PersistentData::IPersistentData {
    Engine::TimeSpan CheatTimeOffset;
    Engine::TimeSpan TotalPlaytime;
    std::vector<Engine::DateTime> VisitDates;  // one per launch
};
BOOST_DESCRIBE_STRUCT(TimePersistentData, (), (CheatTimeOffset, TotalPlaytime, VisitDates))

class TimePersistentDataProvider final : public Orvex::PersistentData::PersistentDataProvider<TimePersistentData> {
public:
    Engine::TimeSpan TotalPlaytime() { return Data().TotalPlaytime; }
    const std::vector<Engine::DateTime>& VisitDates() { return Data().VisitDates; }

    void SetCheatTimeOffset(Engine::TimeSpan value) {
        Data().CheatTimeOffset = value;
        Save();
    }
    void IncTotalPlaytime(Engine::TimeSpan value) {
        Data().TotalPlaytime += value;
        Save();
    }
    void AddVisitDate(Engine::DateTime value) {
        Data().VisitDates.push_back(value);
        Save();
    }
};

}  // namespace Contexts::Kernel::Persistent
