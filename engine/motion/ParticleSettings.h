#pragma once

#include "engine/motion/Key.h"

#include <vector>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

/// Many particles at one moment.
struct ParticleBurst {
    float time = 0;
    glm::ivec2 count{10};
};
BOOST_DESCRIBE_STRUCT(ParticleBurst, (), (time, count))

enum class EmitterShape { Ball, Ring, Box };
BOOST_DESCRIBE_ENUM(EmitterShape, Ball, Ring, Box)

/// How particles come, move and go. Two numbers are a range, of which each particle takes its own part.
struct ParticleSettings {
    // How many, and when.
    float duration = 1;
    bool endless = false;
    float rate = 0;              // a second
    float rateOverDistance = 0;  // for each unit that the emitter moves
    std::vector<ParticleBurst> bursts;
    glm::ivec2 lastBurst{0};  // when it stops, at its end or earlier
    int most = 1000;

    // Where they come from, and where to.
    EmitterShape shape = EmitterShape::Ball;
    glm::vec3 area{0};  // half its size; 0 is a point
    glm::vec3 direction{0, 1, 0};
    float spread = 360;     // degrees of the cone around the direction
    bool outwards = false;  // away from the middle instead
    bool flat = false;      // they keep to the emitter's plane, as on a canvas
    glm::vec2 speed{1};
    glm::vec3 gravity{0};
    float drag = 0;      // the share of its speed that a particle loses in a second, and may be above 1
    bool local = false;  // they move along with the emitter

    // What becomes of one.
    glm::vec2 life{1};
    glm::vec2 size{1};
    std::vector<Key<float>> sizeOverLife;  // times from 0 to 1
    glm::vec2 angle{0};
    glm::vec2 spin{0};              // degrees a second
    bool facesWay = false;          // the picture's upper side leads; angle and spin turn it from there
    std::vector<glm::vec4> colors;  // each takes one of them
    std::vector<Key<glm::vec4>> colorOverLife;
};
BOOST_DESCRIBE_STRUCT(
    ParticleSettings, (),
    (duration, endless, rate, rateOverDistance, bursts, lastBurst, most, shape, area, direction, spread, outwards, flat,
     speed, gravity, drag, local, life, size, sizeOverLife, angle, spin, facesWay, colors, colorOverLife))

}  // namespace Engine
