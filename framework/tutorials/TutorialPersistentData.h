#pragma once

#include "framework/persistence/PersistentDataProvider.h"

#include <string>
#include <string_view>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orvex::TutorialSystem {

struct TutorialPersistentData : PersistentData::IPersistentData {
    std::vector<std::string> CompletedTutorials;  ///< in the order of completion
};
BOOST_DESCRIBE_STRUCT(TutorialPersistentData, (), (CompletedTutorials))

class TutorialPersistentDataProvider final : public PersistentData::PersistentDataProvider<TutorialPersistentData> {
public:
    TutorialPersistentDataProvider() { UseOrvexComponents(); }

    bool IsTutorialCompleted(std::string_view tutorialId);
    void CompleteTutorial(const std::string& tutorialId);
};

}  // namespace Orvex::TutorialSystem
