#pragma once

#include "console/controls/Page.h"

#include <vector>

namespace Orvex::PipkinConsole {

/// The stack of pages, of which only the top one is visible. Clicks are blocked while a page is shown or hidden.
class PageContainer final : public VisualControl {
public:
    PageContainer();

    /// Opens a page on top of the others. The page is destroyed once it is closed.
    void PushPage(Engine::Own<Page> page);
    /// Opens a page that the caller owns. If it is in the stack already, the pages above it are closed instead.
    void PushPage(Page& page);
    /// Closes the top page. A no-op while another one is still closing.
    void PopPage();
    void ClosePages();

    /// From the bottom to the top, including pages that are still closing.
    std::vector<Engine::Ref<Page>> GetPages() const;
    /// The page at the **bottom** of the stack; null if there is none.
    Page* CurrentPage() const;

private:
    /// Without the pages that are still closing.
    std::vector<Engine::Ref<Page>> GetOpenPages() const;
    void Open(Page& page, const std::vector<Engine::Ref<Page>>& below);
    void Show(Page& page, const Transition& transition);
    void ClosePage(Page& page);
};

}  // namespace Orvex::PipkinConsole
