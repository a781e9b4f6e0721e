#pragma once

#include <utility>
#include <vector>

#include <boost/describe.hpp>

namespace Engine {

/// A point that a curve passes through, with the slopes before and after it.
struct Keyframe {
    float time = 0;
    float value = 0;
    float inSlope = 0;
    float outSlope = 0;

    bool operator==(const Keyframe&) const = default;
};
BOOST_DESCRIBE_STRUCT(Keyframe, (), (time, value, inSlope, outSlope))

/// A value over time, drawn by hand. Constant before the first key and after the last one.
class Curve {
public:
    Curve() = default;
    /// The keys must be sorted by time. Two keys at the same time make a jump.
    explicit Curve(std::vector<Keyframe> keys) : keys(std::move(keys)) {}

    static Curve Constant(float value);
    static Curve Line(float fromTime, float fromValue, float toTime, float toValue);

    /// Returns 0 if there are no keys.
    float Evaluate(float time) const;

    const std::vector<Keyframe>& Keys() const { return keys; }
    /// The time of the last key; 0 if there are no keys.
    float End() const { return keys.empty() ? 0 : keys.back().time; }

    bool operator==(const Curve&) const = default;

private:
    std::vector<Keyframe> keys;

    BOOST_DESCRIBE_CLASS(Curve, (), (), (), (keys))
};

}  // namespace Engine
