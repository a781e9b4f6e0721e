#pragma once

#include "console/controls/ReactiveTextElement.h"
#include "console/controls/Styles.h"
#include "console/controls/VisualControl.h"

namespace Orvex::PipkinConsole {

/// Shows a text. If that is given as a function, it is evaluated again and again while the label is visible.
class LabelControl : public VisualControl {
public:
    LabelControl();

    ReactiveText& Text() const { return label->Value(); }
    void SetText(ReactiveText text) { label->SetValue(std::move(text)); }
    /// Also hides the label if the text is empty now. A hidden label no longer evaluates its function.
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

/// A short text on a coloured background, such as a count.
class BadgeControl final : public LabelControl, public WithSurfaceStyle {
public:
    BadgeControl() : WithSurfaceStyle(RootVisualElement()) { AddToClassList("badge-control"); }
};

}  // namespace Orvex::PipkinConsole
