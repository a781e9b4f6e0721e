#pragma once

#include "game/app/FeatureActivationTrigger.h"

#include <boost/describe/class.hpp>

namespace Tessaril::Modules::DefenderChest {

/// Unlocks the defenders' chest when the player has made enough progress.
class DefenderChestFeatureTrigger final : public Configs::Features::FeatureActivationByProgressTrigger {
    BOOST_DESCRIBE_CLASS(
        DefenderChestFeatureTrigger, (Configs::Features::FeatureActivationByProgressTrigger), (), (), ())
};

}  // namespace Tessaril::Modules::DefenderChest
