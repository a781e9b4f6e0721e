#pragma once

#include "engine/drawing/WorldGraphic.h"

#include <boost/describe.hpp>

namespace Engine {

/// Shows the particles of its object in the world. A particle system brings its own; one in a file sets the order.
class WorldParticles final : public WorldGraphic {
public:
    void Draw(WorldBatch& batch) const override;

private:
    BOOST_DESCRIBE_CLASS(WorldParticles, (WorldGraphic), (), (), ())
};

}  // namespace Engine
