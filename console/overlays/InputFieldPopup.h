/*
 * Provides popups that ask for a text, an integer or a float. The input control holds both label
 * and value, and the popup just forwards to it. Enter takes the same path as the "OK" button,
 * through Answer, so handlers of `Confirmed` run before the popup closes.
 */
#pragma once

#include "console/controls/InputControl.h"
#include "console/overlays/Popup.h"

#include <string>

namespace Orvex::PipkinConsole {

/// Asks for one value, which handlers of `Confirmed` read from `Value`. The field has the focus, and Enter confirms.
template <class TControl, class TValue>
class InputFieldPopup : public ConfirmPopup {
public:
    const std::string& Label() const { return input->Label(); }
    void SetLabel(std::string label) { input->SetLabel(std::move(label)); }

    const TValue& Value() const { return input->Value(); }
    void SetValue(TValue value) { input->SetValue(std::move(value)); }
    Engine::Signal<TValue>& ValueChanged() { return input->ValueChanged(); }

protected:
    explicit InputFieldPopup(std::string_view className) {
        AddToClassList("input-field-popup");
        AddToClassList(className);
        input = &AddControl(New<TControl>());
        // Waits for the element to be attached, as it isn't on a panel yet while the constructor
        // runs.
        RootVisualElement().template On<Engine::AttachEvent>([this](auto&) { input->RootVisualElement().Focus(); });
        RootVisualElement().template On<Engine::KeyEvent>([this](auto& event) {
            // Other keys pass through untouched, so typing in the field still works.
            if (event.pressed.key != Engine::KeyCode::Enter) return;
            event.Stop();
            Answer(Confirmed());
        });
    }

private:
    Engine::Ref<TControl> input;
};

// This popup and the two below differ only in their control, value type and style class.
class TextFieldPopup final : public InputFieldPopup<TextInputControl, std::string> {
public:
    TextFieldPopup() : InputFieldPopup("text-field-popup") {}
};
class IntegerFieldPopup final : public InputFieldPopup<IntegerInputControl, int> {
public:
    IntegerFieldPopup() : InputFieldPopup("integer-field-popup") {}
};
class FloatFieldPopup final : public InputFieldPopup<FloatInputControl, float> {
public:
    FloatFieldPopup() : InputFieldPopup("float-field-popup") {}
};

}  // namespace Orvex::PipkinConsole
