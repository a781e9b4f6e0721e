#pragma once

#include "framework/persistence/PersistentDataProvider.h"

#include <set>
#include <string>

#include <boost/describe.hpp>

namespace Contexts::Kernel::Persistent {

struct AnalyticsPersistentData : Orvex::PersistentData::IPersistentData {
    int Step = -1;  // the last counted step of the first session; -1: none yet
    std::set<std::string> SentSteps;
};
BOOST_DESCRIBE_STRUCT(AnalyticsPersistentData, (), (Step, SentSteps))

class AnalyticsPersistentDataProvider final
    : public Orvex::PersistentData::PersistentDataProvider<AnalyticsPersistentData> {
public:
    int Step() { return Data().Step; }
    const std::set<std::string>& SendSteps() { return Data().SentSteps; }

    bool IsAlreadySent(const std::string& id) { return Data().SentSteps.contains(id); }
    /// Returns false if the step was already marked.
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
