#pragma once

#include "console/controls/Bars.h"
#include "console/controls/LayoutControl.h"

namespace Orvex::PipkinConsole {

/// Base of all pages: a header with the title, contents that scroll, and room for a footer. Controls that are added to
/// it go into the contents. See the folder's README for how one is written.
class Page : public VisualControl {
public:
    Page();

    /// Has no effect without a header.
    void SetTitle(ReactiveText title);

    // Null takes the bar away.
    AppBarControl* Header() const { return header.Get(); }
    void SetHeader(Engine::Own<AppBarControl> bar);
    StatusBarControl* Footer() const { return footer.Get(); }
    void SetFooter(Engine::Own<StatusBarControl> bar);

protected:
    /// It is on its way to the screen. Pages below others stay attached.
    virtual void AttachToPanel() {}
    /// It has been taken out of the console.
    virtual void DetachFromPanel() {}

private:
    friend class PageContainer;

    /// Bars, or else the contents, keep clear of the screen's hidden edges.
    void FitSafeArea();

    Engine::Ref<VisualControl> headerContainer, contentContainer, footerContainer;
    Engine::Ref<AppBarControl> header;
    Engine::Ref<StatusBarControl> footer;
    bool isLeaving = false;
};

}  // namespace Orvex::PipkinConsole
