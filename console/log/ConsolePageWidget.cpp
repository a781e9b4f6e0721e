/*
 * Builds the log's page and keeps its list in step with the stored messages. While the page is
 * attached, each update from LogMessageProvider makes Rebuild fetch the latest messages, and the
 * list shows those that pass the filter last set by UpdateFilter. Auto-scroll has no flag of its
 * own: the "action-active" class of the align button holds it, and ScrollToNewest checks it after
 * a change of source, filter or size.
 */
#include "console/log/ConsolePageWidget.h"

#include "console/log/LogMessagePopup.h"
#include "console/shell/Pipkin.h"
#include "engine/input/Clipboard.h"

namespace Orvex::PipkinConsole {

LogFilterAction::LogFilterAction(std::string_view className, std::function<int()> count) {
    AddToClassList("log-filter-action");
    AddToClassList("action-active");
    AddToClassList(className);
    AddControl(New<IconControl>());
    AddControl(New<LabelControl>().WithText([count = std::move(count)] { return std::to_string(count()); }));
}

ConsoleStatusBar::ConsoleStatusBar() {
    AddToClassList("console-status-bar");
    clearButton = AddButton("clear");
    copyButton = AddButton("copy");
    shareButton = AddButton("share");
    alignButton = AddButton("align");
    // Stays hidden until SubscribeShareClicked gets a handler, as the page itself gives this
    // button nothing to do.
    shareButton->SetDisplay(false);
}

Engine::Ref<IconButtonControl> ConsoleStatusBar::AddButton(std::string_view className) {
    auto button = New<IconButtonControl>().SetIconAdaptive(true).WithClassName(className);
    // Taken before the move below, which leaves `button` empty.
    const Engine::Ref<IconButtonControl> added = button;
    AddAction(std::move(button));
    return added;
}

ConsolePageWidget::ConsolePageWidget() {
    AddToClassList("console-page-widget");
    SetTitle("Console");
    listView = &AddControl(New<MessageList>());
    listView->BindItem().Subscribe([this](auto& row, int index) { BindRow(row, index); });
    // The list follows the newest message until the user scrolls.
    auto& scrollView = listView->ScrollView();
    const auto stopFollowing = [this, &scrollView](auto&) {
        // With nothing to scroll, a drag or a turn of the wheel can't move away from the newest
        // message, so following stays on.
        if (scrollView.Range() > 0) SetAutoScroll(false);
    };
    scrollView.On<Engine::DragEvent>(stopFollowing);
    scrollView.On<Engine::WheelEvent>(stopFollowing);
    scrollView.Find("", {"scroller"})->On<Engine::PointerDownEvent>(stopFollowing);
    // New rows can change the height of the contents only at a later layout, so the scroll done in
    // Rebuild may fall short of the new end.
    listView->RootVisualElement().On<Engine::SizeEvent>([this](auto&) { ScrollToNewest(); });

    auto bar = New<ConsoleStatusBar>();
    statusBar = bar;
    SetFooter(std::move(bar));
    // Set directly, because SetAutoScroll would also show a toast each time the page is created.
    statusBar->SetAlignActive(true);
    statusBar->Clear().SubscribeClicked(LogMessageProvider::Clear);
    statusBar->Copy().SubscribeClicked([] { Engine::Clipboard::Set(GetFullLog()); });
    statusBar->Align().SubscribeClicked([this] { SetAutoScroll(!statusBar->IsAlignActive()); });

    infoFilterAction = &AddFilter("info", LogMessageProvider::InfoCount);
    warningFilterAction = &AddFilter("warning", LogMessageProvider::WarningCount);
    errorFilterAction = &AddFilter("error", LogMessageProvider::ErrorCount);
    // Has to come after the footer and all three filter buttons, since it reads their state, the
    // footer's through ScrollToNewest.
    UpdateFilter();
}

LogFilterAction& ConsolePageWidget::AddFilter(std::string_view className, std::function<int()> count) {
    auto action = New<LogFilterAction>(className, std::move(count)).OnClicked([this](LogFilterAction& clicked) {
        clicked.ToggleFilterActive();
        UpdateFilter();
    });
    auto& added = *action;
    Header()->AddAction(std::move(action));
    return added;
}

void ConsolePageWidget::UpdateFilter() {
    const bool info = infoFilterAction->IsFilterActive(), warning = warningFilterAction->IsFilterActive(),
               error = errorFilterAction->IsFilterActive();
    // The filter holds copies of the three states, so a toggled button has no effect on the list
    // until this method runs again.
    listView->SetFilter([info, warning, error](const LogMessageProvider::Entry& entry) {
        if (entry->logType == Engine::LogKind::Message) return info;
        if (entry->logType == Engine::LogKind::Warning) return warning;
        // Errors, assertions and exceptions share one button, just as ErrorCount adds them up.
        return error;
    });
    ScrollToNewest();
}

void ConsolePageWidget::AttachToPanel() {
    updates = LogMessageProvider::MessagesUpdated().Subscribe(this, [this] { Rebuild(); });
    // Nothing is received while the page is detached, so this picks up what was logged in the
    // meantime.
    Rebuild();
}

void ConsolePageWidget::Rebuild() {
    listView->SetSource(LogMessageProvider::ConsoleMessages());
    ScrollToNewest();
}

void ConsolePageWidget::ScrollToNewest() {
    if (statusBar->IsAlignActive()) listView->ScrollToBottom();
}

void ConsolePageWidget::BindRow(LogMessageControl& row, int index) {
    // The index counts the rows that pass the filter, not the stored messages.
    row.SetData(listView->FilteredSource()[static_cast<std::size_t>(index)]);
}

void ConsolePageWidget::SetAutoScroll(bool on) {
    // Wheel and drag handlers call this for each event. Only the one that changes the state may go
    // on, or every further event would show another toast.
    if (on == statusBar->IsAlignActive()) return;
    statusBar->SetAlignActive(on);
    ScrollToNewest();
    Pipkin::Singleton()->ShowOverlay(New<Toast>()
                                         .WithTitle(on ? "Auto scroll ON" : "Auto scroll OFF")
                                         .WithSurfaceStyle(SurfaceStyle::Primary)
                                         .WithClosureTimeout(1));
}

std::string ConsolePageWidget::GetFullLog() {
    std::string log;
    for (const auto& entry : LogMessageProvider::Messages()) {
        if (!log.empty()) log += "\n\n";
        log += entry->ToString();
    }
    return log;
}

}  // namespace Orvex::PipkinConsole
