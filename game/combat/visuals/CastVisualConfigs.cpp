#include "game/combat/visuals/CastVisualConfigs.h"

#include "game/combat/visuals/CastVisuals.h"

#include <memory>

namespace Configs::Abilities {
namespace {

template <class Visual>
std::shared_ptr<Contexts::Game::AbilityVisual> MakeVisual() {
    return std::make_shared<Visual>();
}

}  // namespace

using VisualMaker = AbilityVisualConfig::VisualMaker;

VisualMaker AnimatedCastVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::AnimatedCastVisual>; }
VisualMaker ChipStackShootVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::ChipStackShootVisual>; }
VisualMaker InstantCastVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::InstantCastVisual>; }
VisualMaker InstantImpactVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::InstantImpactVisual>; }
VisualMaker ProjectileVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::ProjectileVisual>; }

}  // namespace Configs::Abilities
