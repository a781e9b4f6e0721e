#pragma once

#include "console/controls/Bars.h"
#include "console/controls/LayoutControl.h"

namespace Orvex::PipkinConsole {

/// Base of all pages: a header with the title, scrolling contents and an optional footer. Added controls go into the
/// contents. `console/README.md` shows how to write a page.
class Page : public VisualControl {
public:
    Page();

    /// Has no effect without a header.
    void SetTitle(ReactiveText title);

    // Null removes the bar.
    AppBarControl* Header() const { return header.Get(); }
    void SetHeader(Engine::Own<AppBarControl> bar);
    StatusBarControl* Footer() const { return footer.Get(); }
    void SetFooter(Engine::Own<StatusBarControl> bar);

protected:
    /// Called when the page is added to the console. Pages covered by others stay attached.
    virtual void AttachToPanel() {}
    /// Called when the page has been removed from the console.
    virtual void DetachFromPanel() {}

private:
    friend class PageContainer;

    /// Keeps the bars, or the contents where there is no bar, clear of notches.
    void FitSafeArea();

    Engine::Ref<VisualControl> headerContainer, contentContainer, footerContainer;
    Engine::Ref<AppBarControl> header;
    Engine::Ref<StatusBarControl> footer;
    bool isClosing = false;
};

}  // namespace Orvex::PipkinConsole
