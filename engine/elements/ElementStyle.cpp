#include "engine/elements/ElementStyle.h"

#include "engine/assets/Assets.h"
#include "engine/elements/ElementPanel.h"
#include "engine/elements/StyleProperties.h"
#include "engine/elements/StyleSheet.h"

namespace Engine {

void InlineStyle::SetText(std::string_view declarations) {
    const auto* panel = element.Panel();
    const auto pictures =
        panel ? panel->Pictures() : [](const std::string& name) { return Assets::TryLoad<Sprite>(name); };
    StyleBlock::Parse(declarations).ApplyTo(own, pictures);
    element.MarkStyleChanged();
}

bool InlineStyle::IsSet(const void* field) const { return own.isSet[StyleProperties::IndexOf(own.values, field)]; }

void InlineStyle::Mark(const void* field, bool set) {
    own.isSet[StyleProperties::IndexOf(own.values, field)] = set;
    element.MarkStyleChanged();
}

}  // namespace Engine
