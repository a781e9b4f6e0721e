#pragma once

#include "framework/persistence/PersistentDataProvider.h"

#include <set>
#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct AnalyticsPersistentData : Orvex::PersistentData::IPersistentData {
    int Step = -1;  // of the last counted step of the first session
    std::set<std::string> SentSteps;
};
BOOST_DESCRIBE_STRUCT(AnalyticsPersistentData, (), (Step, SentSteps))

class AnalyticsPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<AnalyticsPersistentData> {
public:
    int Step() { return Data().Step; }
    const std::set<std::string>& SendSteps() { return Data().SentSteps; }

    bool IsAlreadySent(const std::string& id) { return Data().SentSteps.contains(id); }
    /// False when it was there already.
    bool MarkAsSend(const std::string& id) {
        const bool isNew = Data().SentSteps.insert(id).second;
        Save();
        return isNew;
    }
    int IncStep() {
        ++Data().Step;
        Save();
        return Data().Step;
    }
};

}  // namespace Contexts::Kernel::Persistent
