/*
 * Keeps one tab of a group selected. Clicks and `SelectTab` both go through the button to
 * `OnTabClicked`, which closes the old tab, opens the new one and raises a signal. `Init` has to
 * run first, since it connects the buttons.
 */
#include "ui/kit/UITabController.h"

#include "engine/canvas/Layout.h"
#include "engine/tasks/Waits.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/AnalyticsController.h"

#include <algorithm>
#include <stdexcept>

namespace UI {

void UITabController::Init(const std::string& selectedContentId) {
    SetupInstantState().Forget();
    // Without this reset, reopening the screen with the same tab would end at the early return in
    // `OnTabClicked`, after its content was hidden above.
    currentLinkData = {};
    for (const auto& link : tabLinkData) {
        if (link.Content) link.Content->Hide();
        link.Button->Deselect(true);
        link.Button->OnTabClicked = [this, id = link.Id] { OnTabClicked(id); };
    }
    SelectTab(selectedContentId);
}

void UITabController::SelectTab(const std::string& contentId) {
    if (contentId.empty()) return;
    GetLinkDataById(contentId).Button->OnTabClick();
    Engine::Layout::MarkForRebuild(GetRect());
}

void UITabController::SetTabLocked(const std::string& id, bool locked) {
    if (id.empty()) return;
    auto& button = *GetLinkDataById(id).Button;
    if (locked) {
        button.Lock();
    } else {
        button.Unlock();
    }
    Engine::Layout::MarkForRebuild(GetRect());
}

const UITabController::TabLinkData& UITabController::GetLinkDataById(const std::string& id) const {
    const auto found = std::ranges::find(tabLinkData, id, &TabLinkData::Id);
    if (found == tabLinkData.end()) throw std::invalid_argument("There is no tab \"" + id + "\"");
    return *found;
}

void UITabController::OnTabClicked(const std::string& contentId) {
    const auto& link = GetLinkDataById(contentId);
    // Comes before the checks below, so clicks on the current tab or on a locked one are counted
    // too.
    if (link.SendAnalytics) {
        ::Controllers::Get<Contexts::Kernel::Controllers::AnalyticsController>()->TrackTabClick(contentId);
    }
    if (link.Id == currentLinkData.Id) return;
    if (link.Button->IsLocked()) return OnLockedTabClicked(std::string(link.Id));
    if (!currentLinkData.Id.empty()) {
        currentLinkData.Button->Deselect(false);
        if (currentLinkData.Content) currentLinkData.Content->Hide();
    }
    link.Button->Select(instant);
    if (link.Content) link.Content->Show();
    // Stored before the signal is raised, so that a handler that selects another tab deselects the
    // right one.
    currentLinkData = link;
    OnTabChanged(std::string(link.Id));
}

// Keeps selections silent until the next frame, which covers the one made by `Init`.
Engine::Task<> UITabController::SetupInstantState() {
    instant = true;
    co_await Engine::NextFrame();
    instant = false;
}

}  // namespace UI
