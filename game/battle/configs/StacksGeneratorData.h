/*
 * Pairs the size of a hand with the configuration whose generator can fill it.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "game/battle/configs/StacksGeneratorConfig.h"

#include <boost/describe/class.hpp>

namespace Configs {

/// An arena's hand.
class StacksGeneratorData final : public Engine::Asset {
public:
    /// The number of slots.
    int GeneratingStacksCount() const { return generatingStacksCount; }
    Engine::Ref<const Stacks::AStackGeneratorCreatorSO> StackGeneratorCreator() const { return stacksGenerator; }

private:
    // Stays 0, a hand without slots, unless the asset sets it.
    int generatingStacksCount = 0;
    Engine::Ref<Stacks::AStackGeneratorCreatorSO> stacksGenerator;

    // The fields have no setters; reflection reaches them through this list.
    BOOST_DESCRIBE_CLASS(StacksGeneratorData, (Engine::Asset), (), (), (generatingStacksCount, stacksGenerator))
};

}  // namespace Configs
