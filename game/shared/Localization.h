#pragma once

#include "engine/words/LocalizedString.h"

#include <string>
#include <string_view>

namespace Orvex::Localization {

/// Texts by one key, "Table/Entry". Without a table, or with a slash at the beginning, the whole key is an entry of the
/// default table.
inline namespace Localization {

// Throw when there is no such text.
std::string Localize(std::string_view tableReference, std::string_view tableEntryReference);
std::string Localize(std::string_view localizationKey, const Engine::NamedValues& arguments);

bool IsLocalized(std::string_view tableReference, std::string_view tableEntryReference);
bool IsLocalized(std::string_view localizationKey);

}  // namespace Localization

}  // namespace Orvex::Localization

namespace GameUtils {

// These never throw: a text that is missing or can't be filled is logged, and an empty one stands for it.

std::string SafeLocalize(std::string_view tableAndKey);
/// The text's place "{Value}" takes the argument.
std::string SafeLocalize(std::string_view tableAndKey, const Engine::FormatArgument& arg);
/// For several places: `{{"Value", level}, {"Total", levels}}`, or any map from names to values.
std::string SafeLocalize(std::string_view tableAndKey, const Engine::NamedValues& args);

std::string SafeGetLocalizedString(const Engine::LocalizedString& str);
std::string SafeGetLocalizedString(const Engine::LocalizedString& str, const Engine::NamedValues& args);

/// The reference's own value for a place of its text; null when there is one of another type.
template <class T>
T* GetOrAddVariable(Engine::LocalizedString& str, std::string_view name) {
    return str.GetOrAddVariable<T>(name);
}
/// Whether the text has places to fill.
bool IsSmart(const Engine::LocalizedString& str);

}  // namespace GameUtils
