#pragma once

#include "engine/values/Format.h"

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

/// Values for a message's named places. It only looks at them, so it must not outlive the call.
class NamedValues {
public:
    using Value = std::pair<std::string_view, FormatArgument>;

    NamedValues() = default;
    NamedValues(std::initializer_list<Value> values) : values(values) {}
    /// From any map whose keys are texts.
    template <class Map>
        requires requires(const Map& map) { FormatArgument(map.begin()->second); }
    NamedValues(const Map& map) {
        for (const auto& [name, value] : map) Add(name, value);
    }

    /// The first of a name counts.
    void Add(std::string_view name, FormatArgument value) { values.emplace_back(name, value); }
    const FormatArgument* Find(std::string_view name) const;

    auto begin() const { return values.begin(); }
    auto end() const { return values.end(); }

private:
    std::vector<Value> values;
};

/// Fills a message's places: "{Value}" or, with a format as `Format` has them, "{Value:#,0}". "{Value:one|many}" takes
/// the first word for 1 and the second for all else; "{Value:+1}" counts from 1 what the program counts from 0; "{{"
/// stands for a brace. Throws when a place has no value.
std::string FillMessage(std::string_view message, const NamedValues& values);
/// The names of its places, one for each. Throws when its braces are wrong.
std::vector<std::string> PlacesOf(std::string_view message);

}  // namespace Engine
