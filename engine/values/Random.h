#pragma once

#include <cstdint>

namespace Engine {

/// A random number generator. The game uses `Shared()`, which tests seed; simulations create their own.
class Random {
public:
    explicit Random(std::uint64_t seed) { Seed(seed); }

    static Random& Shared();

    void Seed(std::uint64_t seed);

    std::uint32_t Bits();
    /// Returns a number from `from` up to, but not including, `to`; `from` if the range is empty.
    int Range(int from, int to);
    /// Returns a number from `from` to `to`, both included.
    float Range(float from, float to);
    /// Returns a number from 0 to 1, both included.
    float Value() { return Range(0.0f, 1.0f); }

private:
    std::uint64_t state = 0;
};

}  // namespace Engine
