#pragma once

#include "engine/assets/Asset.h"
#include "engine/motion/ParticleSettings.h"

#include <boost/describe.hpp>

namespace Engine {

/// A kind of particles, as a file describes it.
class ParticleEffect : public Asset, public ParticleSettings {
public:
    BOOST_DESCRIBE_CLASS(ParticleEffect, (Asset, ParticleSettings), (), (), ())
};

}  // namespace Engine
