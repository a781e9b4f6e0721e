#pragma once

#include "engine/frame/Log.h"
#include "engine/values/Characters.h"
#include "engine/values/Format.h"
#include "engine/values/OrderedMap.h"

#include <algorithm>
#include <concepts>
#include <functional>
#include <ranges>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace GameUtils {

/// Returns the element at `index`, or the default if there is none.
template <std::ranges::random_access_range Items, class T = std::ranges::range_value_t<Items>>
T AtIndexOrDefault(const Items& values, int index, std::type_identity_t<T> defaultT = {}) {
    const int count = static_cast<int>(std::ranges::size(values));
    return index >= 0 && index < count ? T(std::ranges::begin(values)[index]) : std::move(defaultT);
}

/// The same, but an index past the end returns the last element: a grade beyond the table counts as its last one.
template <std::ranges::random_access_range Items, class T = std::ranges::range_value_t<Items>>
T AtIndexOrLast(const Items& values, int index, std::type_identity_t<T> defaultT = {}) {
    const int count = static_cast<int>(std::ranges::size(values));
    return AtIndexOrDefault(values, std::min(index, count - 1), std::move(defaultT));
}

/// Returns the index of an item, or -1.
template <std::ranges::random_access_range Items>
int IndexOf(const Items& items, const auto& item) {
    const auto found = std::ranges::find_if(items, [&](const auto& other) { return other == item; });
    return found == std::ranges::end(items) ? -1 : static_cast<int>(found - std::ranges::begin(items));
}

namespace Detail {
inline void LogInvalidKey(const Engine::FormatArgument& key) {
    Engine::Log::Error(Engine::FormatArguments("Invalid or dulicated key `{0}`", &key, 1));
}
}  // namespace Detail

/// Converts a list to a map, in the same order. Duplicate keys are logged, and the later item wins.
template <std::ranges::input_range Items, class KeySelector, class ValueSelector>
auto ToDict(Items&& items, KeySelector keySelector, ValueSelector valueSelector) {
    using Item = std::ranges::range_reference_t<Items>;
    using Key = std::remove_cvref_t<std::invoke_result_t<KeySelector&, Item>>;
    using Value = std::remove_cvref_t<std::invoke_result_t<ValueSelector&, Item>>;
    Engine::OrderedMap<Key, Value> map;
    for (const auto& item : items) {
        const Key key = std::invoke(keySelector, item);
        if (map.contains(key)) Detail::LogInvalidKey(key);
        map.insert_or_assign(key, std::invoke(valueSelector, item));
    }
    return map;
}

/// Maps text keys to the items themselves. Blank keys are logged as well.
template <std::ranges::input_range Items, class KeySelector>
auto ToDict(Items&& items, KeySelector keySelector) {
    Engine::OrderedMap<std::string, std::ranges::range_value_t<Items>> map;
    for (const auto& item : items) {
        const std::string key(std::invoke(keySelector, item));
        if (Engine::Trim(key).empty() || map.contains(key)) Detail::LogInvalidKey(key);
        map.insert_or_assign(key, item);
    }
    return map;
}

/// Adds up the values of equal keys.
template <std::ranges::input_range Items, class KeySelector, class ValueSelector>
auto SumToDict(Items&& items, KeySelector keySelector, ValueSelector valueSelector) {
    using Key = std::remove_cvref_t<std::invoke_result_t<KeySelector&, std::ranges::range_reference_t<Items>>>;
    Engine::OrderedMap<Key, int> sums;
    for (const auto& item : items) sums[std::invoke(keySelector, item)] += std::invoke(valueSelector, item);
    return sums;
}

}  // namespace GameUtils
