#pragma once

#include "engine/drawing/WorldGraphic.h"

#include <boost/describe.hpp>

namespace Engine {

/// Draws the particles of its object in the world. Added by `ParticleSystem`; files list it only to set its order.
class WorldParticles final : public WorldGraphic {
public:
    void Draw(WorldBatch& batch) const override;

private:
    BOOST_DESCRIBE_CLASS(WorldParticles, (WorldGraphic), (), (), ())
};

}  // namespace Engine
