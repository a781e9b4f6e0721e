#include "console/controls/Heading.h"

#include "console/controls/LayoutControl.h"
#include "console/controls/New.h"

namespace Orvex::PipkinConsole {

void Heading::AddHeadingTo(VisualControl& container) {
    icon = &container.AddControl(New<IconControl>().WithClassName("icon"));
    auto& labels = container.AddControl(New<VerticalLayoutControl>().WithClassName("labels-container"));
    titleLabel = &labels.AddControl(New<LabelControl>().WithDisplay(false).WithClassName("title-label"));
    summaryLabel = &labels.AddControl(New<LabelControl>().WithDisplay(false).WithClassName("summary-label"));
}

}  // namespace Orvex::PipkinConsole
