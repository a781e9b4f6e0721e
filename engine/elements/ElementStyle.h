#pragma once

#include "engine/drawing/Sprite.h"
#include "engine/drawing/TextStyle.h"

#include <bitset>
#include <optional>
#include <type_traits>

#include <boost/describe.hpp>
#include <glm/glm.hpp>

namespace Engine {

class Element;

/// A length in units, in percent of something around it, or left to the layout.
struct Length {
    enum class Unit { Auto, Px, Percent };

    float value = 0;
    Unit unit = Unit::Auto;

    constexpr Length() = default;
    constexpr Length(float units) : value(units), unit(Unit::Px) {}
    static constexpr Length Percent(float share) {
        Length length(share);
        length.unit = Unit::Percent;
        return length;
    }

    bool operator==(const Length&) const = default;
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

/// How an element looks and takes its place, by the names and rules of CSS. The values here are those of an element of
/// which nobody has said anything.
struct ElementStyle {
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

    OverflowStyle overflow = OverflowStyle::Visible;
    float opacity = 1;
    float borderWidth = 0;
    float borderRadius = 0;
    glm::vec4 borderColor{0};
    glm::vec4 backgroundColor{0};
    OptionalRef<Sprite> backgroundImage;
    TextOverflow textOverflow = TextOverflow::Clip;

    // Children have these from their parents.
    VisibilityStyle visibility = VisibilityStyle::Visible;
    glm::vec4 color{0, 0, 0, 1};
    float fontSize = 12;
    FontWeight fontWeight = FontWeight::Normal;
    TextAlign textAlign = TextAlign::Left;
    WhiteSpace whiteSpace = WhiteSpace::Normal;

    bool operator==(const ElementStyle&) const = default;
};
BOOST_DESCRIBE_STRUCT(
    ElementStyle, (),
    (display, position, left, right, top, bottom, width, height, minWidth, minHeight, maxWidth, maxHeight, marginLeft,
     marginRight, marginTop, marginBottom, paddingLeft, paddingRight, paddingTop, paddingBottom, flexDirection,
     flexWrap, flexBasis, flexGrow, flexShrink, justifyContent, alignItems, alignSelf, overflow, opacity, borderWidth,
     borderRadius, borderColor, backgroundColor, backgroundImage, textOverflow, visibility, color, fontSize, fontWeight,
     textAlign, whiteSpace))

/// What code sets on an element itself: stronger than any sheet. Setting what is set already changes nothing.
///
/// `element.Style().Set(&ElementStyle::marginLeft, 8);`
class InlineStyle {
public:
    explicit InlineStyle(Element& element) : element(element) {}

    template <class T>
    void Set(T ElementStyle::* property, const std::type_identity_t<T>& value) {
        T& field = values.*property;
        if (IsSet(&field) && field == value) return;
        field = value;
        Mark(&field, true);
    }
    /// What was set; nothing when the sheets have their say.
    template <class T>
    std::optional<T> Get(T ElementStyle::* property) const {
        const T& field = values.*property;
        return IsSet(&field) ? std::optional(field) : std::nullopt;
    }
    /// Leaves it to the sheets again.
    template <class T>
    void Clear(T ElementStyle::* property) {
        if (IsSet(&(values.*property))) Mark(&(values.*property), false);
    }

private:
    std::size_t IndexOf(const void* field) const;
    bool IsSet(const void* field) const { return isSet[IndexOf(field)]; }
    void Mark(const void* field, bool set);

    Element& element;
    ElementStyle values;
    std::bitset<64> isSet;
};

}  // namespace Engine
