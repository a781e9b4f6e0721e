#pragma once

#include "engine/elements/ElementStyle.h"

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>

/// The fields of `ElementStyle` as sheets know them: each by its place in the description and by its CSS name.
namespace Engine::StyleProperties {

/// Finds the picture that `url("...")` names.
using PictureFinder = std::function<Ref<Sprite>(const std::string& name)>;

std::size_t IndexOf(const ElementStyle& style, const void* field);
/// By the name in sheets: "margin-left". Nothing when there is no such property.
std::optional<std::size_t> Find(std::string_view name);
/// Throws when the value can't be understood.
void Read(std::size_t property, std::string_view value, ElementStyle& into, const PictureFinder& pictures);

/// A new element's style: what children have from their parents, and the usual values else.
ElementStyle InheritFrom(const ElementStyle& parent);
bool HaveSameLayout(const ElementStyle& a, const ElementStyle& b);

}  // namespace Engine::StyleProperties
