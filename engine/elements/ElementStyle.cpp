/*
 * Changes the values that code has set on one element, and marks its style as changed so that the
 * next update resolves it again.
 */
#include "engine/elements/ElementStyle.h"

#include "engine/assets/Assets.h"
#include "engine/elements/ElementPanel.h"
#include "engine/elements/StyleProperties.h"
#include "engine/elements/StyleSheet.h"

namespace Engine {

void InlineStyle::SetText(std::string_view declarations) {
    const auto* panel = element.Panel();
    // An element outside a panel has no finder, so its pictures are loaded as assets by name.
    const auto pictures =
        panel ? panel->Pictures() : [](const std::string& name) { return Assets::TryLoad<Sprite>(name); };
    StyleBlock::Parse(declarations).ApplyTo(declared, pictures);
    element.MarkStyleChanged();
}

bool InlineStyle::IsSet(const void* field) const {
    // `field` must point into `declared.values`, as its address determines the bit.
    return declared.isSet[StyleProperties::IndexOf(declared.values, field)];
}

void InlineStyle::MarkSet(const void* field, bool set) {
    declared.isSet[StyleProperties::IndexOf(declared.values, field)] = set;
    element.MarkStyleChanged();
}

}  // namespace Engine
