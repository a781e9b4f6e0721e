#pragma once

#include "console/controls/ReactiveTextElement.h"
#include "console/controls/Styles.h"
#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// Words. A text may be given as a function: it is asked anew while its words are on the screen.
class LabelControl : public VisualControl {
public:
    LabelControl();

    ReactiveText& Text() const { return label->Value(); }
    void SetText(ReactiveText text) { label->SetValue(std::move(text)); }
    /// Also hides the label when there is nothing to read at this moment.
    void SetTextOrHide(ReactiveText text);

    TextStyle GetTextStyle() const { return textStyle; }
    void SetTextStyle(TextStyle value);

private:
    Engine::Ref<ReactiveTextElement> label;
    TextStyle textStyle = TextStyle::Default;
};

/// A heading on a page.
class TitleControl final : public LabelControl {
public:
    TitleControl() { AddToClassList("title-control"); }
};

/// A few letters on a coloured ground, such as a count.
class BadgeControl final : public LabelControl, public WithSurfaceStyle {
public:
    BadgeControl() : WithSurfaceStyle(RootVisualElement()) { AddToClassList("badge-control"); }
};

}  // namespace Orvex::PipkinConsole
