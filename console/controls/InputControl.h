#pragma once

#include "console/controls/VisualControl.h"
#include "engine/elements/ValueField.h"

#include <string>

namespace Orvex::PipkinConsole {

/// An input field for a text or a number, with a label before it.
template <class T>
class InputControl : public VisualControl {
public:
    const std::string& Label() const { return inputField->Label(); }
    void SetLabel(std::string label) { inputField->SetLabel(std::move(label)); }

    const T& Value() const { return inputField->Value(); }
    /// Always notifies subscribers, even if the value stays the same.
    void SetValue(T value) {
        inputField->SetValue(value);
        valueChanged(inputField->Value());
    }
    /// Raised after each edit: for text with each key, for numbers on Enter or when the focus is lost.
    Engine::Signal<T>& ValueChanged() { return valueChanged; }

protected:
    explicit InputControl(std::string_view className) : VisualControl(MakeElement<Engine::ValueField<T>>) {
        inputField = static_cast<Engine::ValueField<T>*>(&RootVisualElement());
        AddToClassList("input-control");
        AddToClassList(className);
        inputField->template On<Engine::ChangeEvent<T>>([this](auto&) { valueChanged(inputField->Value()); });
    }

private:
    Engine::Ref<Engine::ValueField<T>> inputField;
    Engine::Signal<T> valueChanged;
};

class TextInputControl final : public InputControl<std::string> {
public:
    TextInputControl() : InputControl("text-input-control") {}
};
class IntegerInputControl final : public InputControl<int> {
public:
    IntegerInputControl() : InputControl("integer-input-control") {}
};
class FloatInputControl final : public InputControl<float> {
public:
    FloatInputControl() : InputControl("float-input-control") {}
};

}  // namespace Orvex::PipkinConsole
