#include "engine/words/LocalizedString.h"

namespace Engine {

std::string LocalizedString::GetText(NamedValues values) const {
    for (const auto& [name, variable] : variables) {
        std::visit([&](const auto& value) { values.Add(name, value); }, variable);
    }
    return StringTables::Get(key, values);
}

}  // namespace Engine
