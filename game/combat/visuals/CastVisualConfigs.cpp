/*
 * Pairs each castable configuration with the visual that plays it. `VisualType` returns a function
 * and creates nothing itself; each call of that function makes a new, unconfigured visual, which
 * then needs `Configure` with a configuration of the matching kind.
 */
#include "game/combat/visuals/CastVisualConfigs.h"

#include "game/combat/visuals/CastVisuals.h"

#include <memory>

namespace Configs::Abilities {
namespace {

template <class Visual>
std::shared_ptr<Contexts::Game::AbilityVisual> MakeVisual() {
    // Shared ownership is required, because visuals call `shared_from_this` to stay alive during
    // their animations. The result converts to the base pointer so that every instance fits
    // `VisualFactory`.
    return std::make_shared<Visual>();
}

}  // namespace

using VisualFactory = AbilityVisualConfig::VisualFactory;

VisualFactory AnimatedCastVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::AnimatedCastVisual>; }
VisualFactory ChipStackShootVisualConfig::VisualType() const {
    return MakeVisual<Contexts::Game::ChipStackShootVisual>;
}
VisualFactory InstantCastVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::InstantCastVisual>; }
VisualFactory InstantImpactVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::InstantImpactVisual>; }
VisualFactory ProjectileVisualConfig::VisualType() const { return MakeVisual<Contexts::Game::ProjectileVisual>; }

}  // namespace Configs::Abilities
