#pragma once

#include "console/controls/VisualControl.h"
#include "engine/elements/ValueField.h"

#include <string>

namespace Orvex::PipkinConsole {

/// A line in which a text or a number is edited, with a label before it.
template <class T>
class InputControl : public VisualControl {
public:
    const std::string& Label() const { return inputField->Label(); }
    void SetLabel(std::string label) { inputField->SetLabel(std::move(label)); }

    const T& Value() const { return inputField->Value(); }
    /// Listeners are told, whether or not it was another value before.
    void SetValue(T value) {
        inputField->SetValue(value);
        valueChanged(inputField->Value());
    }
    /// After each edit: of a text with each key, of a number with Enter or when another control gets the keys.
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
