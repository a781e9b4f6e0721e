#include "engine/elements/ValueField.h"

#include <utility>

namespace Engine {

FieldElement::FieldElement() : label(Make<TextElement>()), input(Make<Element>()) {
    label->AddClass("field-label");
    input->AddClass("field-input");
    AddPart(*label);
    AddPart(*input);
    SetLabel("");
}

void FieldElement::SetLabel(std::string text) {
    label->Style().Set(&ElementStyle::display, text.empty() ? DisplayStyle::None : DisplayStyle::Flex);
    label->SetText(std::move(text));
}

template <class T>
void ValueField<T>::SetValue(T newValue) {
    value = std::move(newValue);
}

template class ValueField<std::string>;
template class ValueField<int>;
template class ValueField<float>;

}  // namespace Engine
