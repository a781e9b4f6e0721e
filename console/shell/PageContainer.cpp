/*
 * Keeps pages as child controls, the last child being the top of the stack, and animates the
 * changes between them. Closing takes two steps: ClosePage marks the page at once, and the end of
 * its animation removes it. GetOpenPages leaves out marked pages, so pushing and popping work on
 * the stack as it will be after the animations. An opened event is published when a page starts to
 * show, a closed event only when its hiding animation has ended.
 */
#include "console/shell/PageContainer.h"

#include "console/shell/PipkinEvents.h"
#include "framework/core/Trace.h"
#include "framework/events/EventRouter.h"

#include <algorithm>

namespace Orvex::PipkinConsole {
namespace {

using namespace ControlTransitionUtility;

template <class Event>
void Publish(Page& page) {
    EventRouting::EventRouter::Singleton()->PublishNoThrow(Event{&page});
}

}  // namespace

PageContainer::PageContainer() {
    AddToClassList("page-container");
    RootVisualElement().SetTakesPointer(false);
}

std::vector<Engine::Ref<Page>> PageContainer::GetPages() const {
    std::vector<Engine::Ref<Page>> pages;
    for (const auto& child : Children()) pages.push_back(child.As<Page>());
    return pages;
}

std::vector<Engine::Ref<Page>> PageContainer::GetOpenPages() const {
    auto pages = GetPages();
    std::erase_if(pages, [](const auto& page) { return page->isClosing; });
    return pages;
}

Page* PageContainer::CurrentPage() const {
    const auto pages = GetPages();
    return pages.empty() ? nullptr : pages.front().Get();
}

void PageContainer::PushPage(Engine::Own<Page> page) {
    // Collected before the page is added, so that the last entry is the page to be covered and not
    // the new one.
    const auto below = GetOpenPages();
    Open(AddControl(std::move(page)), below);
}

void PageContainer::PushPage(Page& page) {
    const auto pages = GetOpenPages();
    if (const auto found = std::ranges::find(pages, Engine::Ref<Page>(&page)); found != pages.end()) {
        // With A, B, C and D open, pushing B closes C and D and shows B again.
        for (const auto& above : std::vector(found + 1, pages.end())) ClosePage(*above);
        Show(page, PushShowAnimation);
        return;
    }
    // The page isn't open, so if it is still a child it must be closing. It is then taken out and
    // added again, which puts it on top.
    const bool isClosing = ContainsChildControl(page);
    // Null means that there is no ownership to hand back, and the page is added by reference.
    if (auto ownedPage = isClosing ? RemoveControl(page) : nullptr) {
        AddControl(std::move(ownedPage));
    } else {
        AddControl(page);
    }
    Open(page, pages);
}

void PageContainer::Open(Page& page, const std::vector<Engine::Ref<Page>>& below) {
    // The bottom page gets no back button, as there is nothing to return to.
    if (page.Header()) page.Header()->SetDisplayBackButton(!below.empty());
    if (!below.empty()) {
        auto& covered = *below.back();
        // A covered page stays in the stack and is merely not displayed, so that PopPage can show
        // it again.
        covered.Play(PushHideAnimation, [&covered] {
            covered.SetDisplay(false);
            Publish<PipkinEvents::PageClosedEvent>(covered);
        });
    }
    Show(page, PushShowAnimation);
}

void PageContainer::PopPage() {
    if (!Children().empty() && GetPages().back()->isClosing) return;
    const auto pages = GetOpenPages();
    if (pages.size() < 2) Core::Logging::Trace::Warning("Pipkin", "Can't pop page, stack is empty.");
    if (pages.empty()) return;
    ClosePage(*pages.back());
    // The list was made before the top page closed, so the page below it is the second to last:
    // index 1 of 3.
    if (pages.size() > 1) Show(*pages[pages.size() - 2], PopShowAnimation);
}

void PageContainer::ClosePages() {
    for (const auto& page : GetOpenPages()) ClosePage(*page);
}

void PageContainer::Show(Page& page, const Transition& transition) {
    // Clears the mark of a page that is pushed again while closing; otherwise GetOpenPages would
    // go on leaving it out.
    page.isClosing = false;
    page.SetDisplay(true);
    page.Play(transition);
    DisableControlManipulator(RootVisualElement());
    Publish<PipkinEvents::PageOpenedEvent>(page);
}

void PageContainer::ClosePage(Page& page) {
    page.isClosing = true;
    DisableControlManipulator(RootVisualElement());
    page.Play(PopHideAnimation, [this, &page] {
        const auto keepAlive = RemoveControl(page);  // kept alive for the event's subscribers
        Publish<PipkinEvents::PageClosedEvent>(page);
    });
}

}  // namespace Orvex::PipkinConsole
