/*
 * Builds the page from three fixed containers under its root and routes controls added to the page
 * into the scrolling one. The bars sit in the other two, which are hidden while they have no bar.
 * Changing a bar or resizing the page sets the safe-area margins anew.
 */
#include "console/controls/Page.h"

#include "console/controls/New.h"
#include "console/shell/SafeAreaElement.h"

namespace Orvex::PipkinConsole {

Page::Page() {
    AddToClassList("page");
    headerContainer = &AddToRoot(New<VisualControl>().WithDisplay(false).WithClassName("header-container"));
    contentContainer = &AddToRoot(New<ScrollViewControl>().WithClassName("content-container"));
    footerContainer = &AddToRoot(New<VisualControl>().WithDisplay(false).WithClassName("footer-container"));
    SetContentContainer(*contentContainer);
    // `SetHeader` uses the header and content containers, so both must exist by now.
    SetHeader(New<AppBarControl>());
    RootVisualElement().On<Engine::AttachEvent>([this](auto&) { AttachToPanel(); });
    RootVisualElement().On<Engine::DetachEvent>([this](auto&) { DetachFromPanel(); });
    RootVisualElement().On<Engine::SizeEvent>([this](auto&) { FitSafeArea(); });
}

void Page::SetTitle(ReactiveText title) {
    if (header) header->SetTitle(std::move(title));
}

void Page::SetHeader(Engine::Own<AppBarControl> bar) {
    // Taken before the move below; from then on the container owns the bar, and `header` only
    // refers to it.
    header = bar;
    headerContainer->ClearControls();
    headerContainer->SetDisplay(static_cast<bool>(header));
    if (header) headerContainer->AddControl(std::move(bar));
    FitSafeArea();
}

void Page::SetFooter(Engine::Own<StatusBarControl> bar) {
    footer = bar;
    footerContainer->ClearControls();
    footerContainer->SetDisplay(static_cast<bool>(footer));
    if (footer) footerContainer->AddControl(std::move(bar));
    FitSafeArea();
}

void Page::FitSafeArea() {
    const float top = SafeAreaElement::Top(), bottom = SafeAreaElement::Bottom();
    // With insets of 40 at the top and 20 at the bottom, a header and no footer, the contents get
    // 0 and 20, and the header gets 40.
    Extensions::Margin(
        contentContainer->Style(), SafeAreaElement::Left(), SafeAreaElement::Right(), header ? 0 : top,
        footer ? 0 : bottom);
    if (header) header->Style().Set(&Engine::ElementStyle::marginTop, top);
    if (footer) footer->Style().Set(&Engine::ElementStyle::marginBottom, bottom);
}

}  // namespace Orvex::PipkinConsole
