#pragma once

#include "engine/elements/ScrollElement.h"

#include <functional>
#include <memory>
#include <vector>

namespace Engine {

/// A list that makes only the rows in sight and uses them again for others while it scrolls. Each row is as high as its
/// contents.
class ListElement : public Element {
public:
    /// A row's element, and what has to live as long as the list keeps the row.
    struct Row {
        Ref<Element> element;
        std::shared_ptr<void> owner;
    };
    struct Source {
        std::function<Row()> make;
        std::function<void(Element& row, int index)> bind;
        /// Always comes before the row is bound again.
        std::function<void(Element& row, int index)> unbind;
    };

    ListElement();

    void SetSource(Source value) { source = std::move(value); }
    int Count() const { return static_cast<int>(heights.size()); }
    /// So many rows there are now. All in sight are bound anew. `gone` is how many of the first ones are no longer
    /// there: the others stay where they are seen.
    void Refresh(int count, int gone = 0);
    /// Brings a row into view; -1 for the last one.
    void ScrollTo(int index);

    ScrollElement& Scroll() const { return *scroll; }

private:
    struct BoundRow {
        Row row;
        int index;
        bool isMeasured = false;  // since it was bound
    };

    /// As it was measured, or as high as others.
    float HeightOf(int index) const;
    float TopOf(int index) const;
    /// Binds the rows in sight, and puts them in their places.
    void Arrange();
    void BindSeen();
    void Bind(int index);
    void Unbind(BoundRow& bound);
    void TakeHeight(const Element& row, float height);
    /// Rows get their height when they are first seen, so the way there may change while it is gone.
    void GoOn();

    Source source;
    Own<ScrollElement> scroll;
    std::vector<float> heights;  // 0 while nobody has seen the row
    float usualHeight = 0;
    std::vector<BoundRow> shown;
    std::vector<Row> spare;
    int goal = -1;
    bool isArranging = false;
};

}  // namespace Engine
