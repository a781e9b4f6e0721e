#pragma once

#include "console/controls/IconControl.h"
#include "console/controls/LabelControl.h"

namespace Orvex::PipkinConsole {

/// An icon with a title and a summary beside it, for rows and dialogs. Parts that aren't set take up no room.
class Heading : public WithInnerIcon {
public:
    ReactiveText& Title() const { return titleLabel->Text(); }
    void SetTitle(ReactiveText title) { titleLabel->SetTextOrHide(std::move(title)); }
    ReactiveText& Summary() const { return summaryLabel->Text(); }
    void SetSummary(ReactiveText summary) { summaryLabel->SetTextOrHide(std::move(summary)); }

protected:
    /// Creates the icon and the labels in a container.
    void AddHeadingTo(VisualControl& container);

    Engine::Ref<LabelControl> titleLabel;
    Engine::Ref<LabelControl> summaryLabel;
};

}  // namespace Orvex::PipkinConsole
