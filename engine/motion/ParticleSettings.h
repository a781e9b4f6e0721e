#pragma once

#include "engine/motion/Key.h"

#include <vector>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// A number of particles emitted at the same moment.
struct ParticleBurst {
    float time = 0;
    glm::ivec2 count{10};
};
BOOST_DESCRIBE_STRUCT(ParticleBurst, (), (time, count))

enum class EmitterShape { Ball, Ring, Box };
BOOST_DESCRIBE_ENUM(EmitterShape, Ball, Ring, Box)

/// How particles are emitted, move and disappear. Two numbers are a range from which each particle gets its own value.
struct ParticleSettings {
    // How many, and when.
    float duration = 1;
    bool endless = false;
    float rate = 0;              // particles a second
    float rateOverDistance = 0;  // particles for each unit that the emitter moves
    std::vector<ParticleBurst> bursts;
    glm::ivec2 lastBurst{0};  // when the emitter stops, at its end or earlier
    int most = 1000;          // alive at the same time

    // Where they start, and where they go.
    EmitterShape shape = EmitterShape::Ball;
    glm::vec3 area{0};  // half the shape's size; 0 is a point
    glm::vec3 direction{0, 1, 0};
    float spread = 360;     // full angle of the cone around `direction`, in degrees
    bool outwards = false;  // away from the shape's centre instead of along `direction`
    bool flat = false;      // `spread` stays in the emitter's xy plane, as on a canvas
    glm::vec2 speed{1};
    glm::vec3 gravity{0};
    float drag = 0;      // exponential: 1 leaves 37% of the speed after a second
    bool local = false;  // particles move along with the emitter

    // The lifetime and look of each particle.
    glm::vec2 life{1};
    glm::vec2 size{1};
    std::vector<Key<float>> sizeOverLife;  // times from 0 to 1
    glm::vec2 angle{0};
    glm::vec2 spin{0};              // degrees a second
    bool facesWay = false;          // the picture's top points in the direction of movement; angle and spin are added
    std::vector<glm::vec4> colors;  // each particle gets one at random
    std::vector<Key<glm::vec4>> colorOverLife;
};
BOOST_DESCRIBE_STRUCT(
    ParticleSettings, (),
    (duration, endless, rate, rateOverDistance, bursts, lastBurst, most, shape, area, direction, spread, outwards, flat,
     speed, gravity, drag, local, life, size, sizeOverLife, angle, spin, facesWay, colors, colorOverLife))

}  // namespace Engine
