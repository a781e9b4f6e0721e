#pragma once

#include "engine/elements/TextElement.h"
#include "engine/input/LineEditor.h"

namespace Engine {

/// A line that can be edited, with a label before it. What it shows and means is up to `ValueField`.
class FieldElement : public Element {
public:
    const std::string& Label() const { return label->Text(); }
    /// Hidden while empty.
    void SetLabel(std::string text);

protected:
    FieldElement();

private:
    Own<TextElement> label;
    Own<Element> input;
};

/// A field for a `std::string`, an `int` or a `float`. Edits send `ChangeEvent<T>`: texts with each key, numbers with
/// Enter or when the focus goes.
template <class T>
class ValueField final : public FieldElement {
public:
    const T& Value() const { return value; }
    void SetValue(T newValue);

private:
    T value{};
};

extern template class ValueField<std::string>;
extern template class ValueField<int>;
extern template class ValueField<float>;

}  // namespace Engine
