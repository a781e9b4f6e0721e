#pragma once

#include "engine/elements/ElementStyle.h"

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>

/// Access to the fields of `ElementStyle` by index, in the order of their description, or by CSS name.
namespace Engine::StyleProperties {

/// Finds the picture that `url("...")` names.
using PictureFinder = std::function<Ref<Sprite>(const std::string& name)>;

std::size_t IndexOf(const ElementStyle& style, const void* field);
/// Returns the index of a property by its CSS name, such as "margin-left", or nothing if there is none.
std::optional<std::size_t> Find(std::string_view name);
/// Parses a value into the property's field. Throws if the value is invalid.
void Read(std::size_t property, std::string_view value, ElementStyle& style, const PictureFinder& pictures);

/// Returns a style with the inherited properties of `parent` and defaults for the rest.
ElementStyle InheritFrom(const ElementStyle& parent);
bool HaveSameLayout(const ElementStyle& a, const ElementStyle& b);

}  // namespace Engine::StyleProperties
