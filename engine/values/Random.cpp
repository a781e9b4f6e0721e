#include "engine/values/Random.h"

#include <bit>
#include <random>

namespace Engine {

Random& Random::Shared() {
    static Random shared((std::uint64_t{std::random_device{}()} << 32) | std::random_device{}());
    return shared;
}

void Random::Seed(std::uint64_t seed) {
    state = seed;
    Bits();  // otherwise neighbouring seeds would begin with similar numbers
    state += seed;
    Bits();
}

// A permuted congruential generator: a linear congruential step whose high bits are xored and rotated.
std::uint32_t Random::Bits() {
    const auto old = state;
    state = old * 6364136223846793005u + 1442695040888963407u;
    return std::rotr(static_cast<std::uint32_t>(((old >> 18) ^ old) >> 27), static_cast<int>(old >> 59));
}

int Random::Range(int from, int to) {
    if (to <= from) return from;
    const auto width = static_cast<std::uint32_t>(std::int64_t{to} - from);
    return static_cast<int>(from + static_cast<std::int64_t>((std::uint64_t{Bits()} * width) >> 32));
}

float Random::Range(float from, float to) {
    constexpr std::uint32_t Steps = (1u << 24) - 1;  // 24 bits: the precision of a float
    return from + (to - from) * (static_cast<float>(Bits() >> 8) / static_cast<float>(Steps));
}

}  // namespace Engine
