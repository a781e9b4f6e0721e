#include "engine/elements/ListElement.h"

#include "engine/objects/Finally.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <utility>

namespace Engine {
namespace {

constexpr float FirstGuess = 40;

}  // namespace

ListElement::ListElement() : scroll(Make<ScrollElement>()) {
    AddPart(*scroll);
    scroll->On<ScrollEvent>([this](auto&) { Arrange(); });
    scroll->On<WheelEvent>([this](auto&) { goal = -1; });
    scroll->On<DragEvent>([this](auto&) { goal = -1; });
}

float ListElement::HeightOf(int index) const {
    const float known = heights[static_cast<std::size_t>(index)];
    return known > 0 ? known : usualHeight > 0 ? usualHeight : FirstGuess;
}

float ListElement::TopOf(int index) const {
    float top = 0;
    for (int above = 0; above < index; ++above) top += HeightOf(above);
    return top;
}

void ListElement::Refresh(int count, int gone) {
    const float lost = std::min(TopOf(gone), scroll->Offset());
    // Rows are reused from the back: in this order, each item that stays in sight returns to its row.
    std::ranges::sort(
        shown, std::greater(), [gone](const BoundRow& bound) { return std::pair(bound.index < gone, bound.index); });
    for (auto& bound : shown) Unbind(bound);
    shown.clear();
    heights.erase(heights.begin(), heights.begin() + gone);
    heights.resize(static_cast<std::size_t>(count));
    goal = std::clamp(goal - gone, -1, count - 1);
    if (lost > 0) scroll->Shift(-lost);
    Arrange();
}

void ListElement::ScrollTo(int index) {
    goal = index < 0 ? Count() - 1 : std::min(index, Count() - 1);
    ContinueScrollTo();
}

void ListElement::Unbind(BoundRow& bound) {
    if (source.unbind) source.unbind(*bound.row.element, bound.index);
    bound.row.element->Style().Set(&ElementStyle::display, DisplayStyle::None);
    spare.push_back(std::move(bound.row));
}

void ListElement::Bind(int index) {
    if (spare.empty()) {
        spare.push_back(source.make());
        auto& element = *spare.back().element;
        element.Style().Set(&ElementStyle::position, PositionStyle::Absolute);
        element.Style().Set(&ElementStyle::left, 0);
        element.Style().Set(&ElementStyle::right, 0);
        element.On<SizeEvent>([this, row = Ref<Element>(&element)](auto& event) { TakeHeight(*row, event.size.y); });
        scroll->Add(element);
    }
    auto row = std::move(spare.back());
    spare.pop_back();
    row.element->Style().Set(&ElementStyle::display, DisplayStyle::Flex);
    source.bind(*row.element, index);
    row.element->ResendSizeEvent();  // the height stored for this index may be another item's
    shown.push_back({std::move(row), index});
}

void ListElement::Arrange() {
    if (isArranging) return;
    {
        isArranging = true;
        const Finally end([&] { isArranging = false; });
        BindSeen();
    }
    ContinueScrollTo();
}

void ListElement::BindSeen() {
    const float from = scroll->Offset(), to = from + scroll->ContentSize().y;
    int first = 0;
    float top = 0;
    while (first < Count() && top + HeightOf(first) <= from) top += HeightOf(first++);
    int end = first;
    for (float next = top; end < Count() && next < to; ++end) next += HeightOf(end);

    std::erase_if(shown, [&](BoundRow& bound) {
        const bool isOut = bound.index < first || bound.index >= end;
        if (isOut) Unbind(bound);
        return isOut;
    });
    for (int index = first; index < end; ++index) {
        if (std::ranges::find(shown, index, &BoundRow::index) == shown.end()) Bind(index);
        const auto& bound = *std::ranges::find(shown, index, &BoundRow::index);
        bound.row.element->Style().Set(&ElementStyle::top, top);
        top += HeightOf(index);
    }
    for (int index = end; index < Count(); ++index) top += HeightOf(index);
    scroll->Content().Style().Set(&ElementStyle::height, top);
}

void ListElement::TakeHeight(const Element& row, float height) {
    const auto bound = std::ranges::find_if(shown, [&](const auto& each) { return each.row.element == &row; });
    if (bound == shown.end() || height <= 0) return;
    bound->isMeasured = true;
    const float before = HeightOf(bound->index);
    if (usualHeight == 0) usualHeight = height;
    heights[static_cast<std::size_t>(bound->index)] = height;
    if (height != before && TopOf(bound->index) < scroll->Offset()) scroll->Shift(height - before);
    Arrange();
}

void ListElement::ContinueScrollTo() {
    if (goal < 0 || scroll->ContentSize().y <= 0) return;
    const float window = scroll->ContentSize().y, top = TopOf(goal), bottom = top + HeightOf(goal);
    const float lowest = std::min(top, std::max(TopOf(Count()) - window, 0.0f));
    const float wanted = std::min(std::max(scroll->Offset(), bottom - window), lowest);
    // Visible rows that aren't measured yet may still move the goal.
    const bool areKnown = std::ranges::all_of(shown, &BoundRow::isMeasured);
    if (areKnown && std::abs(wanted - scroll->Offset()) < 0.1f) {
        goal = -1;
    } else {
        scroll->SetOffset(wanted);
    }
}

}  // namespace Engine
