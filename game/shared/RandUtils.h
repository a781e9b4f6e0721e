#pragma once

#include "engine/values/Random.h"

#include <cstddef>
#include <functional>
#include <ranges>
#include <utility>

#include <glm/vec2.hpp>

/// The game's random choices. They all use the engine's shared generator, which tests and simulations seed.
namespace RandUtils {

inline int RangeInclusive(int min, int max) { return Engine::Random::Shared().Range(min, max + 1); }
inline int RangeInclusive(glm::ivec2 minMax) { return RangeInclusive(minMax.x, minMax.y); }
inline int RangeExclusiveMax(int min, int max) { return Engine::Random::Shared().Range(min, max); }
/// From 0 to 1, both included.
inline float Range01() { return Engine::Random::Shared().Value(); }

template <class T>
concept WeightMap = requires { typename T::mapped_type; };

/// Returns a random item, or a default one if the list is empty.
template <std::ranges::random_access_range Items>
auto GetRandomItem(const Items& items) {
    using Item = std::ranges::range_value_t<Items>;
    const int count = static_cast<int>(std::ranges::size(items));
    return count > 0 ? Item(items[static_cast<std::size_t>(RangeExclusiveMax(0, count))]) : Item();
}

/// Returns a random item with a probability proportional to its weight: the first one if all weights are 0, a default
/// one if there are no items.
template <std::ranges::forward_range Items, class WeightSelector>
auto GetRandomItem(Items&& items, WeightSelector weightSelector) {
    double total = 0;
    for (const auto& item : items) total += std::invoke(weightSelector, item);
    float remaining = Engine::Random::Shared().Range(0.0f, static_cast<float>(total));
    std::ranges::range_value_t<Items> last{};  // rounding may leave a remainder after the last item
    for (const auto& item : items) {
        const float weight = std::invoke(weightSelector, item);
        remaining -= weight;
        if (remaining <= 0) return item;
        if (weight > 0) last = item;
    }
    return last;
}

/// Returns a random key, weighted by its value.
template <WeightMap Weights>
auto GetRandomItem(const Weights& weights) {
    return GetRandomItem(weights | std::views::keys, [&](const auto& key) { return weights.at(key); });
}

/// Swaps each item with a random one. Not uniform: some orders are more likely than others.
template <std::ranges::random_access_range Items>
void Shuffle(Items& items) {
    const int count = static_cast<int>(std::ranges::size(items));
    for (int i = 0; i < count; ++i) {
        using std::swap;
        swap(items[static_cast<std::size_t>(i)], items[static_cast<std::size_t>(RangeExclusiveMax(0, count))]);
    }
}

}  // namespace RandUtils
