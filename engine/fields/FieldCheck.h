#pragma once

#include "engine/fields/Fields.h"

#include <string>
#include <vector>

namespace Engine {

/// Checks a value and everything inside it, and adds the problems found: required references that aren't set, and
/// whatever a value's or object's own `FindProblem()` returns, unless that is empty.
template <class T>
void CheckField(const T& value, const std::string& path, std::vector<std::string>& problems) {
    using namespace Detail;
    const auto report = [&](const std::string& what) { problems.push_back(path.empty() ? what : path + ": " + what); };
    const auto pathOf = [&](const std::string& name) { return path.empty() ? name : path + "." + name; };
    if constexpr (requires { value.FindProblem(); }) {
        if (const std::string problem = value.FindProblem(); !problem.empty()) report(problem);
    }
    if constexpr (IsA<T, Ref>) {
        if (!value) report("nothing is set");
    } else if constexpr (IsA<T, std::optional>) {
        if (value) CheckField(*value, path, problems);
    } else if constexpr (List<T>) {
        if constexpr (!std::same_as<typename T::value_type, bool>) {
            for (std::size_t i = 0; i < value.size(); ++i) {
                CheckField(value[i], path + "[" + std::to_string(i) + "]", problems);
            }
        }
    } else if constexpr (Map<T>) {
        std::size_t index = 0;
        for (const auto& [key, item] : value) CheckField(item, path + "[" + std::to_string(index++) + "]", problems);
    } else if constexpr (std::is_class_v<T> && Described<T> && !ParsesText<T> && !ConstructibleFromText<T>) {
        boost::mp11::mp_for_each<FieldsOf<T>>(
            [&](auto field) { CheckField(value.*field.pointer, pathOf(field.name), problems); });
    }
}

}  // namespace Engine
