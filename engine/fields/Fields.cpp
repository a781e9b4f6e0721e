#include "engine/fields/Fields.h"

#include "engine/frame/DeviceTime.h"

#include <algorithm>

namespace Engine {

std::optional<glm::vec4> ParseColor(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return {};
    glm::vec4 color(1);
    for (int channel = 0; channel < static_cast<int>(text.size()) / 2; ++channel) {
        unsigned value = 0;
        const char* begin = text.data() + 1 + channel * 2;
        const auto [end, error] = std::from_chars(begin, begin + 2, value, 16);
        if (error != std::errc() || end != begin + 2) return {};
        color[channel] = static_cast<float>(value) / 255;
    }
    return color;
}

}  // namespace Engine

namespace Engine::Detail {

bool IsEmptyReference(const JsonValue& value) { return value.IsNull() || (value.IsText() && value.Text().empty()); }

DateTime ReadDateTime(const JsonValue& json, const FieldPlace& place) {
    const auto parsed = json.IsText() ? DateTime::Parse(json.Text()) : std::nullopt;
    if (!parsed) place.Fail("expected a date such as 2024-05-06T07:08:09Z");
    if (parsed->value.GetKind() != DateTimeKind::Local) return parsed->value;
    try {
        return DeviceTime::ToLocal((parsed->value - parsed->offset).WithKind(DateTimeKind::Utc));
    } catch (const std::out_of_range& error) {
        place.Fail(error.what());
    }
}

Object* FindReference(const JsonValue& value, const FieldPlace& place, bool (*fits)(Object&), std::string_view type) {
    const auto* reference = value.IsObject() ? value.Find("ref") : &value;
    if (!reference) {
        auto* created = place.Source().MakeInlineObject(value, place);
        if (!fits(*created)) place.Fail("expected a " + std::string(type));
        return created;
    }
    if (value.Count() > 1) place.Fail("beside \"ref\" nothing else is read");
    if (!reference->IsText()) place.Fail("expected the name of a " + std::string(type));
    const auto found = place.Source().Resolve(reference->Text());
    const auto match = std::ranges::find_if(found, [&](Object* object) { return fits(*object); });
    if (match != found.end()) return *match;
    place.Fail(
        found.empty() ? "there is no \"" + std::string(reference->Text()) + "\""
                      : "\"" + std::string(reference->Text()) + "\" is no " + std::string(type));
}

}  // namespace Engine::Detail
