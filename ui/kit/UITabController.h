#pragma once

#include "engine/objects/Signal.h"
#include "engine/tasks/Task.h"
#include "ui/kit/UIBaseTabButton.h"
#include "ui/kit/UITabContent.h"

#include <string>
#include <vector>

namespace UI {

/// Tabs by their ids, of which one is chosen. What an id means is its owner's business.
///
/// `Init` first, whenever its screen opens; the first choice is silent and at once, later ones are animated.
class UITabController final : public Engine::Component {
public:
    struct TabLinkData {
        std::string Id;
        Engine::Ref<UIBaseTabButton> Button;
        Engine::OptionalRef<UITabContent> Content;
        bool SendAnalytics = false;

        BOOST_DESCRIBE_CLASS(TabLinkData, (), (Id, Button, Content, SendAnalytics), (), ())
    };

    /// Tells the new tab's id.
    Engine::Signal<std::string> OnTabChanged;
    /// Somebody would like to go where it's locked.
    Engine::Signal<std::string> OnLockedTabClicked;

    /// An empty id chooses none.
    void Init(const std::string& selectedContentId);
    // These throw for an id that no tab has; an empty one does nothing.
    /// As a click on the tab would.
    void SelectTab(const std::string& contentId);
    /// A chosen tab that is locked stays the chosen one.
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
