/*
 * Lets a developer read and shift the game's clock from the console. The reset button, the hour
 * buttons and the popup's fields all change the offset through `SetTimeOffset`, which refreshes
 * the live event triggers too. The choice between UTC and local time lives in the saved
 * preferences, where `HorlanUtility` reads it anew on each call, so this page and the other users
 * of `HorlanUtility` share one setting.
 */
#include "console/pages/HorlanPage.h"

#include "console/controls/InputControl.h"
#include "console/icons/PipkinIcons.h"
#include "console/pages/PageTools.h"
#include "console/shell/PipkinUtility.h"
#include "engine/frame/DeviceTime.h"
#include "engine/words/Preferences.h"
#include "framework/time/Horlan.h"
#include "framework/time/HorlanExtensions.h"
#include "framework/time/LiveOpsScheduler.h"

namespace Orvex::HorlanLoop {

using namespace PipkinConsole;
using Engine::DateTimeKind;
using Engine::TimeSpan;

namespace {

// Saved choices are found under this key. Under another key they would be lost, and times would
// show as local again.
constexpr auto KindKey = "HorlanWidget.DateTimeKind";

/// Also reschedules live events that the new time has left behind.
void SetTimeOffset(TimeSpan offset) {
    // The offset must be set first, so that the triggers are set up under the new time.
    Horlan::Singleton()->SetTimeOffset(offset);
    const auto events = LiveOps::LiveOpsScheduler::Singleton();
    // The page waits for the clock but not for the scheduler, which may still be starting when the
    // offset changes.
    if (events->IsInitialized()) events->SetupAllTriggers();
}

std::string GetDateTimeString() {
    const auto clock = Horlan::Singleton();
    return PipkinUtility::ToText(HorlanUtility::Kind() == DateTimeKind::Local ? clock->Now() : clock->UtcNow());
}

void ToggleKind() {
    HorlanUtility::SetKind(HorlanUtility::Kind() == DateTimeKind::Utc ? DateTimeKind::Local : DateTimeKind::Utc);
}

void ClearTimeOffset() {
    SetTimeOffset({});
    ShowToast("The time offset has been reset.", PipkinIcons::IconEventBusy);
}

}  // namespace

DateTimeKind HorlanUtility::Kind() {
    // A missing preference counts as 0, so local time is the default. A number other than 0 reads
    // as UTC.
    return Engine::Preferences::Number(KindKey).value_or(0) == 0 ? DateTimeKind::Local : DateTimeKind::Utc;
}
void HorlanUtility::SetKind(DateTimeKind kind) {
    // Writes the encoding that `Kind` reads, 0 for local and 1 for UTC. Change both together.
    Engine::Preferences::SetNumber(KindKey, kind == DateTimeKind::Local ? 0 : 1);
}
// The input must be in UTC, as a time that is already local would be shifted a second time.
std::string HorlanUtility::ToText(const Engine::DateTime& utc) {
    return PipkinUtility::ToText(Kind() == DateTimeKind::Local ? Engine::DeviceTime::ToLocal(utc) : utc);
}

HorlanControl::HorlanControl() {
    LinkToPage<HorlanPage>(*this, "Horlan", "Time management in the game", PipkinIcons::IconAlarmOn);
}

HorlanPage::HorlanPage() {
    SetTitle("Horlan");
    FillWhenReady(*this, *Horlan::Singleton(), "Horlan is not ready yet.", [this] { Fill(); });
}

void HorlanPage::Fill() {
    AddControl(New<CurrentTimeElement>());
    AddControl(New<PreferenceControl>()
                   .WithAdaptiveIcon(PipkinIcons::IconEventRepeat)
                   .WithTitle([] { return Horlan::Singleton()->TimeOffset().ToString(); })
                   .WithSummary("Time Offset")
                   .WithSummaryTextStyle(TextStyle::Primary)
                   .WithAction(
                       New<IconButtonControl>().WithAdaptiveIcon(PipkinIcons::IconEventBusy).OnClicked(ClearTimeOffset))
                   .OnClicked([] { Pipkin::Singleton()->ShowOverlay(New<TimeOffsetPopup>()); }));
    AddControl(New<LabelControl>().WithText("Add Offset"));
    // Reads the offset at the click, so repeated clicks add up: an offset of 2 hours becomes 8
    // after "+6h" and 14 after another.
    AddControl(CreateAddTimeControls([](TimeSpan span) { SetTimeOffset(Horlan::Singleton()->TimeOffset() + span); }));
}

CurrentTimeElement::CurrentTimeElement() {
    AddControl(New<PreferenceControl>()
                   .WithAdaptiveIcon(PipkinIcons::IconSchedule)
                   .WithTitle(GetDateTimeString)
                   .WithSummary([] { return HorlanUtility::Kind() == DateTimeKind::Local ? "LOCAL" : "UTC"; })
                   .WithSummaryTextStyle(TextStyle::Primary)
                   .OnClicked(ToggleKind));
}

TimeOffsetPopup::TimeOffsetPopup() {
    SetTitle("Time Offset");
    SetAdaptiveIcon(PipkinIcons::IconEventRepeat);
    // The field starts with the part that the getter reads now. On a change, the setter gets the
    // offset of that moment rather than the one captured at opening, so edits in several fields
    // build on each other.
    const auto addField = [this](
                              std::string label, int (TimeSpan::*getter)() const, TimeSpan (*setter)(TimeSpan, int)) {
        const auto offset = Horlan::Singleton()->TimeOffset();
        AddControl(New<IntegerInputControl>()
                       .WithLabel(std::move(label))
                       .WithValue((offset.*getter)())
                       .OnValueChanged(
                           [setter](int value) { SetTimeOffset(setter(Horlan::Singleton()->TimeOffset(), value)); }));
    };
    addField("Days", &TimeSpan::Days, SetDays);
    addField("Hours", &TimeSpan::Hours, SetHours);
    addField("Minutes", &TimeSpan::Minutes, SetMinutes);
    addField("Seconds", &TimeSpan::Seconds, SetSeconds);
    // Only closes the popup, since each field has applied its value already.
    AddAction(New<ButtonControl>().WithText("OK").OnClicked([this] { Close(); }));
}

}  // namespace Orvex::HorlanLoop
