#pragma once

#include "engine/elements/TextElement.h"
#include "engine/input/LineEditor.h"

#include <string>
#include <string_view>

namespace Engine {

/// An editable line of text with a label before it. `ValueField` turns the text into a value.
class FieldElement : public Element {
public:
    const std::string& Label() const { return label->Text(); }
    /// An empty label is hidden.
    void SetLabel(std::string text);

protected:
    explicit FieldElement(std::string_view className);

    const std::string& Line() const { return editor.Text(); }
    void SetLine(std::string line);

    virtual bool Accepts(char) const { return true; }
    virtual void OnEdited() {}
    /// Called when Enter is pressed or the focus is lost.
    virtual void OnCommitted() {}

private:
    void ListenToKeys();
    void ListenToPointer();
    /// Inserts text, without the characters that the field doesn't accept.
    void Type(std::string text);
    /// Runs an edit, shows the result, and calls `OnEdited` if the text has changed.
    void Edit(const std::function<void()>& edit);
    std::size_t IndexAt(glm::vec2 point) const;
    /// Updates the displayed text, caret and selection.
    void UpdateDisplay();

    Own<TextElement> label;
    Own<Element> input, selection, caret;
    Own<TextElement> textElement;
    LineEditor editor;
    ElementTimer blinkTimer;
    Time::Duration blinkStart{0};
    bool isFirstPress = false;
};

/// A field for a `std::string`, an `int` or a `float`. Edits send a `ChangeEvent<T>`: for text with each key, for
/// numbers on Enter or when the focus is lost.
template <class T>
class ValueField final : public FieldElement {
public:
    ValueField();

    const T& Value() const { return value; }
    void SetValue(T newValue);

private:
    bool Accepts(char character) const override;
    void OnEdited() override;
    void OnCommitted() override;
    void ChangeValue(T newValue);

    T value{};
};

extern template class ValueField<std::string>;
extern template class ValueField<int>;
extern template class ValueField<float>;

}  // namespace Engine
