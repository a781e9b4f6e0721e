#include "console/controls/LabelControl.h"

namespace Orvex::PipkinConsole {

LabelControl::LabelControl()
    : VisualControl(MakeElement<ReactiveTextElement>), label(static_cast<ReactiveTextElement*>(&RootVisualElement())) {
    AddToClassList("label-control");
}

void LabelControl::SetTextOrHide(ReactiveText text) {
    SetText(std::move(text));
    SetDisplay(!Text().RawValue().empty());
}

void LabelControl::SetTextStyle(TextStyle value) {
    textStyle = value;
    SetStyleClass(RootVisualElement(), value);
}

}  // namespace Orvex::PipkinConsole
