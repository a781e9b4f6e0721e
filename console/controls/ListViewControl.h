#pragma once

#include "console/controls/LayoutControl.h"
#include "console/controls/New.h"
#include "console/shell/PipkinUtility.h"
#include "engine/elements/ListElement.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <memory>
#include <utility>
#include <vector>

namespace Orvex::PipkinConsole {

/// A row that holds one control. The pointer passes through the area beside it.
template <class T>
class ItemContainer final : public LayoutControl {
public:
    ItemContainer() : Item(AddControl(New<T>())) { RootVisualElement().SetTakesPointer(false); }

    T& Item;
};

/// A long list that creates controls only for its visible rows. Handlers of `BindItem` fill a row with the item at that
/// index of `FilteredSource`.
template <class TControl, class TData>
class ListViewControl final : public VisualControl {
public:
    ListViewControl() : VisualControl(MakeElement<Engine::ListElement>) {
        AddToClassList("list-view-control");
        List().Scroll().Content().AddClass("list-view-control-content-container");
        List().SetSource(
            {.make = [] { return MakeRow(); },
             .bind = [this](Engine::Element& row, int index) { bindItem(ItemOf(row), index); },
             .unbind = [this](Engine::Element& row, int index) { unbindItem(ItemOf(row), index); }});
    }

    const std::vector<TData>& Source() const { return source; }
    /// Visible rows keep their position when items were removed from the top.
    void SetSource(std::vector<TData> items) {
        const auto oldItems = std::exchange(filter ? filtered : source, {});
        source = std::move(items);
        Filter();
        const auto& newItems = FilteredSource();
        const auto first = newItems.empty() ? oldItems.end() : std::ranges::find(oldItems, newItems.front());
        List().Refresh(static_cast<int>(newItems.size()), static_cast<int>(first - oldItems.begin()));
    }
    /// Shows only the items for which the function returns true; an empty function shows all.
    void SetFilter(std::function<bool(const TData&)> value) {
        filter = std::move(value);
        Filter();
        List().Refresh(static_cast<int>(FilteredSource().size()));
    }
    /// The items that the list shows.
    const std::vector<TData>& FilteredSource() const { return filter ? filtered : source; }

    /// Raised when a row starts to show an item, and when it stops.
    Engine::Signal<TControl&, int>& BindItem() { return bindItem; }
    Engine::Signal<TControl&, int>& UnbindItem() { return unbindItem; }

    Engine::ScrollElement& ScrollView() const { return List().Scroll(); }
    /// Scrolls in the next frame, so that rows added until then are included.
    void ScrollToBottom() {
        RootVisualElement().After(PipkinUtility::TransitionTick, [this] { List().ScrollTo(-1); });
    }

private:
    using Container = ItemContainer<TControl>;

    Engine::ListElement& List() const { return static_cast<Engine::ListElement&>(RootVisualElement()); }

    static Engine::ListElement::Row MakeRow() {
        auto row = std::make_shared<Engine::Own<Container>>(New<Container>().WithClassName("list-view-control__item"));
        return {&(*row)->RootVisualElement(), row};
    }
    static TControl& ItemOf(const Engine::Element& row) { return static_cast<Container*>(ControlOf(&row))->Item; }

    void Filter() {
        filtered.clear();
        if (filter) std::ranges::copy_if(source, std::back_inserter(filtered), filter);
    }

    std::vector<TData> source, filtered;
    std::function<bool(const TData&)> filter;
    Engine::Signal<TControl&, int> bindItem, unbindItem;
};

}  // namespace Orvex::PipkinConsole
