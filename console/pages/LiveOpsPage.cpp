/*
 * Lists the live event slots that the scheduler holds, with actions on one slot or on all. The
 * page fills itself once the scheduler is ready, then rebuilds the list on each slot event it
 * subscribes to and on a change of the time offset. A click on a row opens a popup with a copy of
 * the slot, whose buttons pass the slot's id to the scheduler. The action handlers don't touch the
 * list themselves: it changes when one of those events arrives.
 */
#include "console/pages/LiveOpsPage.h"

#include "console/icons/PipkinIcons.h"
#include "console/pages/HorlanPage.h"
#include "console/pages/PageTools.h"
#include "engine/values/Format.h"
#include "framework/events/EventRouter.h"
#include "framework/time/HorlanEvents.h"
#include "framework/time/LiveOpsScheduler.h"

namespace Orvex::HorlanLoop::LiveOps {

using namespace PipkinConsole;
using Engine::Format;

namespace {

/// Shows the details of one slot, as of the popup's opening, with buttons that change the slot.
class SlotInfoPopup final : public Popup {
public:
    SlotInfoPopup(const std::string& liveOpsId, const LiveOpsSlot& slot);

private:
    // The pointer to a member function lets one helper serve the scheduler's different actions, as
    // long as they take just the slot's id.
    void AddButtonTo(
        VisualControl& row, std::string text, void (LiveOpsScheduler::*action)(const std::string&), std::string report,
        PipkinIcon icon);

    // An own copy, which the button handlers read through `this` when they are clicked.
    std::string id;
};

// There is no default label, so the compiler can warn when a new state isn't handled here.
// `NonExists` and values outside the enum get the icon after the switch.
PipkinIcon GetSlotStateIcon(LiveOpsState state) {
    switch (state) {
        case LiveOpsState::Scheduled:
            return PipkinIcons::IconEventNote;
        case LiveOpsState::Started:
            return PipkinIcons::IconEvent;
        case LiveOpsState::Completed:
            return PipkinIcons::IconEventAvailable;
        case LiveOpsState::NonExists:
            break;
    }
    return PipkinIcons::IconEventBusy;
}

// Built like `GetSlotStateIcon`. A new state needs a case in both, or it falls back to the default
// look.
TextStyle GetSlotStateStyle(LiveOpsState state) {
    switch (state) {
        case LiveOpsState::Scheduled:
            return TextStyle::Info;
        case LiveOpsState::Started:
            return TextStyle::Primary;
        case LiveOpsState::Completed:
            return TextStyle::Warning;
        case LiveOpsState::NonExists:
            break;
    }
    return TextStyle::Default;
}

// Relies on the order of `LiveOpsState`: a state added between `Scheduled` and `Completed` would
// count as having dates. Callers check this before they format a date, and show "-" otherwise.
bool HasDates(const LiveOpsSlot& slot) {
    return slot.State >= LiveOpsState::Scheduled && slot.State <= LiveOpsState::Completed;
}

std::string GetSlotStateSummary(const LiveOpsSlot& slot) {
    if (!HasDates(slot)) return "-";
    return Format(
        "START:\t{0}\nEND:\t\t{1}", HorlanUtility::ToText(slot.StartDateTime), HorlanUtility::ToText(slot.EndDateTime));
}

// The slot only decides whether there are dates at all. The date comes separately, so that the
// start and the end can share this function.
std::string GetDate(const LiveOpsSlot& slot, const Engine::DateTime& date) {
    if (!HasDates(slot)) return "-";
    return HorlanUtility::ToText(date) + (HorlanUtility::Kind() == Engine::DateTimeKind::Local ? " Local" : " UTC");
}

SlotInfoPopup::SlotInfoPopup(const std::string& liveOpsId, const LiveOpsSlot& slot) : id(liveOpsId) {
    SetTitle(id);
    SetAdaptiveIcon(GetSlotStateIcon(slot.State));
    AddControl(New<PreferenceControl>()
                   .WithTitle(Format("{0}", slot.State))
                   .WithTitleTextStyle(GetSlotStateStyle(slot.State))
                   .WithSummary("State"));
    // The function holds a copy of the slot, so the date stays as it was at opening, while its
    // text is formatted in the kind chosen at the time of the call.
    AddControl(New<PreferenceControl>()
                   .WithTitle([slot] { return GetDate(slot, slot.StartDateTime); })
                   .WithSummary("Start Date"));
    AddControl(
        New<PreferenceControl>().WithTitle([slot] { return GetDate(slot, slot.EndDateTime); }).WithSummary("End Date"));
    // `AddControl` returns the added layout, so the buttons can go into it after it has joined the
    // popup.
    auto& row = AddControl(New<HorizontalLayoutControl>());
    AddButtonTo(row, "Cancel", &LiveOpsScheduler::Cancel, "cancelled", PipkinIcons::IconEventAvailable);
    AddButtonTo(row, "Complete", &LiveOpsScheduler::Complete, "completed", PipkinIcons::IconEventAvailable);
    AddButtonTo(row, "Clear", &LiveOpsScheduler::Clear, "cleared", PipkinIcons::IconEventBusy);
    AddAction(New<ButtonControl>().WithText("OK").OnClicked([this] { Close(); }));
}

// The scheduler is looked up at the click, not when the button is made. `report` completes a
// sentence, so the id "race" with "cleared" gives "race has been cleared."
void SlotInfoPopup::AddButtonTo(
    VisualControl& row, std::string text, void (LiveOpsScheduler::*action)(const std::string&), std::string report,
    PipkinIcon icon) {
    row.AddControl(New<ButtonControl>()
                       .WithText(std::move(text))
                       .WithButtonStyle(ButtonStyle::Outline)
                       .OnClicked([this, action, report, icon] {
                           ((*LiveOpsScheduler::Singleton()).*action)(id);
                           Close();
                           ShowToast(id + " has been " + report + ".", icon);
                       }));
}

// The action is a plain function pointer, so a lambda passed here can't capture anything. It is
// handed to `OnConfirmed` and not run here.
void AskToConfirm(std::string title, std::string summary, PipkinIcon icon, void (*action)()) {
    Pipkin::Singleton()->ShowOverlay(New<ConfirmPopup>()
                                         .WithTitle(std::move(title))
                                         .WithSummary(std::move(summary))
                                         .WithAdaptiveIcon(icon)
                                         .OnConfirmed(action));
}

void ClearAllHandler() {
    AskToConfirm("Clear All", "Remove all slots?", PipkinIcons::IconEventBusy, [] {
        LiveOpsScheduler::Singleton()->ClearAll();
    });
}

void RescheduleAllHandler() {
    AskToConfirm("Reschedule All", "Clear all slots and Setup triggers?", PipkinIcons::IconFreeCancellation, [] {
        // Clearing has to come first: in the other order, it would remove what the setup had just
        // made.
        LiveOpsScheduler::Singleton()->ClearAll();
        LiveOpsScheduler::Singleton()->SetupAllTriggers();
    });
}

}  // namespace

LiveOpsControl::LiveOpsControl() {
    LinkToPage<LiveOpsPage>(*this, "LiveOps", "LiveOps scheduler and events", PipkinIcons::IconEditCalendar);
}

LiveOpsPage::LiveOpsPage() {
    SetTitle("LiveOps");
    // The slots can't be read before the scheduler is initialised, so the rows and the
    // subscriptions wait for `Fill`.
    FillWhenReady(*this, *LiveOpsScheduler::Singleton(), "LiveOpsScheduler is not ready yet.", [this] { Fill(); });
}

void LiveOpsPage::Fill() {
    const auto button = [](std::string text, void (*action)()) {
        return New<ButtonControl>().WithText(std::move(text)).WithButtonStyle(ButtonStyle::Outline).OnClicked(action);
    };
    AddControl(New<CurrentTimeElement>());
    AddControl(New<HorizontalLayoutControl>()
                   .WithPaddingTop(12)
                   .WithControl(button("Clear All", ClearAllHandler))
                   .WithControl(button("Reschedule All", RescheduleAllHandler)));
    AddControl(New<TitleControl>().WithText("Slots"));
    // The slots get a container of their own, so that clearing it leaves the clock and the buttons
    // in place. It must be set before `UpdateSlots` runs, here or through an event, because that
    // method uses it unchecked.
    slotsContainer = &AddControl(New<VisualControl>());
    // The events only tell of later changes, so the first list is built by hand.
    UpdateSlots();
    auto& router = *EventRouting::EventRouter::Singleton();
    router.Subscribe<LiveOpsScheduledEvent>(this, &LiveOpsPage::UpdateSlots);
    router.Subscribe<LiveOpsStartedEvent>(this, &LiveOpsPage::UpdateSlots);
    router.Subscribe<LiveOpsCompletedEvent>(this, &LiveOpsPage::UpdateSlots);
    router.Subscribe<LiveOpsCancelledEvent>(this, &LiveOpsPage::UpdateSlots);
    router.Subscribe<LiveOpsRemovedEvent>(this, &LiveOpsPage::UpdateSlots);
    router.Subscribe<TimeOffsetChangedEvent>(this, &LiveOpsPage::UpdateSlots);
}

// Rebuilds the list from nothing instead of looking for the slot that changed, so one method can
// handle each of the events.
void LiveOpsPage::UpdateSlots() {
    slotsContainer->ClearControls();
    for (const auto& [id, slot] : LiveOpsScheduler::Singleton()->GetSlots()) {
        // The handlers outlive the loop's references and therefore copy the id and the slot. A
        // click opens the popup with the slot as it was at the last rebuild.
        slotsContainer->AddControl(
            New<PreferenceControl>()
                .WithAdaptiveIcon(GetSlotStateIcon(slot.State))
                .WithTitle(id)
                .WithSummary([slot] { return GetSlotStateSummary(slot); })
                .WithAction(New<LabelControl>()
                                .WithText(Format("{0}", slot.State))
                                .WithTextStyle(GetSlotStateStyle(slot.State)))
                .OnClicked([id, slot] { Pipkin::Singleton()->ShowOverlay(New<SlotInfoPopup>(id, slot)); }));
    }
}

}  // namespace Orvex::HorlanLoop::LiveOps
