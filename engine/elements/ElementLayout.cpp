/*
 * Computes sizes and positions for a tree of elements in the manner of CSS flexbox. A Solver
 * handles one element: it collects the children in the flow, breaks them into lines, settles the
 * main size, shares out free space, settles the cross sizes and places the lines, then the
 * absolute children. It recurses through Measure, which wants a size, and LayOut, which also wants
 * the descendants positioned for it. Both use the measurements cached in the element's box, so
 * whatever affects a layout has to invalidate that box and its ancestors' first.
 */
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
    // Pointers to members let the same code serve both axes: `style.*Axes[1].size` reads the
    // height.
    Length ElementStyle::*size, ElementStyle::*minSize, ElementStyle::*maxSize;
    std::array<Length ElementStyle::*, 2> inset, margin, padding;
};
using Style = ElementStyle;
// Index 0 is horizontal and 1 is vertical, which matches the components of glm::vec2, so one axis
// number selects both.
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
float LengthOf(Length length, float percentBase) {
    // 25 percent of 200 gives 50.
    return length.unit == Length::Unit::Auto      ? Unknown
           : length.unit == Length::Unit::Percent ? length.value * percentBase / 100
                                                  : length.value;
}

/// An element's own lengths. Percentages in margins and padding refer to the width around the element, on both axes,
/// and count as 0 while that width is unknown.
struct Measures {
    const ElementStyle& style;
    float containerWidth;

    float LengthOrZero(Length length) const {
        const float units = LengthOf(length, containerWidth);
        return IsKnown(units) ? units : 0;
    }
    float Margin(int axis, int end) const { return LengthOrZero(style.*Axes[axis].margin[end]); }
    float Margins(int axis) const { return Margin(axis, 0) + Margin(axis, 1); }
    // The border counts as part of the edge: 10 percent padding in a width of 200 and a border of
    // 2 give 22.
    float Edge(int axis, int end) const { return LengthOrZero(style.*Axes[axis].padding[end]) + style.borderWidth; }
    /// Padding and border of both sides.
    float Edges(int axis) const { return Edge(axis, 0) + Edge(axis, 1); }
    float Inset(int axis, int end, float percentBase) const {
        return LengthOf(style.*Axes[axis].inset[end], percentBase);
    }

    float Clamp(int axis, float length, float percentBase) const {
        const float maxLength = LengthOf(style.*Axes[axis].maxSize, percentBase),
                    minLength = LengthOf(style.*Axes[axis].minSize, percentBase);
        // The minimum is applied after the maximum and so wins: 300 with a maximum of 200 and a
        // minimum of 250 becomes 250. Padding and border come last, so no limit can push the box
        // below them.
        if (IsKnown(maxLength)) length = std::min(length, maxLength);
        if (IsKnown(minLength)) length = std::max(length, minLength);
        return std::max(length, Edges(axis));
    }
    /// The length that the style sets, clamped. Unknown for `Auto` and for percentages of something unknown.
    float SpecifiedSize(int axis, float percentBase) const {
        const float length = LengthOf(style.*Axes[axis].size, percentBase);
        return IsKnown(length) ? Clamp(axis, length, percentBase) : Unknown;
    }
};

// Two unknown lengths count as the same; otherwise constraints with an unknown part could miss
// their own cached measurement.
bool IsSame(float a, float b) { return a == b || (!IsKnown(a) && !IsKnown(b)); }

}  // namespace

bool Constraints::operator==(const Constraints& other) const {
    return IsSame(size.x, other.size.x) && IsSame(size.y, other.size.y) && IsSame(maxWidth, other.maxWidth) &&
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
        // `basis` is where flexing starts and ignores the minimum and maximum, while `length` is
        // the clamped result. A basis of 300 with a maximum of 200 starts with the length 200.
        float basis, length, margins;  // along the line; the first two include padding, but not margins
        bool isFrozen = false;
    };
    using Line = std::span<Item>;

    Solver(Element& element, const Constraints& constraints);
    void Solve();

    void AddItem(Element& child);
    std::vector<Line> BreakLines();
    void ResolveMainSize(std::span<const Line> lines);
    void DistributeFreeSpace(Line line) const;
    float ResolveCrossSize(Line line) const;
    void PlaceLine(Line line, float crossStart, float crossSize) const;
    void PlaceAbsolute(Element& child) const;

    static float Sum(Line line);
    Measures MeasuresOf(const Element& child) const { return {child.resolved, maxChildWidth}; }
    bool Stretches(const Element& child) const { return AlignmentOf(child) == ItemAlignment::Stretch; }
    ItemAlignment AlignmentOf(const Element& child) const {
        return child.resolved.alignSelf == ItemAlignment::Auto ? style.alignItems : child.resolved.alignSelf;
    }
    /// Returns the constraints for a child of this length along the line. Across it, the child has the length that its
    /// style sets, or all there is if it stretches.
    Constraints ConstraintsFor(const Element& child, float length) const;

    // Members are initialized in the order of declaration, and later ones read earlier ones:
    // style, the axes, ownMeasures, edges, innerSize, maxChildWidth, percentBase. Reordering them
    // would read values that aren't set yet.
    Element& element;
    const ElementStyle& style;
    const Constraints constraints;
    const int mainAxis, crossAxis;  // along the lines, and across them, where they are stacked
    const bool wraps;
    const Measures ownMeasures;
    const glm::vec2 edges;
    const glm::vec2 innerSize;  // available to children; unknown if it depends on them
    const float maxChildWidth;  // the width limit for children, even if `innerSize.x` is unknown
    // Not constant, because in a row the horizontal part may become known only in ResolveMainSize.
    glm::vec2 percentBase;      // what the children's percentages refer to
    float lineLength = 0;       // available to the children in a line
    // The lines are spans into this vector, so nothing may be added once BreakLines has run.
    std::vector<Item> items;
};

// An unknown width still leaves a limit: with a maxWidth of 300 and edges of 20, innerSize.x is
// unknown but maxChildWidth is 280. Percentages of the height resolve only if the height counts as
// given, even where a height is known.
Solver::Solver(Element& element, const Constraints& constraints)
    : element(element),
      style(element.resolved),
      constraints(constraints),
      mainAxis(style.flexDirection == FlexDirection::Row ? 0 : 1),
      crossAxis(1 - mainAxis),
      wraps(style.flexWrap == FlexWrap::Wrap),
      ownMeasures{style, IsKnown(constraints.size.x) ? constraints.size.x : constraints.maxWidth},
      edges(ownMeasures.Edges(0), ownMeasures.Edges(1)),
      innerSize(constraints.size - edges),
      maxChildWidth(ownMeasures.containerWidth - edges.x),
      percentBase(innerSize.x, constraints.isHeightGiven ? innerSize.y : Unknown) {}

glm::vec2 Solver::Measure(Element& element, const Constraints& constraints) {
    auto& box = element.box;
    // A hit returns the size but leaves the box as it is, so box.size and the descendants may
    // still belong to other constraints. A miss solves, which overwrites both.
    const auto cached = std::ranges::find(box.measurements, constraints, &Box::Measurement::constraints);
    if (cached != box.measurements.end()) return cached->size;
    Solver(element, constraints).Solve();
    // The size before the insertion is the index of the new entry, whose constraints the
    // descendants are now positioned for.
    box.positionedFor = static_cast<int>(box.measurements.size());
    box.measurements.push_back({constraints, box.size});
    return box.size;
}

void Solver::LayOut(Element& element, const Constraints& constraints) {
    auto& box = element.box;
    box.size = Measure(element, constraints);
    // Measure has just found or added this entry, so the search succeeds.
    const auto cached = std::ranges::find(box.measurements, constraints, &Box::Measurement::constraints);
    const int index = static_cast<int>(cached - box.measurements.begin());
    // Measuring for A and then for B leaves the descendants positioned for B. Laying out for A
    // then finds its size in the cache but has to solve again to move them back.
    if (std::exchange(box.positionedFor, index) != index) Solver(element, constraints).Solve();
}

void Solver::Solve() {
    // The names bind to the fields of the box by position, so they depend on the order in which
    // Box declares them.
    auto& [position, size, contentPosition, bothEdges, measurements, positionedFor] = element.box;
    contentPosition = {ownMeasures.Edge(0, 0), ownMeasures.Edge(1, 0)};
    bothEdges = edges;
    // An element with contents of its own is sized by them, and its children get no layout. Known
    // constraints win over the contents: 50 by 12 with edges of 8 gives 58 by 20 if neither side
    // is known.
    if (const auto contents = element.MeasureContents(maxChildWidth)) {
        for (const int axis : {0, 1})
            size[axis] = IsKnown(constraints.size[axis]) ? constraints.size[axis] : (*contents)[axis] + edges[axis];
        return;
    }
    for (const auto& child : element.directChildren) {
        if (child->resolved.display != DisplayStyle::None && child->resolved.position != PositionStyle::Absolute)
            AddItem(*child);
    }
    const auto lines = BreakLines();
    // Has to precede the loop below, which needs lineLength and, in a row, the width that
    // percentages refer to.
    ResolveMainSize(lines);
    std::vector<float> crossSizes;
    float totalCrossSize = edges[crossAxis];
    for (const auto line : lines) {
        DistributeFreeSpace(line);
        crossSizes.push_back(ResolveCrossSize(line));
        // A single line that can't wrap takes the whole inner cross size, so that alignment works
        // within the container. A child of 30 in an inner size of 100 then has 70 to be centered
        // in.
        if (!wraps && IsKnown(innerSize[crossAxis])) crossSizes.back() = innerSize[crossAxis];
        totalCrossSize += crossSizes.back();
    }
    // Both components of the size have to be final before anything is placed, since insets and
    // absolute children refer to them.
    size[crossAxis] = IsKnown(constraints.size[crossAxis]) ? constraints.size[crossAxis] : totalCrossSize;
    float crossStart = ownMeasures.Edge(crossAxis, 0);
    for (std::size_t i = 0; i < lines.size(); ++i) {
        PlaceLine(lines[i], crossStart, crossSizes[i]);
        crossStart += crossSizes[i];
    }
    // Absolute children take no part in the lines and don't affect the element's size.
    for (const auto& child : element.directChildren) {
        if (child->resolved.display != DisplayStyle::None && child->resolved.position == PositionStyle::Absolute)
            PlaceAbsolute(*child);
    }
}

Constraints Solver::ConstraintsFor(const Element& child, float length) const {
    const auto measures = MeasuresOf(child);
    Constraints childConstraints;
    childConstraints.size[mainAxis] = length;
    childConstraints.size[crossAxis] = measures.SpecifiedSize(crossAxis, percentBase[crossAxis]);
    // Where the container wraps or its cross size is unknown, the stretched length depends on the
    // line; PlaceLine sets it once that is known.
    if (!IsKnown(childConstraints.size[crossAxis]) && Stretches(child) && !wraps && IsKnown(innerSize[crossAxis]))
        childConstraints.size[crossAxis] =
            measures.Clamp(crossAxis, innerSize[crossAxis] - measures.Margins(crossAxis), percentBase[crossAxis]);
    // In a row a child is as wide as its contents want; in a column it has to fit the width.
    if (crossAxis == 0) childConstraints.maxWidth = maxChildWidth - measures.Margins(0);
    // A child's height counts as given if this element has a height for percentages to refer to,
    // or if the child's own style yields one.
    childConstraints.isHeightGiven = IsKnown(percentBase.y) || IsKnown(measures.SpecifiedSize(1, percentBase.y));
    return childConstraints;
}

void Solver::AddItem(Element& child) {
    const auto measures = MeasuresOf(child);
    // The first known length wins: the flex basis, then the width or height of the style, then
    // what the contents want.
    float basis = LengthOf(child.resolved.flexBasis, percentBase[mainAxis]);
    if (!IsKnown(basis)) basis = measures.SpecifiedSize(mainAxis, percentBase[mainAxis]);
    if (!IsKnown(basis)) basis = Measure(child, ConstraintsFor(child, Unknown))[mainAxis];
    basis = std::max(basis, measures.Edges(mainAxis));
    items.push_back(
        {&child, basis, measures.Clamp(mainAxis, basis, percentBase[mainAxis]), measures.Margins(mainAxis)});
}

float Solver::Sum(Line line) {
    float sum = 0;
    for (const auto& item : line) sum += item.length + item.margins;
    return sum;
}

std::vector<Solver::Line> Solver::BreakLines() {
    std::vector<Line> lines;
    // A row breaks at its width limit even while its own width is still unknown.
    const float maxLength = mainAxis == 0 ? maxChildWidth : innerSize.y;
    std::size_t first = 0;
    float used = 0;
    for (std::size_t i = 0; i < items.size(); ++i) {
        const float length = items[i].length + items[i].margins;
        if (wraps && i > first && used + length > maxLength + 0.01f) {
            lines.push_back(Line(items).subspan(first, i - first));
            first = i;
            used = 0;
        }
        used += length;
    }
    // Also added when there are no items, so there is always at least one line, which may be
    // empty.
    lines.push_back(Line(items).subspan(first));
    return lines;
}

void Solver::ResolveMainSize(std::span<const Line> lines) {
    float length = constraints.size[mainAxis];
    if (!IsKnown(length)) {
        length = 0;
        for (const auto line : lines) length = std::max(length, Sum(line));
        length += edges[mainAxis];
        if (mainAxis == 0 && IsKnown(constraints.maxWidth))
            length = lines.size() > 1 ? constraints.maxWidth : std::min(length, constraints.maxWidth);
    }
    element.box.size[mainAxis] = length;
    lineLength = length - edges[mainAxis];
    // Widths in percent that were unknown in AddItem can be resolved in rows from here on. The
    // height has no such step, as its base depends on isHeightGiven.
    if (mainAxis == 0) percentBase.x = lineLength;
}

/// Grows or shrinks the children of a line until they fill it. Children that reach a limit are frozen there, and the
/// others share the rest again.
void Solver::DistributeFreeSpace(Line line) const {
    // The clamped lengths decide the direction once, and it holds for all rounds below.
    const bool grows = Sum(line) < lineLength;
    const auto factor = [&](const Item& item) {
        const auto& child = item.element->resolved;
        // Shrinking is weighted by the basis without padding and border. Without edges, bases of
        // 200 and 100 in a line of 240 lose 40 and 20, which leaves 160 and 80.
        return grows ? child.flexGrow : child.flexShrink * (item.basis - MeasuresOf(*item.element).Edges(mainAxis));
    };
    for (auto& item : line) {
        // Items that can't flex, or that a limit already holds against the direction, keep their
        // clamped length from the start.
        item.isFrozen = factor(item) == 0 || (grows ? item.basis > item.length : item.basis < item.length);
    }
    while (true) {
        // Recomputed in each round, with the final length of frozen items and the basis of the
        // others. Take a line of 300 and two items with basis 100 and grow 1, the first limited to
        // 120. Both aim for 150, the first is cut to 120 and frozen, and the next round has 80
        // left, which brings the second to 180.
        float freeSpace = lineLength, totalFactor = 0, totalGrow = 0;
        for (const auto& item : line) {
            freeSpace -= (item.isFrozen ? item.length : item.basis) + item.margins;
            if (item.isFrozen) continue;
            totalFactor += factor(item);
            totalGrow += item.element->resolved.flexGrow;
        }
        if (totalFactor == 0) return;
        // Grow factors that add up to less than 1 take only that share: 0.5 of a free 100 gives 50
        // and leaves the rest empty.
        if (grows && totalGrow < 1) freeSpace *= totalGrow;
        const auto targetLength = [&](const Item& item) { return item.basis + freeSpace * factor(item) / totalFactor; };
        float totalViolation = 0;  // the total by which limits change the target lengths
        for (auto& item : line) {
            if (item.isFrozen) continue;
            item.length = MeasuresOf(*item.element).Clamp(mainAxis, targetLength(item), percentBase[mainAxis]);
            totalViolation += item.length - targetLength(item);
        }
        for (auto& item : line) {
            if (item.isFrozen) continue;
            const float change = item.length - targetLength(item);
            // `!(... >= ...)` instead of `<`, so that a NaN ends the loop, too.
            item.isFrozen = !(std::abs(totalViolation) >= 0.001f) || (totalViolation > 0 ? change > 0 : change < 0);
        }
    }
}

float Solver::ResolveCrossSize(Line line) const {
    float crossSize = 0;
    for (const auto& item : line) {
        const auto measures = MeasuresOf(*item.element);
        // The length along the line is final now, so the contents can settle the other one, such
        // as the height of text that wraps.
        auto childConstraints = ConstraintsFor(*item.element, item.length);
        const float measured = Measure(*item.element, childConstraints)[crossAxis];
        const float length = measures.Clamp(crossAxis, measured, percentBase[crossAxis]);
        // If a limit changes the measured length, the child is laid out again with the limited
        // one. A height of 80 with a maximum of 50 and margins of 10 adds 60 to the comparison
        // below.
        if (length != measured) childConstraints.size[crossAxis] = length;
        // For a child that PlaceLine doesn't stretch, this is the final layout.
        LayOut(*item.element, childConstraints);
        crossSize = std::max(crossSize, length + measures.Margins(crossAxis));
    }
    return crossSize;
}

void Solver::PlaceLine(Line line, float crossStart, float crossSize) const {
    // Negative if the line overflows. Center and FlexEnd then move the items out past the start,
    // while the two space modes treat it as 0.
    const float freeSpace = lineLength - Sum(line);
    const auto count = static_cast<float>(line.size());
    float mainPosition = ownMeasures.Edge(mainAxis, 0), gap = 0;
    switch (style.justifyContent) {
        case Justification::FlexStart:
            break;
        case Justification::Center:
            mainPosition += freeSpace / 2;
            break;
        case Justification::FlexEnd:
            mainPosition += freeSpace;
            break;
        case Justification::SpaceBetween:
            // A free length of 60 among three items gives gaps of 30.
            if (count > 1) gap = std::max(freeSpace, 0.0f) / (count - 1);
            break;
        case Justification::SpaceAround:
            // The same 60 gives gaps of 20 here, with 10 before the first item and 10 after the
            // last.
            if (count > 0) gap = std::max(freeSpace, 0.0f) / count;
            mainPosition += gap / 2;
            break;
    }
    for (const auto& item : line) {
        auto& child = *item.element;
        const auto measures = MeasuresOf(child);
        // Stretches children without a cross size of their own to the line, whose size is known
        // only after all its children have been measured.
        if (Stretches(child) && !IsKnown(measures.SpecifiedSize(crossAxis, percentBase[crossAxis]))) {
            auto childConstraints = ConstraintsFor(child, item.length);
            childConstraints.size[crossAxis] =
                measures.Clamp(crossAxis, crossSize - measures.Margins(crossAxis), percentBase[crossAxis]);
            // Both lengths are set at this point, so the solver has no use for a width limit.
            childConstraints.maxWidth = Unknown;
            LayOut(child, childConstraints);
        }
        // Read after stretching, so a child that fills the line has no space left to align in.
        const float freeCrossSpace = crossSize - measures.Margins(crossAxis) - child.box.size[crossAxis];
        const auto alignment = AlignmentOf(child);
        auto& position = child.box.position;
        position[mainAxis] = mainPosition + measures.Margin(mainAxis, 0);
        position[crossAxis] = crossStart + measures.Margin(crossAxis, 0) +
                              (alignment == ItemAlignment::Center    ? freeCrossSpace / 2
                               : alignment == ItemAlignment::FlexEnd ? freeCrossSpace
                                                                     : 0);
        // Advances without the insets below, so a shifted child doesn't move its siblings.
        mainPosition += item.length + item.margins + gap;
        for (const int axis : {0, 1}) {  // insets move the child from its position
            const float containerLength = element.box.size[axis] - edges[axis];
            const float startInset = measures.Inset(axis, 0, containerLength),
                        endInset = measures.Inset(axis, 1, containerLength);
            // The start side wins if both insets are set, and an inset at the end pushes
            // backwards: right = 10 moves the child 10 to the left.
            position[axis] += IsKnown(startInset) ? startInset : IsKnown(endInset) ? -endInset : 0;
        }
    }
}

void Solver::PlaceAbsolute(Element& child) const {
    // The reference area lies inside the border but includes the padding, unlike the area for
    // children in lines.
    const auto containerSize = element.box.size - 2 * style.borderWidth;
    const Measures measures{child.resolved, containerSize.x};
    const auto inset = [&](int axis, int end) { return measures.Inset(axis, end, containerSize[axis]); };
    const auto usedLength = [&](int axis) {
        const float startInset = inset(axis, 0), endInset = inset(axis, 1);
        return (IsKnown(startInset) ? startInset : 0) + (IsKnown(endInset) ? endInset : 0) + measures.Margins(axis);
    };
    Constraints childConstraints;
    for (const int axis : {0, 1}) {
        childConstraints.size[axis] = measures.SpecifiedSize(axis, containerSize[axis]);
        // Two insets without a size stretch the child between them: in a container of 200, left 10
        // and right 30 without margins give a width of 160.
        if (!IsKnown(childConstraints.size[axis]) && IsKnown(inset(axis, 0)) && IsKnown(inset(axis, 1)))
            childConstraints.size[axis] =
                measures.Clamp(axis, containerSize[axis] - usedLength(axis), containerSize[axis]);
    }
    childConstraints.maxWidth = containerSize.x - usedLength(0);
    const auto measured = Measure(child, childConstraints);
    const glm::vec2 size(
        measures.Clamp(0, measured.x, containerSize.x), measures.Clamp(1, measured.y, containerSize.y));
    // If a limit has changed the measured size, the child is laid out for exactly the limited one,
    // so its descendants fit the box that is placed below.
    LayOut(child, size == measured ? childConstraints : Constraints{size});
    for (const int axis : {0, 1}) {
        const float startInset = inset(axis, 0), endInset = inset(axis, 1);
        // The end side counts only if the start has no inset. With a border of 2, a container of
        // 200, right = 10 and a width of 50 without margins, the child lies at 2 + 200 - 10 - 50 =
        // 142.
        const bool isAnchoredToEnd = !IsKnown(startInset) && IsKnown(endInset);
        child.box.position[axis] =
            style.borderWidth + (isAnchoredToEnd
                                     ? containerSize[axis] - endInset - measures.Margin(axis, 1) - size[axis]
                                     : (IsKnown(startInset) ? startInset : 0) + measures.Margin(axis, 0));
    }
}

// The entry point sets both lengths itself and leaves the other constraints at their defaults.
void LayOut(Element& element, glm::vec2 size) { Solver::LayOut(element, {size}); }

}  // namespace ElementLayout
}  // namespace Engine
