#pragma once

#include "game/app/FeatureActivationTrigger.h"

#include <boost/describe/class.hpp>

namespace Tessaril::Modules::DefenderChest {

/// Shows the defenders' chest to players who have got so far.
class DefenderChestFeatureTrigger final : public Configs::Features::FeatureActivationByProgressTrigger {
    BOOST_DESCRIBE_CLASS(
        DefenderChestFeatureTrigger, (Configs::Features::FeatureActivationByProgressTrigger), (), (), ())
};

}  // namespace Tessaril::Modules::DefenderChest
