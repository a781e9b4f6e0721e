#pragma once

#include "engine/objects/Signal.h"
#include "engine/tasks/Task.h"
#include "ui/kit/UIBaseTabButton.h"
#include "ui/kit/UITabContent.h"

#include <string>
#include <vector>

namespace UI {

/// A group of tabs with ids, of which one is selected. Its owner defines what the ids mean.
///
/// Call `Init` whenever the screen opens. The initial selection is silent and immediate; later ones are animated.
class UITabController final : public Engine::Component {
public:
    struct TabLinkData {
        std::string Id;
        Engine::Ref<UIBaseTabButton> Button;
        Engine::OptionalRef<UITabContent> Content;
        bool SendAnalytics = false;

        BOOST_DESCRIBE_CLASS(TabLinkData, (), (Id, Button, Content, SendAnalytics), (), ())
    };

    /// Raised with the id of the newly selected tab.
    Engine::Signal<std::string> OnTabChanged;
    /// Raised with the id of a locked tab that was clicked.
    Engine::Signal<std::string> OnLockedTabClicked;

    /// An empty id selects no tab.
    void Init(const std::string& selectedContentId);
    // Both throw if no tab has the id. An empty id is a no-op.
    /// Acts like a click on the tab.
    void SelectTab(const std::string& contentId);
    /// Locking the selected tab doesn't deselect it.
    void SetTabLocked(const std::string& id, bool locked);

private:
    const TabLinkData& GetLinkDataById(const std::string& id) const;
    void OnTabClicked(const std::string& contentId);
    Engine::Task<> SetupInstantState();

    std::vector<TabLinkData> tabLinkData;
    TabLinkData currentLinkData;
    bool instant = true;

    BOOST_DESCRIBE_CLASS(UITabController, (Engine::Component), (SelectTab), (), (tabLinkData))
};

}  // namespace UI
