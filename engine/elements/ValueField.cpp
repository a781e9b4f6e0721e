/*
 * Implements a text input with label, caret and selection, and its versions for strings and
 * numbers. `FieldElement` turns key, text and pointer events into calls to its editor, and
 * `UpdateDisplay` then places text, caret and selection by the editor's state. `ValueField`
 * decides which characters are accepted and when the line becomes a value: a string follows each
 * edit, a number waits for Enter or the loss of focus. Only these two ways send a `ChangeEvent`;
 * `SetValue` just replaces value and line.
 */
#include "engine/elements/ValueField.h"

#include "engine/input/Clipboard.h"
#include "engine/values/Characters.h"
#include "engine/values/Numbers.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <cmath>
#include <concepts>
#include <utility>

namespace Engine {
namespace {

constexpr auto BlinkInterval = std::chrono::milliseconds(550);

void SetDisplayed(Element& element, bool on) {
    element.Style().Set(&ElementStyle::display, on ? DisplayStyle::Flex : DisplayStyle::None);
}

std::string ToLine(const std::string& text) { return text; }
// Without a given precision, `std::to_chars` writes the shortest digits that read back as the same
// number, so 0.1f becomes "0.1". It adds no terminator, so the string is built from the two ends.
std::string ToLine(auto number) {
    std::array<char, 32> digits;
    return {digits.data(), std::to_chars(digits.data(), digits.data() + digits.size(), number).ptr};
}

}  // namespace

FieldElement::FieldElement(std::string_view className)
    : label(Make<TextElement>()),
      input(Make<Element>()),
      selection(Make<Element>()),
      caret(Make<Element>()),
      textElement(Make<TextElement>()) {
    AddClass(className);
    label->AddClass("field-label");
    input->AddClass("field-input");
    selection->AddClass("field-selection");
    textElement->AddClass("field-text");
    caret->AddClass("field-caret");
    AddDirectChild(*label);
    AddDirectChild(*input);
    for (Element* child : {selection.Get(), static_cast<Element*>(textElement.Get()), caret.Get()}) input->Add(*child);
    SetLabel("");
    ListenToKeys();
    ListenToPointer();
    blinkTimer = Every(BlinkInterval.count(), [this] {
        // The division drops the remainder: 0 to 549 ms after `blinkStart` give 0 and show the
        // caret, 550 to 1099 ms give 1 and hide it. `UpdateDisplay` restarts the count.
        const bool isLit = (Time::UnscaledNow() - blinkStart) / BlinkInterval % 2 == 0;
        caret->Style().Set(&ElementStyle::opacity, isLit ? 1 : 0);
    });
    blinkTimer.Pause();
    UpdateDisplay();
}

void FieldElement::SetLabel(std::string text) {
    // Has to come before the text is moved away in the next statement.
    SetDisplayed(*label, !text.empty());
    label->SetText(std::move(text));
}

void FieldElement::SetLine(std::string line) {
    editor.SetText(std::move(line));
    // The new line is selected as a whole, as after gaining the focus, so typing replaces it.
    if (HasFocus()) editor.SelectAll();
    UpdateDisplay();
}

void FieldElement::Edit(const std::function<void()>& edit) {
    const auto before = editor.Text();
    edit();
    UpdateDisplay();
    // A key that only moves the caret or the selection leaves the text equal and isn't reported.
    // The display is already up to date when `OnEdited` runs.
    if (editor.Text() != before) OnEdited();
}

void FieldElement::ListenToKeys() {
    On<FocusEvent>([this](auto&) {
        editor.SelectAll();
        UpdateDisplay();
    });
    On<BlurEvent>([this](auto&) {
        OnCommitted();
        UpdateDisplay();
    });
    On<KeyEvent>([this](KeyEvent& event) {
        const auto key = event.pressed.key;
        if (key == KeyCode::Escape) return;               // left to the elements around the field, which may close
        if (key == KeyCode::Enter) return OnCommitted();  // not stopped: a popup may confirm
        event.Stop();
        // Pasting goes through `Type`, so the clipboard's text is filtered like typed text.
        if (key == KeyCode::V && event.pressed.modifiers.control) return Type(Clipboard::Get());
        Edit([&] { editor.Press(event.pressed); });
    });
    On<TypeEvent>([this](TypeEvent& event) {
        event.Stop();
        Type(event.text);
    });
}

void FieldElement::Type(std::string text) {
    // Pasting "1,250 px" into an integer field leaves "1250". If nothing remains, the selection
    // isn't replaced.
    std::erase_if(text, [&](char character) { return !Accepts(character); });
    if (!text.empty()) Edit([&] { editor.Type(text); });
}

std::size_t FieldElement::IndexAt(glm::vec2 point) const {
    const auto content = textElement->BoundsInPanel();
    return textElement->GetLayout().ByteAt({point.x - content.Center().x, 0});
}

/// The first press selects everything, ready to be replaced; a drag selects a part.
void FieldElement::ListenToPointer() {
    input->On<PointerDownEvent>([this](PointerDownEvent& event) {
        event.Stop();
        // Has to be read before `Focus()`, which changes the answer. On a first press the
        // selection made by the `FocusEvent` handler then stays.
        isFirstPress = !HasFocus();
        Focus();
        if (isFirstPress) return;
        const auto index = IndexAt(event.position);
        event.clicks > 1 ? editor.SelectWord(index) : editor.MoveTo(index, event.modifiers.shift);
        UpdateDisplay();
    });
    input->On<DragEvent>([this](DragEvent& event) {
        if (std::abs(event.offset.y) > std::abs(event.offset.x)) return;  // scrolls the view around the field
        event.Stop();
        // The first press selected everything and set no starting point, so the drag sets it now
        // where the pointer went down: a position of 120 with an offset of 15 gives 105.
        if (isFirstPress) editor.MoveTo(IndexAt(event.position - event.offset), false);
        input->CapturePointer();
    });
    input->On<PointerMoveEvent>([this](PointerMoveEvent& event) {
        if (!input->HasPointerCapture()) return;
        editor.MoveTo(IndexAt(event.position), true);
        UpdateDisplay();
    });
    // The places of caret and selection are computed from laid-out sizes, so they have to be
    // renewed when a size changes.
    textElement->On<SizeEvent>([this](auto&) { UpdateDisplay(); });
    input->On<SizeEvent>([this](auto&) { UpdateDisplay(); });
}

void FieldElement::UpdateDisplay() {
    textElement->SetText(editor.Text());
    const bool isEdited = HasFocus();
    const auto [from, to] = editor.Selection();
    SetDisplayed(*selection, isEdited && from != to);
    SetDisplayed(*caret, isEdited);
    isEdited ? blinkTimer.Resume() : blinkTimer.Pause();
    blinkStart = Time::UnscaledNow();
    if (!isEdited) {
        textElement->Style().Set(&ElementStyle::left, 0);
        return;
    }
    // Text longer than the field scrolls so that the caret stays in view.
    const auto inputArea = input->ContentRect();
    const auto& laidOut = textElement->GetLayout();
    // `CaretAt` counts from the centre of the text; half the width turns that into a distance from
    // its left edge.
    const auto xOf = [&](std::size_t byte) { return laidOut.CaretAt(byte).min.x + textElement->ContentSize().x / 2; };
    const float caretX = xOf(editor.Caret());
    float shift = textElement->Style().Get(&ElementStyle::left).value_or(0).value;
    // Moves the text just far enough to bring the caret into view. With an input 100 wide, a caret
    // at 150 and no shift, the clamp gives 99 and the shift becomes -51. One pixel stays free for
    // the caret, and the inner `std::max` keeps the bounds in order while the input has no width.
    shift -= caretX + shift - std::clamp(caretX + shift, 0.0f, std::max(inputArea.size.x - 1, 0.0f));
    // Text that fits again, for example after deleting, returns to the left edge.
    if (laidOut.Size().x <= inputArea.size.x) shift = 0;
    textElement->Style().Set(&ElementStyle::left, shift);
    const float textX = inputArea.min.x - input->ResolvedStyle().borderWidth + shift;
    caret->Style().Set(&ElementStyle::left, textX + caretX);
    selection->Style().Set(&ElementStyle::left, textX + xOf(from));
    selection->Style().Set(&ElementStyle::width, xOf(to) - xOf(from));
}

template <class T>
ValueField<T>::ValueField()
    : FieldElement(
          std::same_as<T, std::string> ? "text-field"
          : std::same_as<T, int>       ? "integer-field"
                                       : "float-field") {
    SetLine(ToLine(value));
}

template <class T>
void ValueField<T>::SetValue(T newValue) {
    value = std::move(newValue);
    SetLine(ToLine(value));
}

template <class T>
bool ValueField<T>::Accepts(char character) const {
    if (std::same_as<T, std::string>) return true;
    // Characters are judged one by one, so a line such as "5-" can be typed; whether it is a
    // number is decided in `OnCommitted`.
    return (character >= '0' && character <= '9') || character == '-' || (character == '.' && std::floating_point<T>);
}

template <class T>
void ValueField<T>::ChangeValue(T newValue) {
    if (newValue == value) return;
    // Stored before the event is sent, so a listener that asks the field gets the new value.
    value = std::move(newValue);
    ChangeEvent<T> event;
    event.value = value;
    this->Send(event);
}

template <class T>
void ValueField<T>::OnEdited() {
    if constexpr (std::same_as<T, std::string>) ChangeValue(Line());
}

template <class T>
void ValueField<T>::OnCommitted() {
    if constexpr (!std::same_as<T, std::string>) {
        if (const auto number = ParseNumber<T>(Trim(Line()))) ChangeValue(*number);
        // Text that gave no number falls back to the last value. A line that is already in
        // standard form isn't set again, because `SetLine` would select all of it while the field
        // has the focus.
        if (Line() != ToLine(value)) SetLine(ToLine(value));
    }
}

// The member templates are defined in this source file, so another type needs its own line here
// before other sources can link to it.
template class ValueField<std::string>;
template class ValueField<int>;
template class ValueField<float>;

}  // namespace Engine
