#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Batch.h"
#include "engine/drawing/Sprite.h"
#include "engine/motion/ParticleSettings.h"
#include "engine/objects/Ref.h"

#include <boost/describe.hpp>

namespace Engine {

/// A kind of particles with its picture, as a file describes it.
class ParticleEffect final : public Asset, public ParticleSettings {
public:
    Ref<Sprite> sprite;  // as wide as a particle's size
    FlatStyle style = FlatStyle::Plain;

    BOOST_DESCRIBE_CLASS(ParticleEffect, (Asset, ParticleSettings), (sprite, style), (), ())
};

}  // namespace Engine
