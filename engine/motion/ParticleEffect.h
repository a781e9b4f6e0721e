#pragma once

#include "engine/motion/ParticleSettings.h"
#include "engine/objects/Object.h"

#include <boost/describe.hpp>

namespace Engine {

/// A kind of particles, as a file describes it.
class ParticleEffect : public Object, public ParticleSettings {
public:
    BOOST_DESCRIBE_CLASS(ParticleEffect, (ParticleSettings), (), (), ())
};

}  // namespace Engine
