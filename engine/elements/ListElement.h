#pragma once

#include "engine/elements/ScrollElement.h"

#include <functional>
#include <memory>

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
        /// Always comes before the row is bound again, and before it goes.
        std::function<void(Element& row, int index)> unbind;
    };

    ListElement();

    void SetSource(Source value);
    int Count() const { return count; }
    /// So many rows there are now. All in sight are bound anew.
    void Refresh(int newCount);
    /// Brings a row into view; -1 for the last one.
    void ScrollTo(int index);

    ScrollElement& Scroll() const { return *scroll; }

private:
    Source source;
    int count = 0;
    Own<ScrollElement> scroll;
};

}  // namespace Engine
