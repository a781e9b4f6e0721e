#pragma once

#include "engine/assets/Assets.h"
#include "engine/fields/FieldWriter.h"
#include "framework/containers/EditorAttributes.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include <boost/describe.hpp>
#include <boost/mp11.hpp>

namespace Orvex::Grimcase {

/// The name of the field marked with `IdDefineAttribute`. Specialise it beside the configuration's class:
/// ```cpp
/// template <>
/// inline constexpr std::string_view Orvex::Grimcase::IdField<ValuableConfig> = "valuableId";
/// ```
template <class Configuration>
inline constexpr std::string_view IdField;

/// Returns a message for each id that several loaded `Configuration`s share, or that is blank.
template <class Configuration>
std::vector<std::string> FindIdProblems() {
    std::map<std::string, int> counts;
    for (const auto& asset : Engine::Assets::AllLoaded()) {
        const auto configuration = asset.template As<Configuration>();
        if (!configuration) continue;
        boost::mp11::mp_for_each<Engine::Detail::FieldsOf<Configuration>>([&](auto field) {
            if constexpr (decltype(field)::name == IdField<Configuration>) {
                ++counts[Engine::Detail::KeyText((*configuration).*field.pointer)];
            }
        });
    }
    std::vector<std::string> problems;
    for (const auto& [id, count] : counts) {
        const std::string type(Engine::NameOf<Configuration>());
        if (id.empty()) problems.push_back("a " + type + " has no id");
        if (count > 1) problems.push_back(std::to_string(count) + " of " + type + " have the id \"" + id + "\"");
    }
    return problems;
}

}  // namespace Orvex::Grimcase
