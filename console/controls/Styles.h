/*
 * Turns style values into class names and puts them on elements. The mixins remember the chosen
 * value and pass it to `SetStyleClass`, which joins the prefix of the family to the name of the
 * enumerator.
 */
#pragma once

#include "console/controls/VisualElementExtensions.h"

#include <boost/describe/enum.hpp>
#include <boost/describe/enum_to_string.hpp>

namespace Orvex::PipkinConsole {

enum class ButtonStyle { Flat, Fill, Outline };
// A new enumerator has to be listed here too; otherwise its name comes out empty and the class is
// the bare prefix.
BOOST_DESCRIBE_ENUM(ButtonStyle, Flat, Fill, Outline)
enum class SurfaceStyle { Flat, Primary, Info, Warning, Error };
BOOST_DESCRIBE_ENUM(SurfaceStyle, Flat, Primary, Info, Warning, Error)
enum class TextStyle { Default, Primary, Info, Warning, Error };
BOOST_DESCRIBE_ENUM(TextStyle, Default, Primary, Info, Warning, Error)

inline constexpr std::string_view ClassPrefixOf(ButtonStyle) { return "button-style--"; }
inline constexpr std::string_view ClassPrefixOf(SurfaceStyle) { return "surface-style--"; }
// The prefixes must differ, as setting a style removes the classes that begin with its own prefix.
inline constexpr std::string_view ClassPrefixOf(TextStyle) { return "text-style--"; }

/// Gives the element the class of a style, such as "surface-style--Info", and removes others of the same family.
template <class Style>
void SetStyleClass(Engine::Element& element, Style style) {
    // `TextStyle::Error` gives "text-style--Error", so renaming an enumerator also changes the
    // class that the sheets must match.
    Extensions::SetPrefixedClass(element, ClassPrefixOf(style), boost::describe::enum_to_string(style, ""));
}

/// Mixin for controls with a surface; flat by default.
class WithSurfaceStyle {
public:
    SurfaceStyle GetSurfaceStyle() const { return style; }
    void SetSurfaceStyle(SurfaceStyle value) { SetStyleClass(*element, style = value); }

protected:
    // `element` is set before the body runs, and the setter gives `style` its first value.
    explicit WithSurfaceStyle(Engine::Element& element) : element(&element) { SetSurfaceStyle(SurfaceStyle::Flat); }

private:
    Engine::Ref<Engine::Element> element;
    SurfaceStyle style;
};

/// Mixin for buttons; flat by default.
class WithButtonStyle {
public:
    ButtonStyle GetButtonStyle() const { return style; }
    void SetButtonStyle(ButtonStyle value) { SetStyleClass(*element, style = value); }

protected:
    explicit WithButtonStyle(Engine::Element& element) : element(&element) { SetButtonStyle(ButtonStyle::Flat); }

private:
    Engine::Ref<Engine::Element> element;
    ButtonStyle style;
};

}  // namespace Orvex::PipkinConsole
