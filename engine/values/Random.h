#pragma once

#include <cstdint>

namespace Engine {

/// A source of chance. The game draws from `Shared()`; a test seeds it, a simulation brings a source of its own.
class Random {
public:
    explicit Random(std::uint64_t seed) { Seed(seed); }

    static Random& Shared();

    void Seed(std::uint64_t seed);

    std::uint32_t Bits();
    /// From `from` up to, but not including, `to`; `from` when the range is empty.
    int Range(int from, int to);
    /// From `from` to `to`, both included.
    float Range(float from, float to);
    /// From 0 to 1, both included.
    float Value() { return Range(0.0f, 1.0f); }

private:
    std::uint64_t state = 0;
};

}  // namespace Engine
