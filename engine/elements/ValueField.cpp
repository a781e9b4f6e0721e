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

constexpr auto BlinkTime = std::chrono::milliseconds(550);

void Display(Element& element, bool on) {
    element.Style().Set(&ElementStyle::display, on ? DisplayStyle::Flex : DisplayStyle::None);
}

std::string ToLine(const std::string& text) { return text; }
std::string ToLine(auto number) {
    std::array<char, 32> digits;
    return {digits.data(), std::to_chars(digits.data(), digits.data() + digits.size(), number).ptr};
}

}  // namespace

FieldElement::FieldElement(std::string_view kind)
    : label(Make<TextElement>()),
      input(Make<Element>()),
      selection(Make<Element>()),
      caret(Make<Element>()),
      words(Make<TextElement>()) {
    AddClass(kind);
    label->AddClass("field-label");
    input->AddClass("field-input");
    selection->AddClass("field-selection");
    words->AddClass("field-text");
    caret->AddClass("field-caret");
    AddPart(*label);
    AddPart(*input);
    for (Element* part : {selection.Get(), static_cast<Element*>(words.Get()), caret.Get()}) input->Add(*part);
    SetLabel("");
    ListenToKeys();
    ListenToPointer();
    blinking = Every(BlinkTime.count(), [this] {
        const bool isLit = (Time::UnscaledNow() - litSince) / BlinkTime % 2 == 0;
        caret->Style().Set(&ElementStyle::opacity, isLit ? 1 : 0);
    });
    blinking.Pause();
    Show();
}

void FieldElement::SetLabel(std::string text) {
    Display(*label, !text.empty());
    label->SetText(std::move(text));
}

void FieldElement::SetLine(std::string line) {
    editor.SetText(std::move(line));
    if (HasFocus()) editor.SelectAll();
    Show();
}

void FieldElement::Edit(const std::function<void()>& edit) {
    const auto before = editor.Text();
    edit();
    Show();
    if (editor.Text() != before) OnEdited();
}

void FieldElement::ListenToKeys() {
    On<FocusEvent>([this](auto&) {
        editor.SelectAll();
        Show();
    });
    On<BlurEvent>([this](auto&) {
        OnEntered();
        Show();
    });
    On<KeyEvent>([this](KeyEvent& event) {
        const auto key = event.pressed.key;
        if (key == KeyCode::Escape) return;             // left to the elements around the field, which may close
        if (key == KeyCode::Enter) return OnEntered();  // not stopped: a popup may confirm
        event.Stop();
        if (key == KeyCode::V && event.pressed.modifiers.control) return Type(Clipboard::Get());
        Edit([&] { editor.Press(event.pressed); });
    });
    On<TypeEvent>([this](TypeEvent& event) {
        event.Stop();
        Type(event.text);
    });
}

void FieldElement::Type(std::string text) {
    std::erase_if(text, [&](char letter) { return !Accepts(letter); });
    if (!text.empty()) Edit([&] { editor.Type(text); });
}

std::size_t FieldElement::PlaceAt(glm::vec2 point) const {
    const auto content = words->BoundsInPanel();
    return words->GetLayout().ByteAt({point.x - content.Center().x, 0});
}

/// The first press selects everything, ready to be replaced; a drag selects a part.
void FieldElement::ListenToPointer() {
    input->On<PointerDownEvent>([this](PointerDownEvent& event) {
        event.Stop();
        isFirstPress = !HasFocus();
        Focus();
        if (isFirstPress) return;
        const auto place = PlaceAt(event.position);
        event.clicks > 1 ? editor.SelectWord(place) : editor.MoveTo(place, event.modifiers.shift);
        Show();
    });
    input->On<DragEvent>([this](DragEvent& event) {
        if (std::abs(event.way.y) > std::abs(event.way.x)) return;  // scrolls the view around the field
        event.Stop();
        if (isFirstPress) editor.MoveTo(PlaceAt(event.position - event.way), false);
        input->CapturePointer();
    });
    input->On<PointerMoveEvent>([this](PointerMoveEvent& event) {
        if (!input->HasPointerCapture()) return;
        editor.MoveTo(PlaceAt(event.position), true);
        Show();
    });
    words->On<SizeEvent>([this](auto&) { Show(); });
    input->On<SizeEvent>([this](auto&) { Show(); });
}

void FieldElement::Show() {
    words->SetText(editor.Text());
    const bool isEdited = HasFocus();
    const auto [from, to] = editor.Selection();
    Display(*selection, isEdited && from != to);
    Display(*caret, isEdited);
    isEdited ? blinking.Resume() : blinking.Pause();
    litSince = Time::UnscaledNow();
    if (!isEdited) {
        words->Style().Set(&ElementStyle::left, 0);
        return;
    }
    // Text longer than the field scrolls so that the caret stays in view.
    const auto line = input->ContentRect();
    const auto& laidOut = words->GetLayout();
    const auto placeOf = [&](std::size_t byte) { return laidOut.CaretAt(byte).min.x + words->ContentSize().x / 2; };
    const float at = placeOf(editor.Caret());
    float shift = words->Style().Get(&ElementStyle::left).value_or(0).value;
    shift -= at + shift - std::clamp(at + shift, 0.0f, std::max(line.size.x - 1, 0.0f));
    if (laidOut.Size().x <= line.size.x) shift = 0;
    words->Style().Set(&ElementStyle::left, shift);
    const float begin = line.min.x - input->ResolvedStyle().borderWidth + shift;
    caret->Style().Set(&ElementStyle::left, begin + at);
    selection->Style().Set(&ElementStyle::left, begin + placeOf(from));
    selection->Style().Set(&ElementStyle::width, placeOf(to) - placeOf(from));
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
bool ValueField<T>::Accepts(char letter) const {
    if (std::same_as<T, std::string>) return true;
    return (letter >= '0' && letter <= '9') || letter == '-' || (letter == '.' && std::floating_point<T>);
}

template <class T>
void ValueField<T>::Take(T newValue) {
    if (newValue == value) return;
    value = std::move(newValue);
    ChangeEvent<T> event;
    event.value = value;
    this->Send(event);
}

template <class T>
void ValueField<T>::OnEdited() {
    if constexpr (std::same_as<T, std::string>) Take(Line());
}

template <class T>
void ValueField<T>::OnEntered() {
    if constexpr (!std::same_as<T, std::string>) {
        if (const auto number = ParseNumber<T>(Trim(Line()))) Take(*number);
        if (Line() != ToLine(value)) SetLine(ToLine(value));
    }
}

template class ValueField<std::string>;
template class ValueField<int>;
template class ValueField<float>;

}  // namespace Engine
