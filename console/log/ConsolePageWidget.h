#pragma once

#include "console/controls/ListViewControl.h"
#include "console/controls/Page.h"
#include "console/log/LogMessageControl.h"

#include <functional>
#include <string>

namespace Orvex::PipkinConsole {

/// A button that counts the messages of some kinds, and filters them in or out.
class LogFilterAction final : public InteractableControl {
public:
    LogFilterAction(std::string_view className, std::function<int()> count);

    bool IsFilterActive() const { return ClassListContains("action-active"); }
    void ToggleFilterActive() { ToggleInClassList("action-active"); }
};

/// The footer of the log's page, with buttons that apply to the whole log.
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

/// The log's page: lists the latest messages, filtered by kind. A press on one shows it in full.
class ConsolePageWidget final : public Page {
public:
    ConsolePageWidget();

    /// The subscriber decides what sharing does. The button is hidden without a subscriber.
    Engine::Subscription SubscribeShareClicked(std::function<void()> handler) {
        return statusBar->Share().SubscribeClicked(std::move(handler), &InteractableControl::SetDisplay);
    }

    /// Returns all stored messages as text, including those that the list doesn't show.
    static std::string GetFullLog();

private:
    using MessageList = ListViewControl<LogMessageControl, LogMessageProvider::Entry>;

    void AttachToPanel() override;
    void DetachFromPanel() override { updates.Dispose(); }

    void UpdateFilter();
    void Rebuild();
    /// Scrolls to the newest message if auto-scroll is on.
    void ScrollToNewest();
    void BindRow(LogMessageControl& row, int index);
    void SetAutoScroll(bool on);
    LogFilterAction& AddFilter(std::string_view className, std::function<int()> count);

    Engine::Ref<MessageList> listView;
    Engine::Ref<ConsoleStatusBar> statusBar;
    Engine::Ref<LogFilterAction> infoFilterAction, warningFilterAction, errorFilterAction;
    Engine::Subscription updates;
};

}  // namespace Orvex::PipkinConsole
