#pragma once

#include "engine/words/LocalizedString.h"

#include <string>
#include <string_view>

namespace Orvex::Localization {

/// Texts by a single key, "Table/Entry". A key without a slash, or with one at the beginning, is an entry of the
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

// These never throw: if a text is missing or can't be formatted, they log it and return an empty one.

std::string SafeLocalize(std::string_view tableAndKey);
/// `arg` replaces the placeholder "{Value}".
std::string SafeLocalize(std::string_view tableAndKey, const Engine::FormatArgument& arg);
/// For several placeholders: `{{"Value", level}, {"Total", levels}}`, or any map from names to values.
std::string SafeLocalize(std::string_view tableAndKey, const Engine::NamedValues& args);

std::string SafeGetLocalizedString(const Engine::LocalizedString& str);
std::string SafeGetLocalizedString(const Engine::LocalizedString& str, const Engine::NamedValues& args);

/// Returns the variable that fills this placeholder of the text, or null if its type is another one.
template <class T>
T* GetOrAddVariable(Engine::LocalizedString& str, std::string_view name) {
    return str.GetOrAddVariable<T>(name);
}
/// Whether the text has placeholders.
bool IsSmart(const Engine::LocalizedString& str);

}  // namespace GameUtils
