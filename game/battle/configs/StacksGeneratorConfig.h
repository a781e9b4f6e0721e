#pragma once

#include "engine/assets/Asset.h"
#include "game/battle/rules/IStacksGenerator.h"

#include <memory>
#include <optional>

#include <boost/describe.hpp>

namespace Configs::Stacks {

/// A configuration that creates stack generators.
class AStackGeneratorCreatorSO : public Engine::Asset {
public:
    virtual std::unique_ptr<IStacksGenerator> CreateStacksGenerator(ChipWeights chipWeights) const = 0;

    BOOST_DESCRIBE_CLASS(AStackGeneratorCreatorSO, (Engine::Asset), (), (), ())
};

/// Which chips a random layer must not repeat.
enum class ChipsRepeatRestriction {
    DissallowAny = 0,       ///< those of any layer above it
    DissallowOnlyNext = 1,  ///< those of the layer right above it
    AllowAny = 2,
};
BOOST_DESCRIBE_ENUM(ChipsRepeatRestriction, DissallowAny, DissallowOnlyNext, AllowAny)

/// The limits of random stacks, all inclusive.
class StacksGeneratorConfig final : public AStackGeneratorCreatorSO {
public:
    std::unique_ptr<IStacksGenerator> CreateStacksGenerator(ChipWeights chipWeights) const override;

    int LayersMin() const { return layersMin; }
    int LayersMax() const { return layersMax; }
    int LayerChipsMin() const { return layerChipsMin; }
    int LayerChipsMax() const { return layerChipsMax; }
    std::optional<int> TotalChipsMin() const { return totalChipsMin; }
    ChipsRepeatRestriction ChipsRepeat() const { return chipsRepeat; }

private:
    int layersMin = 0;
    int layersMax = 0;
    int layerChipsMin = 0;
    int layerChipsMax = 0;
    std::optional<int> totalChipsMin;
    ChipsRepeatRestriction chipsRepeat = ChipsRepeatRestriction::AllowAny;

    BOOST_DESCRIBE_CLASS(
        StacksGeneratorConfig, (AStackGeneratorCreatorSO), (), (),
        (layersMin, layersMax, layerChipsMin, layerChipsMax, totalChipsMin, chipsRepeat))
};

}  // namespace Configs::Stacks
