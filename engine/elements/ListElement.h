#pragma once

#include "engine/elements/ScrollElement.h"

#include <functional>
#include <memory>
#include <vector>

namespace Engine {

/// A scrolling list that creates elements only for the visible rows, and reuses them for others. Each row is as high as
/// its contents.
class ListElement : public Element {
public:
    /// A row's element, and an owner that the list keeps alive together with it.
    struct Row {
        Ref<Element> element;
        std::shared_ptr<void> owner;
    };
    struct Source {
        std::function<Row()> make;
        std::function<void(Element& row, int index)> bind;
        /// Always called before the row is bound again.
        std::function<void(Element& row, int index)> unbind;
    };

    ListElement();

    void SetSource(Source value) { source = std::move(value); }
    int Count() const { return static_cast<int>(heights.size()); }
    /// Sets the number of rows and rebinds the visible ones. Those that are left keep their position on the screen if
    /// others were removed from the top.
    void Refresh(int count, int removedFromTop = 0);
    /// Scrolls a row into view; -1 for the last one.
    void ScrollTo(int index);

    ScrollElement& Scroll() const { return *scroll; }

private:
    struct BoundRow {
        Row row;
        int index;
        bool isMeasured = false;  // since it was bound
    };

    /// The measured height, or an estimate for rows not yet seen.
    float HeightOf(int index) const;
    float TopOf(int index) const;
    /// Binds and positions the visible rows.
    void Arrange();
    void BindVisible();
    void Bind(int index);
    void Unbind(BoundRow& bound);
    void UpdateHeight(const Element& row, float height);
    /// Continues a `ScrollTo`. Rows are measured only when first seen, so the target may move on the way.
    void ContinueScrollTo();

    Source source;
    Own<ScrollElement> scroll;
    std::vector<float> heights;  // 0 until the row has been measured
    float estimatedHeight = 0;
    std::vector<BoundRow> boundRows;
    std::vector<Row> rowPool;
    int scrollTarget = -1;
    bool isArranging = false;
};

}  // namespace Engine
