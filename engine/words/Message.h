#pragma once

#include "engine/values/Format.h"

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

/// The values for a message's named placeholders. They aren't copied, so this must not outlive the call.
class NamedValues {
public:
    using Value = std::pair<std::string_view, FormatArgument>;

    NamedValues() = default;
    NamedValues(std::initializer_list<Value> values) : values(values) {}
    /// Takes any map with string keys.
    template <class Map>
        requires requires(const Map& map) { FormatArgument(map.begin()->second); }
    NamedValues(const Map& map) {
        for (const auto& [name, value] : map) Add(name, value);
    }

    /// If a name is added twice, the first value counts.
    void Add(std::string_view name, FormatArgument value) { values.emplace_back(name, value); }
    const FormatArgument* Find(std::string_view name) const;

    auto begin() const { return values.begin(); }
    auto end() const { return values.end(); }

private:
    std::vector<Value> values;
};

/// Fills in a message's placeholders: "{Value}" or, with a format that `Format` knows, "{Value:#,0}".
/// "{Value:one|many}" takes the first word for 1 and the second otherwise; "{Value:+1}" adds 1 to what the program
/// counts from 0; "{{" gives a brace. Throws if a placeholder has no value.
std::string FillMessage(std::string_view message, const NamedValues& values);
/// Returns the name of each placeholder in a message. Throws if its braces don't match.
std::vector<std::string> PlaceholdersOf(std::string_view message);

}  // namespace Engine
