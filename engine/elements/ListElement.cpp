/*
 * Keeps rows bound only for the items in view and takes them from a pool. Scrolling and size
 * changes lead to `Arrange`, which binds the visible range and stacks it by height. Newly bound
 * rows report their real size to `UpdateHeight`, which corrects the estimate and arranges again. A
 * pending `ScrollTo` is continued after each pass until its target has settled.
 */
#include "engine/elements/ListElement.h"

#include "engine/objects/Finally.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

namespace Engine {
namespace {

// Stands in until a first row has been measured.
constexpr float DefaultHeight = 40;

}  // namespace

ListElement::ListElement() : scroll(Make<ScrollElement>()) {
    AddDirectChild(*scroll);
    scroll->On<ScrollEvent>([this](auto&) { Arrange(); });
    // The user takes over: a wheel turn or a drag ends a pending `ScrollTo`.
    scroll->On<WheelEvent>([this](auto&) { scrollTarget = -1; });
    scroll->On<DragEvent>([this](auto&) { scrollTarget = -1; });
}

float ListElement::HeightOf(int index) const {
    const float measured = heights[static_cast<std::size_t>(index)];
    return measured > 0 ? measured : estimatedHeight > 0 ? estimatedHeight : DefaultHeight;
}

// With `Count()` as the index, this is the height of the whole list.
float ListElement::TopOf(int index) const {
    float top = 0;
    for (int above = 0; above < index; ++above) top += HeightOf(above);
    return top;
}

void ListElement::Refresh(int count, int removedFromTop) {
    // Taken before the heights are erased, and limited to the part above the view: removing 120
    // units at offset 300 shifts by 120, at offset 50 by only 50.
    const float removedHeight = std::min(TopOf(removedFromTop), scroll->Offset());
    // Rows are reused from the back: in this order, each item that stays in sight returns to its row.
    std::ranges::sort(boundRows, std::greater(), [removedFromTop](const BoundRow& bound) {
        // With 2 items removed, rows 1 to 4 are unbound as 1, 4, 3, 2. `Bind` then takes the row
        // of old item 2 first, for new index 0.
        return std::pair(bound.index < removedFromTop, bound.index);
    });
    for (auto& bound : boundRows) Unbind(bound);
    boundRows.clear();
    heights.erase(heights.begin(), heights.begin() + removedFromTop);
    heights.resize(static_cast<std::size_t>(count));
    // The target moves up with its item; if that was removed, the result is -1 and scrolling ends.
    scrollTarget = std::clamp(scrollTarget - removedFromTop, -1, count - 1);
    if (removedHeight > 0) scroll->Shift(-removedHeight);
    Arrange();
}

void ListElement::ScrollTo(int index) {
    // In an empty list both cases give -1, which means no target.
    scrollTarget = index < 0 ? Count() - 1 : std::min(index, Count() - 1);
    ContinueScrollTo();
}

void ListElement::Unbind(BoundRow& bound) {
    if (source.unbind) source.unbind(*bound.row.element, bound.index);
    // Only hidden, so the element stays in the scroll element for its next use.
    bound.row.element->Style().Set(&ElementStyle::display, DisplayStyle::None);
    rowPool.push_back(std::move(bound.row));
}

void ListElement::Bind(int index) {
    if (rowPool.empty()) {
        rowPool.push_back(source.make());
        auto& element = *rowPool.back().element;
        element.Style().Set(&ElementStyle::position, PositionStyle::Absolute);
        element.Style().Set(&ElementStyle::left, 0);
        element.Style().Set(&ElementStyle::right, 0);
        element.On<SizeEvent>([this, row = Ref<Element>(&element)](auto& event) { UpdateHeight(*row, event.size.y); });
        scroll->Add(element);
    }
    auto row = std::move(rowPool.back());
    rowPool.pop_back();
    row.element->Style().Set(&ElementStyle::display, DisplayStyle::Flex);
    source.bind(*row.element, index);
    row.element->ResendSizeEvent();  // the height stored for this index may be another item's
    boundRows.push_back({std::move(row), index});
}

void ListElement::Arrange() {
    // Binding and styling rows may send events that lead back here; such nested calls are dropped.
    if (isArranging) return;
    {
        isArranging = true;
        const Finally end([&] { isArranging = false; });
        BindVisible();
    }
    // Runs after the flag is reset, so that a scroll event from `SetOffset` can arrange the rows
    // for the new offset.
    ContinueScrollTo();
}

void ListElement::BindVisible() {
    const float viewTop = scroll->Offset(), viewBottom = viewTop + scroll->ContentSize().y;
    // For rows of 40 units, an offset of 100 and a view of 100, `first` becomes 2 with its top at
    // 80, and `end` becomes 5.
    int first = 0;
    float top = 0;
    while (first < Count() && top + HeightOf(first) <= viewTop) top += HeightOf(first++);
    int end = first;
    for (float bottom = top; end < Count() && bottom < viewBottom; ++end) bottom += HeightOf(end);

    // Comes before binding, so that rows that have left the view can be reused at once.
    std::erase_if(boundRows, [&](BoundRow& bound) {
        const bool isOutside = bound.index < first || bound.index >= end;
        if (isOutside) Unbind(bound);
        return isOutside;
    });
    for (int index = first; index < end; ++index) {
        if (std::ranges::find(boundRows, index, &BoundRow::index) == boundRows.end()) Bind(index);
        const auto& bound = *std::ranges::find(boundRows, index, &BoundRow::index);
        bound.row.element->Style().Set(&ElementStyle::top, top);
        top += HeightOf(index);
    }
    // The content gets the height of all rows, bound or not, so that the whole list can be
    // scrolled.
    for (int index = end; index < Count(); ++index) top += HeightOf(index);
    scroll->Content().Style().Set(&ElementStyle::height, top);
}

void ListElement::UpdateHeight(const Element& row, float height) {
    const auto bound = std::ranges::find_if(boundRows, [&](const auto& each) { return each.row.element == &row; });
    // Rows in the pool belong to no item, and a height of 0 would count as unmeasured.
    if (bound == boundRows.end() || height <= 0) return;
    bound->isMeasured = true;
    // Read before the estimate is set; otherwise the first row would seem unchanged and the offset
    // wouldn't be corrected.
    const float oldHeight = HeightOf(bound->index);
    if (estimatedHeight == 0) estimatedHeight = height;
    heights[static_cast<std::size_t>(bound->index)] = height;
    // A row that starts above the view's top would push the visible ones: if 40 units turn out to
    // be 55, the offset moves by 15 as well.
    if (height != oldHeight && TopOf(bound->index) < scroll->Offset()) scroll->Shift(height - oldHeight);
    Arrange();
}

void ListElement::ContinueScrollTo() {
    if (scrollTarget < 0 || scroll->ContentSize().y <= 0) return;
    const float viewHeight = scroll->ContentSize().y, top = TopOf(scrollTarget), bottom = top + HeightOf(scrollTarget);
    // Neither beyond the row's top, which wins if the row is higher than the view, nor beyond the
    // end of the list.
    const float maxOffset = std::min(top, std::max(TopOf(Count()) - viewHeight, 0.0f));
    // Moves no further than needed. For a row from 400 to 440 in a long list and a view of 100,
    // offset 0 becomes 340, 600 becomes 400, and 350 stays.
    const float newOffset = std::min(std::max(scroll->Offset(), bottom - viewHeight), maxOffset);
    // Visible rows that aren't measured yet may still move the target.
    const bool areMeasured = std::ranges::all_of(boundRows, &BoundRow::isMeasured);
    if (areMeasured && std::abs(newOffset - scroll->Offset()) < 0.1f) {
        scrollTarget = -1;
    } else {
        scroll->SetOffset(newOffset);
    }
}

}  // namespace Engine
