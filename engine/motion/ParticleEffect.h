#pragma once

#include "engine/assets/Asset.h"
#include "engine/drawing/Batch.h"
#include "engine/drawing/Sprite.h"
#include "engine/motion/ParticleSettings.h"
#include "engine/objects/Ref.h"

#include <boost/describe.hpp>

namespace Engine {

/// A kind of particle with its picture, as described by a file.
class ParticleEffect final : public Asset, public ParticleSettings {
public:
    Ref<Sprite> sprite;  // drawn as wide as the particle's size
    FlatStyle style = FlatStyle::Plain;

    BOOST_DESCRIBE_CLASS(ParticleEffect, (Asset, ParticleSettings), (sprite, style), (), ())
};

}  // namespace Engine
