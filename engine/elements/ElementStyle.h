#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/drawing/TextStyle.h"

#include <bitset>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

class Element;

/// Variables defined in style sheets: `--honey: #F4BC78`.
using StyleVariables = std::map<std::string, std::string, std::less<>>;

/// A length in units, in percent of a surrounding length, or left to the layout.
struct Length {
    enum class Unit { Auto, Px, Percent };

    float value = 0;
    Unit unit = Unit::Auto;

    constexpr Length() = default;
    constexpr Length(float units) : value(units), unit(Unit::Px) {}
    static constexpr Length Percent(float percent) {
        Length length(percent);
        length.unit = Unit::Percent;
        return length;
    }

    bool operator==(const Length&) const = default;
};

/// An offset from the position in the layout. Percentages refer to the element's own size.
struct Translation {
    Length x = 0, y = 0;

    bool operator==(const Translation&) const = default;
};

/// Which properties are animated when they change.
struct Transitions {
    bool opacity = false;
    bool translate = false;

    bool operator==(const Transitions&) const = default;
};

enum class DisplayStyle { Flex, None };
BOOST_DESCRIBE_ENUM(DisplayStyle, Flex, None)
enum class VisibilityStyle { Visible, Hidden };
BOOST_DESCRIBE_ENUM(VisibilityStyle, Visible, Hidden)
enum class OverflowStyle { Visible, Hidden };
BOOST_DESCRIBE_ENUM(OverflowStyle, Visible, Hidden)
enum class PositionStyle { Relative, Absolute };
BOOST_DESCRIBE_ENUM(PositionStyle, Relative, Absolute)
enum class FlexDirection { Column, Row };
BOOST_DESCRIBE_ENUM(FlexDirection, Column, Row)
enum class FlexWrap { NoWrap, Wrap };
BOOST_DESCRIBE_ENUM(FlexWrap, NoWrap, Wrap)
enum class ItemAlignment { Auto, Stretch, FlexStart, Center, FlexEnd };
BOOST_DESCRIBE_ENUM(ItemAlignment, Auto, Stretch, FlexStart, Center, FlexEnd)
enum class Justification { FlexStart, Center, FlexEnd, SpaceBetween, SpaceAround };
BOOST_DESCRIBE_ENUM(Justification, FlexStart, Center, FlexEnd, SpaceBetween, SpaceAround)
enum class FontWeight { Normal, Bold };
BOOST_DESCRIBE_ENUM(FontWeight, Normal, Bold)
enum class WhiteSpace { Normal, NoWrap };
BOOST_DESCRIBE_ENUM(WhiteSpace, Normal, NoWrap)
enum class TextOverflow { Clip, Ellipsis };
BOOST_DESCRIBE_ENUM(TextOverflow, Clip, Ellipsis)
enum class TimingFunction { Linear, EaseIn, EaseOut, EaseInOut };
BOOST_DESCRIBE_ENUM(TimingFunction, Linear, EaseIn, EaseOut, EaseInOut)

/// An element's look and layout, with the names and rules of CSS. The initial values are the defaults.
struct ElementStyle {
    // A change to any of these requires a layout pass.
    DisplayStyle display = DisplayStyle::Flex;
    PositionStyle position = PositionStyle::Relative;
    Length left, right, top, bottom;
    Length width, height;
    Length minWidth = 0, minHeight = 0;
    Length maxWidth, maxHeight;
    Length marginLeft = 0, marginRight = 0, marginTop = 0, marginBottom = 0;
    Length paddingLeft = 0, paddingRight = 0, paddingTop = 0, paddingBottom = 0;
    FlexDirection flexDirection = FlexDirection::Column;
    FlexWrap flexWrap = FlexWrap::NoWrap;
    Length flexBasis;
    float flexGrow = 0;
    float flexShrink = 1;
    Justification justifyContent = Justification::FlexStart;
    ItemAlignment alignItems = ItemAlignment::Stretch;
    ItemAlignment alignSelf = ItemAlignment::Auto;
    float borderWidth = 0;
    // Inherited from the parent, as is the next group.
    float fontSize = 12;
    FontWeight fontWeight = FontWeight::Normal;
    WhiteSpace whiteSpace = WhiteSpace::Normal;

    VisibilityStyle visibility = VisibilityStyle::Visible;
    glm::vec4 color{0, 0, 0, 1};
    TextAlign textAlign = TextAlign::Left;

    OverflowStyle overflow = OverflowStyle::Visible;
    TextOverflow textOverflow = TextOverflow::Clip;
    float borderRadius = 0;
    glm::vec4 borderColor{0};
    glm::vec4 backgroundColor{0};
    OptionalRef<Sprite> backgroundImage;
    float opacity = 1;
    Translation translate;
    Transitions transitionProperty;
    float transitionDuration = 0;  // in seconds
    TimingFunction transitionTimingFunction = TimingFunction::EaseInOut;

    bool operator==(const ElementStyle&) const = default;
};
BOOST_DESCRIBE_STRUCT(
    ElementStyle, (),
    (display, position, left, right, top, bottom, width, height, minWidth, minHeight, maxWidth, maxHeight, marginLeft,
     marginRight, marginTop, marginBottom, paddingLeft, paddingRight, paddingTop, paddingBottom, flexDirection,
     flexWrap, flexBasis, flexGrow, flexShrink, justifyContent, alignItems, alignSelf, borderWidth, fontSize,
     fontWeight, whiteSpace, visibility, color, textAlign, overflow, textOverflow, borderRadius, borderColor,
     backgroundColor, backgroundImage, opacity, translate, transitionProperty, transitionDuration,
     transitionTimingFunction))

/// A partial style: the values that a rule, or code, has set.
struct StyleValues {
    ElementStyle values;
    std::bitset<64> isSet;  // in the order in which `ElementStyle` describes its fields

    void ApplyTo(ElementStyle& style) const;
};

/// The style that code sets on a single element. Overrides all sheets; setting the same value again is a no-op.
///
/// `element.Style().Set(&ElementStyle::marginLeft, 8);`
class InlineStyle {
public:
    explicit InlineStyle(Element& element) : element(element) {}

    template <class T>
    void Set(T ElementStyle::* property, const std::type_identity_t<T>& value) {
        T& field = declared.values.*property;
        if (IsSet(&field) && field == value) return;
        field = value;
        MarkSet(&field, true);
    }
    /// Sets several properties from sheet syntax: "width: 50%; color: #FFF3DA".
    void SetText(std::string_view declarations);
    /// Returns the value set here, or nothing if the property is left to the sheets.
    template <class T>
    std::optional<T> Get(T ElementStyle::* property) const {
        const T& field = declared.values.*property;
        return IsSet(&field) ? std::optional(field) : std::nullopt;
    }
    /// Leaves the property to the sheets again.
    template <class T>
    void Clear(T ElementStyle::* property) {
        if (IsSet(&(declared.values.*property))) MarkSet(&(declared.values.*property), false);
    }

    const StyleValues& Declared() const { return declared; }

private:
    bool IsSet(const void* field) const;
    void MarkSet(const void* field, bool set);

    Element& element;
    StyleValues declared;
};

}  // namespace Engine
