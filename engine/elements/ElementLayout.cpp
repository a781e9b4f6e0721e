#include "engine/elements/ElementLayout.h"

#include "engine/elements/Element.h"

#include <algorithm>
#include <array>
#include <span>

namespace Engine {
namespace ElementLayout {
namespace {

/// The style fields of one axis. Pairs hold the start side and the end side.
struct Axis {
    Length ElementStyle::*size, ElementStyle::*least, ElementStyle::*most;
    std::array<Length ElementStyle::*, 2> inset, margin, padding;
};
using Style = ElementStyle;
constexpr std::array<Axis, 2> Axes{
    Axis{
        &Style::width,
        &Style::minWidth,
        &Style::maxWidth,
        {&Style::left, &Style::right},
        {&Style::marginLeft, &Style::marginRight},
        {&Style::paddingLeft, &Style::paddingRight}},
    Axis{
        &Style::height,
        &Style::minHeight,
        &Style::maxHeight,
        {&Style::top, &Style::bottom},
        {&Style::marginTop, &Style::marginBottom},
        {&Style::paddingTop, &Style::paddingBottom}}};

/// Converts to units. `Auto` is unknown, and so is a percentage of something unknown.
float LengthOf(Length length, float whole) {
    return length.unit == Length::Unit::Auto      ? Unknown
           : length.unit == Length::Unit::Percent ? length.value * whole / 100
                                                  : length.value;
}

/// An element's own lengths. Percentages in margins and padding refer to the width around the element, on both axes,
/// and count as 0 while that width is unknown.
struct Measures {
    const ElementStyle& style;
    float widthAround;

    float Side(Length length) const {
        const float known = LengthOf(length, widthAround);
        return IsKnown(known) ? known : 0;
    }
    float Margin(int axis, int end) const { return Side(style.*Axes[axis].margin[end]); }
    float Margins(int axis) const { return Margin(axis, 0) + Margin(axis, 1); }
    float Edge(int axis, int end) const { return Side(style.*Axes[axis].padding[end]) + style.borderWidth; }
    /// Padding and border of both sides.
    float Edges(int axis) const { return Edge(axis, 0) + Edge(axis, 1); }
    float Inset(int axis, int end, float whole) const { return LengthOf(style.*Axes[axis].inset[end], whole); }

    float Clamp(int axis, float length, float whole) const {
        const float most = LengthOf(style.*Axes[axis].most, whole), least = LengthOf(style.*Axes[axis].least, whole);
        if (IsKnown(most)) length = std::min(length, most);
        if (IsKnown(least)) length = std::max(length, least);
        return std::max(length, Edges(axis));
    }
    /// The length that the style sets, clamped. Unknown for `Auto` and for percentages of something unknown.
    float SpecifiedSize(int axis, float whole) const {
        const float length = LengthOf(style.*Axes[axis].size, whole);
        return IsKnown(length) ? Clamp(axis, length, whole) : Unknown;
    }
};

bool IsSame(float a, float b) { return a == b || (!IsKnown(a) && !IsKnown(b)); }

}  // namespace

bool Constraints::operator==(const Constraints& other) const {
    return IsSame(size.x, other.size.x) && IsSame(size.y, other.size.y) && IsSame(widthAtMost, other.widthAtMost) &&
           isHeightGiven == other.isHeightGiven;
}

/// Lays out one element under one set of constraints.
class Solver {
public:
    /// Returns the element's size, from the cache if possible.
    static glm::vec2 Measure(Element& element, const Constraints& constraints);
    /// Also leaves all descendants positioned for that size.
    static void LayOut(Element& element, const Constraints& constraints);

private:
    /// A child in a line.
    struct Item {
        Element* element;
        float basis, length, margins;  // along the line; the first two include padding, but not margins
        bool isFrozen = false;
    };
    using Line = std::span<Item>;

    Solver(Element& element, const Constraints& constraints);
    void Solve();

    void AddItem(Element& child);
    std::vector<Line> BreakLines();
    void FindLength(std::span<const Line> lines);
    void ShareRoom(Line line) const;
    float FindDepth(Line line) const;
    void PlaceLine(Line line, float top, float depth) const;
    void PlaceAbsolute(Element& child) const;

    static float Sum(Line line);
    Measures Of(const Element& child) const { return {child.resolved, mostWidth}; }
    bool Stretches(const Element& child) const { return AlignmentOf(child) == ItemAlignment::Stretch; }
    ItemAlignment AlignmentOf(const Element& child) const {
        return child.resolved.alignSelf == ItemAlignment::Auto ? style.alignItems : child.resolved.alignSelf;
    }
    /// Returns the constraints for a child of this length along the line. Across it, the child has the length that its
    /// style sets, or all there is if it stretches.
    Constraints ConstraintsFor(const Element& child, float length) const;

    Element& element;
    const ElementStyle& style;
    const Constraints constraints;
    const int along, across;  // the main axis of the lines, and the cross axis on which they are stacked
    const bool wraps;
    const Measures own;
    const glm::vec2 edges;
    const glm::vec2 inner;  // the room for children; unknown if it depends on them
    const float mostWidth;  // the width limit for children, even if `inner.x` is unknown
    glm::vec2 whole;        // what the children's percentages refer to
    float room = 0;         // available along a line
    std::vector<Item> items;
};

Solver::Solver(Element& element, const Constraints& constraints)
    : element(element),
      style(element.resolved),
      constraints(constraints),
      along(style.flexDirection == FlexDirection::Row ? 0 : 1),
      across(1 - along),
      wraps(style.flexWrap == FlexWrap::Wrap),
      own{style, IsKnown(constraints.size.x) ? constraints.size.x : constraints.widthAtMost},
      edges(own.Edges(0), own.Edges(1)),
      inner(constraints.size - edges),
      mostWidth(own.widthAround - edges.x),
      whole(inner.x, constraints.isHeightGiven ? inner.y : Unknown) {}

glm::vec2 Solver::Measure(Element& element, const Constraints& constraints) {
    auto& box = element.box;
    const auto known = std::ranges::find(box.measurements, constraints, &Box::Measurement::constraints);
    if (known != box.measurements.end()) return known->size;
    Solver(element, constraints).Solve();
    box.placed = static_cast<int>(box.measurements.size());
    box.measurements.push_back({constraints, box.size});
    return box.size;
}

void Solver::LayOut(Element& element, const Constraints& constraints) {
    auto& box = element.box;
    box.size = Measure(element, constraints);
    const auto known = std::ranges::find(box.measurements, constraints, &Box::Measurement::constraints);
    const int index = static_cast<int>(known - box.measurements.begin());
    if (std::exchange(box.placed, index) != index) Solver(element, constraints).Solve();
}

void Solver::Solve() {
    auto& [place, size, contentPlace, bothEdges, measurements, placed] = element.box;
    contentPlace = {own.Edge(0, 0), own.Edge(1, 0)};
    bothEdges = edges;
    if (const auto contents = element.MeasureContents(mostWidth)) {
        for (const int axis : {0, 1})
            size[axis] = IsKnown(constraints.size[axis]) ? constraints.size[axis] : (*contents)[axis] + edges[axis];
        return;
    }
    for (const auto& part : element.parts) {
        if (part->resolved.display != DisplayStyle::None && part->resolved.position != PositionStyle::Absolute)
            AddItem(*part);
    }
    const auto lines = BreakLines();
    FindLength(lines);
    std::vector<float> depths;
    float depth = edges[across];
    for (const auto line : lines) {
        ShareRoom(line);
        depths.push_back(FindDepth(line));
        if (!wraps && IsKnown(inner[across])) depths.back() = inner[across];
        depth += depths.back();
    }
    size[across] = IsKnown(constraints.size[across]) ? constraints.size[across] : depth;
    float top = own.Edge(across, 0);
    for (std::size_t i = 0; i < lines.size(); ++i) {
        PlaceLine(lines[i], top, depths[i]);
        top += depths[i];
    }
    for (const auto& part : element.parts) {
        if (part->resolved.display != DisplayStyle::None && part->resolved.position == PositionStyle::Absolute)
            PlaceAbsolute(*part);
    }
}

Constraints Solver::ConstraintsFor(const Element& child, float length) const {
    const auto measures = Of(child);
    Constraints asked;
    asked.size[along] = length;
    asked.size[across] = measures.SpecifiedSize(across, whole[across]);
    if (!IsKnown(asked.size[across]) && Stretches(child) && !wraps && IsKnown(inner[across]))
        asked.size[across] = measures.Clamp(across, inner[across] - measures.Margins(across), whole[across]);
    // In a row a child is as wide as its contents want; in a column it has to fit the width.
    if (across == 0) asked.widthAtMost = mostWidth - measures.Margins(0);
    asked.isHeightGiven = IsKnown(whole.y) || IsKnown(measures.SpecifiedSize(1, whole.y));
    return asked;
}

void Solver::AddItem(Element& child) {
    const auto measures = Of(child);
    float basis = LengthOf(child.resolved.flexBasis, whole[along]);
    if (!IsKnown(basis)) basis = measures.SpecifiedSize(along, whole[along]);
    if (!IsKnown(basis)) basis = Measure(child, ConstraintsFor(child, Unknown))[along];
    basis = std::max(basis, measures.Edges(along));
    items.push_back({&child, basis, measures.Clamp(along, basis, whole[along]), measures.Margins(along)});
}

float Solver::Sum(Line line) {
    float sum = 0;
    for (const auto& item : line) sum += item.length + item.margins;
    return sum;
}

std::vector<Solver::Line> Solver::BreakLines() {
    std::vector<Line> lines;
    const float most = along == 0 ? mostWidth : inner.y;
    std::size_t first = 0;
    float used = 0;
    for (std::size_t i = 0; i < items.size(); ++i) {
        const float length = items[i].length + items[i].margins;
        if (wraps && i > first && used + length > most + 0.01f) {
            lines.push_back(Line(items).subspan(first, i - first));
            first = i;
            used = 0;
        }
        used += length;
    }
    lines.push_back(Line(items).subspan(first));
    return lines;
}

void Solver::FindLength(std::span<const Line> lines) {
    float length = constraints.size[along];
    if (!IsKnown(length)) {
        length = 0;
        for (const auto line : lines) length = std::max(length, Sum(line));
        length += edges[along];
        if (along == 0 && IsKnown(constraints.widthAtMost))
            length = lines.size() > 1 ? constraints.widthAtMost : std::min(length, constraints.widthAtMost);
    }
    element.box.size[along] = length;
    room = length - edges[along];
    if (along == 0) whole.x = room;
}

/// Grows or shrinks the children of a line until they fill it. Children that reach a limit are frozen there, and the
/// others share the rest again.
void Solver::ShareRoom(Line line) const {
    const bool grows = Sum(line) < room;
    const auto factor = [&](const Item& item) {
        const auto& child = item.element->resolved;
        return grows ? child.flexGrow : child.flexShrink * (item.basis - Of(*item.element).Edges(along));
    };
    for (auto& item : line) {
        item.isFrozen = factor(item) == 0 || (grows ? item.basis > item.length : item.basis < item.length);
    }
    while (true) {
        float left = room, factors = 0, growth = 0;
        for (const auto& item : line) {
            left -= (item.isFrozen ? item.length : item.basis) + item.margins;
            if (item.isFrozen) continue;
            factors += factor(item);
            growth += item.element->resolved.flexGrow;
        }
        if (factors == 0) return;
        if (grows && growth < 1) left *= growth;
        const auto wanted = [&](const Item& item) { return item.basis + left * factor(item) / factors; };
        float beyond = 0;  // the total by which limits change the wanted lengths
        for (auto& item : line) {
            if (item.isFrozen) continue;
            item.length = Of(*item.element).Clamp(along, wanted(item), whole[along]);
            beyond += item.length - wanted(item);
        }
        for (auto& item : line) {
            if (item.isFrozen) continue;
            const float change = item.length - wanted(item);
            // `!(... >= ...)` instead of `<`, so that a NaN ends the loop, too.
            item.isFrozen = !(std::abs(beyond) >= 0.001f) || (beyond > 0 ? change > 0 : change < 0);
        }
    }
}

float Solver::FindDepth(Line line) const {
    float depth = 0;
    for (const auto& item : line) {
        const auto measures = Of(*item.element);
        auto asked = ConstraintsFor(*item.element, item.length);
        const float wanted = Measure(*item.element, asked)[across];
        const float length = measures.Clamp(across, wanted, whole[across]);
        if (length != wanted) asked.size[across] = length;
        LayOut(*item.element, asked);
        depth = std::max(depth, length + measures.Margins(across));
    }
    return depth;
}

void Solver::PlaceLine(Line line, float top, float depth) const {
    const float left = room - Sum(line);
    const auto count = static_cast<float>(line.size());
    float at = own.Edge(along, 0), gap = 0;
    switch (style.justifyContent) {
        case Justification::FlexStart:
            break;
        case Justification::Center:
            at += left / 2;
            break;
        case Justification::FlexEnd:
            at += left;
            break;
        case Justification::SpaceBetween:
            if (count > 1) gap = std::max(left, 0.0f) / (count - 1);
            break;
        case Justification::SpaceAround:
            if (count > 0) gap = std::max(left, 0.0f) / count;
            at += gap / 2;
            break;
    }
    for (const auto& item : line) {
        auto& child = *item.element;
        const auto measures = Of(child);
        if (Stretches(child) && !IsKnown(measures.SpecifiedSize(across, whole[across]))) {
            auto asked = ConstraintsFor(child, item.length);
            asked.size[across] = measures.Clamp(across, depth - measures.Margins(across), whole[across]);
            asked.widthAtMost = Unknown;
            LayOut(child, asked);
        }
        const float spare = depth - measures.Margins(across) - child.box.size[across];
        const auto alignment = AlignmentOf(child);
        auto& place = child.box.place;
        place[along] = at + measures.Margin(along, 0);
        place[across] = top + measures.Margin(across, 0) +
                        (alignment == ItemAlignment::Center    ? spare / 2
                         : alignment == ItemAlignment::FlexEnd ? spare
                                                               : 0);
        at += item.length + item.margins + gap;
        for (const int axis : {0, 1}) {  // insets move the child from its position
            const float around = element.box.size[axis] - edges[axis];
            const float before = measures.Inset(axis, 0, around), after = measures.Inset(axis, 1, around);
            place[axis] += IsKnown(before) ? before : IsKnown(after) ? -after : 0;
        }
    }
}

void Solver::PlaceAbsolute(Element& child) const {
    const auto around = element.box.size - 2 * style.borderWidth;
    const Measures measures{child.resolved, around.x};
    const auto inset = [&](int axis, int end) { return measures.Inset(axis, end, around[axis]); };
    const auto taken = [&](int axis) {
        const float before = inset(axis, 0), after = inset(axis, 1);
        return (IsKnown(before) ? before : 0) + (IsKnown(after) ? after : 0) + measures.Margins(axis);
    };
    Constraints asked;
    for (const int axis : {0, 1}) {
        asked.size[axis] = measures.SpecifiedSize(axis, around[axis]);
        if (!IsKnown(asked.size[axis]) && IsKnown(inset(axis, 0)) && IsKnown(inset(axis, 1)))
            asked.size[axis] = measures.Clamp(axis, around[axis] - taken(axis), around[axis]);
    }
    asked.widthAtMost = around.x - taken(0);
    const auto wanted = Measure(child, asked);
    const glm::vec2 size(measures.Clamp(0, wanted.x, around.x), measures.Clamp(1, wanted.y, around.y));
    LayOut(child, size == wanted ? asked : Constraints{size});
    for (const int axis : {0, 1}) {
        const float before = inset(axis, 0), after = inset(axis, 1);
        const bool hangsOnEnd = !IsKnown(before) && IsKnown(after);
        child.box.place[axis] =
            style.borderWidth + (hangsOnEnd ? around[axis] - after - measures.Margin(axis, 1) - size[axis]
                                            : (IsKnown(before) ? before : 0) + measures.Margin(axis, 0));
    }
}

void LayOut(Element& element, glm::vec2 size) { Solver::LayOut(element, {size}); }

}  // namespace ElementLayout
}  // namespace Engine
