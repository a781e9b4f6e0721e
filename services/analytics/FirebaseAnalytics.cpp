#include "services/analytics/FirebaseAnalytics.h"

#include "engine/values/Characters.h"
#include "engine/values/Format.h"
#include "framework/core/Exceptions.h"
#include "framework/core/Trace.h"
#include "services/adapters/FirebaseAdapter.h"

#include <algorithm>
#include <array>
#include <utility>

namespace Orvex::Analytics::Firebase {
namespace {

namespace Trace = Core::Logging::Trace;
using Engine::Format;
using Sdk::Firebase;

constexpr std::string_view Tag = "FirebaseAnalytics";
constexpr std::string_view NameRule =
    "may only contain alphanumeric characters and underscores, and must start with an "
    "alphabetic character.";
constexpr std::string_view PrefixRule =
    "The 'firebase_', 'google_' and 'ga_' prefixes are reserved and should not be used.";

bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }

/// Whether the name is a letter followed by at least one more letter, digit or underscore.
bool IsValidName(std::string_view name) {
    return name.size() > 1 && IsLetter(name[0]) &&
           std::ranges::all_of(name, [](char c) { return IsLetter(c) || (c >= '0' && c <= '9') || c == '_'; });
}

bool IsReserved(std::string_view name) {
    constexpr std::array reserved{"firebase_", "google_", "ga_"};
    return std::ranges::any_of(reserved, [&](const char* prefix) { return name.starts_with(prefix); });
}

/// Truncates the text to `length` characters. Returns false if it wasn't longer.
bool Truncate(std::string& text, int length) {
    std::string_view rest = text;
    for (int i = 0; i < length && !rest.empty(); ++i) Engine::TakeCharacter(rest);
    if (rest.empty()) return false;
    text.resize(text.size() - rest.size());
    return true;
}

using Value = decltype(Firebase::Parameter::value);

/// `context` describes in log messages where the value occurs.
Value ConvertValue(const AnalyticsValue& value, std::string_view context) {
    if (const auto* integer = std::get_if<std::int64_t>(&value.Get())) return *integer;
    if (const auto* integer = std::get_if<std::uint64_t>(&value.Get())) {
        if (std::in_range<std::int64_t>(*integer)) return static_cast<std::int64_t>(*integer);
        throw OverflowException(Format("Value was either too large or too small for an Int64. {0}", context));
    }
    if (const auto* number = std::get_if<float>(&value.Get())) return double{*number};
    if (const auto* number = std::get_if<double>(&value.Get())) return *number;
    if (const auto* number = std::get_if<Engine::Decimal>(&value.Get())) return number->ToDouble();
    auto text = value.ToText();
    const auto fullText = text;
    if (Truncate(text, FirebaseAnalytics::MaxParameterValueLength)) {
        Trace::Fatal(
            Tag, Format(
                     "Parameter values can be up to {0} characters long. Trimmed to {0} characters. {1} Value: '{2}'.",
                     FirebaseAnalytics::MaxParameterValueLength, context, fullText));
    }
    return text;
}

}  // namespace

Engine::Task<> FirebaseAnalytics::InitializeAsync(Engine::CancellationToken token) {
    return StartWith<Adapters::Firebase::FirebaseAdapter>(std::string(Tag), token);
}

void FirebaseAnalytics::SetUserId(const std::string& userId) {
    WhenStarted([userId] { Firebase::Instance().SetUserId(userId); });
}

void FirebaseAnalytics::SetUserProperty(const std::string& propertyName, const AnalyticsValue& propertyValue) {
    WhenStarted(
        [propertyName, text = propertyValue.ToText()] { Firebase::Instance().SetUserProperty(propertyName, text); });
}

void FirebaseAnalytics::TrackEvent(const std::string& eventName, const AnalyticsParams& parameters) {
    WhenStarted([eventName, parameters] { Log(eventName, parameters); });
}

void FirebaseAnalytics::Log(std::string eventName, const AnalyticsParams& parameters) {
    if (eventName.empty()) {
        throw ArgumentNullException("eventName", "FirebaseAnalytics: Event names cannot be null or empty.");
    }
    if (!IsValidName(eventName)) {
        throw ArgumentException(
            Format("FirebaseAnalytics: Event names {0} Event name: '{1}'. Parameter: eventName", NameRule, eventName));
    }
    if (IsReserved(eventName)) {
        throw ArgumentException(
            Format("FirebaseAnalytics: {0} Event name: '{1}'. Parameter: eventName", PrefixRule, eventName));
    }
    const auto fullName = eventName;
    if (Truncate(eventName, MaxEventNameLength)) {
        Trace::Fatal(
            Tag, Format(
                     "Event names can be up to {0} characters long. Trimmed to {0} characters. Event name: '{1}'.",
                     MaxEventNameLength, fullName));
    }
    Firebase::Instance().LogEvent(eventName, Convert(eventName, parameters));
}

FirebaseAnalytics::Parameters FirebaseAnalytics::Convert(
    const std::string& eventName, const AnalyticsParams& parameters) {
    Parameters converted;
    for (const auto& [fullName, value] : parameters) {
        const auto context = Format("Event name: '{0}'. Parameter name: '{1}'.", eventName, fullName);
        if (converted.size() == MaxParametersWithEachEvent) {
            Trace::Fatal(
                Tag,
                Format(
                    "Events can have up to {0} parameters. Event name: '{1}'.", MaxParametersWithEachEvent, eventName));
            break;
        }
        if (fullName.empty()) {
            Trace::Fatal(Tag, Format("Parameter name cannot be null or empty. Event name: '{0}'.", eventName));
            continue;
        }
        if (!IsValidName(fullName)) {
            Trace::Fatal(Tag, Format("Parameter names {0} {1}", NameRule, context));
            continue;
        }
        if (IsReserved(fullName)) {
            Trace::Fatal(Tag, Format("{0} {1}", PrefixRule, context));
            continue;
        }
        auto name = fullName;
        if (Truncate(name, MaxParameterNameLength)) {
            Trace::Fatal(
                Tag, Format(
                         "Parameter names can be up to {0} characters long. Trimmed to {0} characters. {1}",
                         MaxParameterNameLength, context));
        }
        converted.push_back({std::move(name), ConvertValue(value, context)});
    }
    return converted;
}

}  // namespace Orvex::Analytics::Firebase
