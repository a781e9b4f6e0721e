#pragma once

#include "engine/elements/TextElement.h"
#include "engine/input/LineEditor.h"

#include <string>
#include <string_view>

namespace Engine {

/// A line that can be edited, with a label before it. What it means is up to `ValueField`.
class FieldElement : public Element {
public:
    const std::string& Label() const { return label->Text(); }
    /// Hidden while empty.
    void SetLabel(std::string text);

protected:
    explicit FieldElement(std::string_view kind);

    const std::string& Line() const { return editor.Text(); }
    void SetLine(std::string line);

    virtual bool Accepts(char) const { return true; }
    virtual void OnEdited() {}
    /// Enter was pressed, or the focus has gone.
    virtual void OnEntered() {}

private:
    void ListenToKeys();
    void ListenToPointer();
    /// What the field doesn't accept is left out.
    void Type(std::string text);
    /// What was done to the line is shown, and told if it is another one now.
    void Edit(const std::function<void()>& edit);
    std::size_t PlaceAt(glm::vec2 point) const;
    /// Brings caret and selection to the words.
    void Show();

    Own<TextElement> label;
    Own<Element> input, selection, caret;
    Own<TextElement> words;
    LineEditor editor;
    ElementTimer blinking;
    Time::Point litSince{0};
    bool isFirstPress = false;
};

/// A field for a `std::string`, an `int` or a `float`. Edits send `ChangeEvent<T>`: texts with each key, numbers with
/// Enter or when the focus goes.
template <class T>
class ValueField final : public FieldElement {
public:
    ValueField();

    const T& Value() const { return value; }
    void SetValue(T newValue);

private:
    bool Accepts(char letter) const override;
    void OnEdited() override;
    void OnEntered() override;
    void Take(T newValue);

    T value{};
};

extern template class ValueField<std::string>;
extern template class ValueField<int>;
extern template class ValueField<float>;

}  // namespace Engine
