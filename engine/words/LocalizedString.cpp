/*
 * Fetches a reference's text from the string tables and reports references without one.
 */
#include "engine/words/LocalizedString.h"

namespace Engine {

std::string LocalizedString::GetText(NamedValues values) const {
    // Added after the caller's values, which win because `Find` returns the first match.
    for (const auto& [name, variable] : variables) {
        std::visit([&](const auto& value) { values.Add(name, value); }, variable);
    }
    return StringTables::Get(key, values);
}

std::string LocalizedString::FindProblem() const {
    return IsEmpty() || StringTables::Contains(key) ? "" : "there is no text \"" + ToString() + "\"";
}

}  // namespace Engine
