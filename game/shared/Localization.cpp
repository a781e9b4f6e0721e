#include "game/shared/Localization.h"

#include "engine/frame/Log.h"
#include "framework/core/Exceptions.h"

namespace {

using Engine::LocalizedString;
using Engine::NamedValues;
using Engine::StringTables::Get;

std::string FormatArguments(const NamedValues& args) {
    std::string list;
    for (const auto& [name, value] : args) {
        list += Engine::Format("{0}`{1}` = `{2}`", list.empty() ? "" : "; ", name, value.ToText({}));
    }
    return list;
}

/// Returns what `localize` returns. If it throws, logs two lines and returns an empty text.
template <class Localize>
std::string LocalizeOrLog(std::string_view key, const NamedValues* args, Localize localize) {
    try {
        return localize();
    } catch (const std::exception& failure) {
        Engine::Log::Exception(failure);
        const auto withArgs = args ? " with args " + FormatArguments(*args) : "";
        Engine::Log::Error(Engine::Format("Failed to localize `{0}`", key) + withArgs);
        return {};
    }
}

}  // namespace

namespace Orvex::Localization {

std::string Localization::Localize(std::string_view tableReference, std::string_view tableEntryReference) {
    return Get({std::string(tableReference), std::string(tableEntryReference)});
}

std::string Localization::Localize(std::string_view localizationKey, const NamedValues& arguments) {
    if (localizationKey.empty()) throw ArgumentNullException("localizationKey");
    return Get(Engine::TextKey::Parse(localizationKey), arguments);
}

bool Localization::IsLocalized(std::string_view tableReference, std::string_view tableEntryReference) {
    return Engine::StringTables::Contains({std::string(tableReference), std::string(tableEntryReference)});
}

bool Localization::IsLocalized(std::string_view localizationKey) {
    return Engine::StringTables::Contains(Engine::TextKey::Parse(localizationKey));
}

}  // namespace Orvex::Localization

namespace GameUtils {

using Orvex::Localization::Localize;

std::string SafeLocalize(std::string_view tableAndKey) {
    return LocalizeOrLog(tableAndKey, nullptr, [&] { return Localize(tableAndKey, NamedValues()); });
}

std::string SafeLocalize(std::string_view tableAndKey, const Engine::FormatArgument& arg) {
    return SafeLocalize(tableAndKey, NamedValues{{"Value", arg}});
}

std::string SafeLocalize(std::string_view tableAndKey, const NamedValues& args) {
    return LocalizeOrLog(tableAndKey, &args, [&] { return Localize(tableAndKey, args); });
}

std::string SafeGetLocalizedString(const LocalizedString& str) {
    return LocalizeOrLog(str.ToString(), nullptr, [&] { return str.GetText(); });
}

std::string SafeGetLocalizedString(const LocalizedString& str, const NamedValues& args) {
    if (str.IsEmpty()) {
        Engine::Log::Exception(Orvex::ArgumentException("`" + str.ToString() + "` is empty"));
        return {};
    }
    return LocalizeOrLog(str.ToString(), &args, [&] { return str.GetText(args); });
}

bool IsSmart(const LocalizedString& str) { return Engine::StringTables::HasPlaceholders(str.Key()); }

}  // namespace GameUtils
