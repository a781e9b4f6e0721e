#include "game/app/FeaturesPersistentData.h"

#include <string_view>

#include <boost/describe/enum_to_string.hpp>

namespace Contexts::Kernel::Persistent {

using Configs::Features::FeatureId;
using Configs::Features::FeatureStatus;

FeatureStatus FeaturesPersistentDataProvider::GetFeatureStatus(FeatureId id) {
    const auto* stored = Data().Features.TryGet(std::string_view(boost::describe::enum_to_string(id, "")));
    return stored ? *stored : FeatureStatus::Pending;
}

void FeaturesPersistentDataProvider::SetFeatureStatus(FeatureId id, FeatureStatus status) {
    Data().Features.insert_or_assign(boost::describe::enum_to_string(id, ""), status);
    Save();
}

}  // namespace Contexts::Kernel::Persistent
