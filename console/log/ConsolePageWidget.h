#pragma once

#include "console/controls/ListViewControl.h"
#include "console/controls/Page.h"
#include "console/log/LogMessageControl.h"

#include <functional>
#include <string>

namespace Orvex::PipkinConsole {

/// Shows messages of some kinds or leaves them out, and counts them.
class LogFilterAction final : public InteractableControl {
public:
    LogFilterAction(std::string_view className, std::function<int()> count);

    bool IsFilterActive() const { return ClassListContains("action-active"); }
    void ToggleFilterActive() { ToggleInClassList("action-active"); }
};

/// What can be done with the whole log.
class ConsoleStatusBar final : public StatusBarControl {
public:
    ConsoleStatusBar();

    IconButtonControl& Clear() const { return *clearButton; }
    IconButtonControl& Copy() const { return *copyButton; }
    IconButtonControl& Share() const { return *shareButton; }
    IconButtonControl& Align() const { return *alignButton; }

    /// Whether the list follows the newest message.
    bool IsAlignActive() const { return alignButton->ClassListContains("action-active"); }
    void SetAlignActive(bool value) { alignButton->EnableInClassList("action-active", value); }

private:
    Engine::Ref<IconButtonControl> AddButton(std::string_view className);

    Engine::Ref<IconButtonControl> clearButton, copyButton, shareButton, alignButton;
};

/// The log's page: the latest messages, by kind, with all that they say at a press.
class ConsolePageWidget final : public Page {
public:
    ConsolePageWidget();

    /// What sharing means is up to whoever listens; without anybody there is no button for it.
    Engine::Subscription SubscribeShareClicked(std::function<void()> handler) {
        return statusBar->Share().SubscribeClicked(std::move(handler), &InteractableControl::SetDisplay);
    }

    /// Everything that is kept, also what the list has dropped or leaves out.
    static std::string GetFullLog();

private:
    using MessageList = ListViewControl<LogMessageControl, LogMessageProvider::Entry>;

    void AttachToPanel() override;
    void DetachFromPanel() override { updates.Dispose(); }

    void UpdateFilter();
    void Rebuild();
    /// Goes to the newest message, if it is wanted.
    void Follow();
    void BindRow(LogMessageControl& row, int index);
    void SetAutoScroll(bool on);
    LogFilterAction& AddFilter(std::string_view className, std::function<int()> count);

    Engine::Ref<MessageList> listView;
    Engine::Ref<ConsoleStatusBar> statusBar;
    Engine::Ref<LogFilterAction> infoFilterAction, warningFilterAction, errorFilterAction;
    Engine::Subscription updates;
};

}  // namespace Orvex::PipkinConsole
