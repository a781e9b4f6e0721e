#pragma once

#include "console/controls/Page.h"

#include <vector>

namespace Orvex::PipkinConsole {

/// The stack of pages, of which only the last one is seen. Nothing can be clicked while one comes or goes.
class PageContainer final : public VisualControl {
public:
    PageContainer();

    /// Opens a page on top of the others; it goes when it is taken out.
    void PushPage(Engine::Own<Page> page);
    /// The same for one that somebody keeps. If it is in the stack already, those above it are taken out.
    void PushPage(Page& page);
    /// Takes the last page out; does nothing while one is still on its way out.
    void PopPage();
    void ClosePages();

    /// From the first one on, with those that are on their way out.
    std::vector<Engine::Ref<Page>> GetPages() const;
    /// The first one, on which all others lie; null when there is none.
    Page* CurrentPage() const;

private:
    /// Without those that are on their way out.
    std::vector<Engine::Ref<Page>> StayingPages() const;
    void Open(Page& page, const std::vector<Engine::Ref<Page>>& below);
    void Show(Page& page, const Transition& transition);
    void TakeOut(Page& page);
};

}  // namespace Orvex::PipkinConsole
