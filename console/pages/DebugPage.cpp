/*
 * Shows facts about the player and runs actions on the whole program. The getters behind the info
 * rows return a placeholder text while their service or data isn't ready, so the page can be
 * opened early in a run. The actions work through singletons and free functions and hold nothing
 * of the page, so they can go on after it has closed. Resetting is the one with an order to keep:
 * it is confirmed first, then subscribed to the last save, and only then does the program quit.
 */
#include "console/pages/DebugPage.h"

#include "console/icons/PipkinIcons.h"
#include "console/overlays/Popup.h"
#include "console/pages/PageTools.h"
#include "console/widgets/OverlayWidgetsExtensions.h"
#include "engine/files/FileWriter.h"
#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/DeviceTime.h"
#include "engine/input/Clipboard.h"
#include "engine/values/Format.h"
#include "engine/words/Preferences.h"
#include "framework/persistence/PersistentDataLocker.h"
#include "framework/persistence/PersistentDataManager.h"
#include "game/app/ControllersLocator.h"
#include "game/app/TimeController.h"
#include "services/consent/AuthorizationService.h"
#include "services/notifications/NotificationService.h"
#include "services/purchasing/PurchasingService.h"
#include "services/sdk/Nuvra.h"

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Engine::Format;

namespace {

std::string GetUserId() {
    using Orvex::Authorization::AuthorizationService;
    // The first check keeps Singleton() from being called before the service exists, and the
    // second keeps an unset id from being read.
    const bool isKnown = AuthorizationService::IsSingletonCreated() && AuthorizationService::Singleton()->IsUserIdSet();
    return isKnown ? AuthorizationService::Singleton()->UserId() : "NOT SET";
}

std::string GetAverageBill() {
    const auto purchases = Orvex::Purchasing::PurchasingService::Singleton();
    // The 30 is the number of days that the row's summary promises, so change both together.
    return purchases->IsInitialized() ? Format("{0:#,0.00}", purchases->GetAverageBill(30)) : "NOT INITIALIZED";
}

std::string GetTimeSinceFirstLaunch() {
    const auto time = ::Controllers::ControllersLocator::Singleton()->TryGet<Controllers::TimeController>();
    if (!time) return "NOT INITIALIZED";
    const auto& visits = time->GetVisitDates();
    // Without this check, front() would be called on an empty list, which is undefined.
    if (visits.empty()) return "NOT SET";
    // Counts from the first entry of the list to the controller's time, not the device's. A first
    // visit 36 hours ago gives 1.50 days.
    return Format("{0:#,0.00} days", (time->GetDateTime() - visits.front()).TotalDays());
}

void CopyUserId() {
    // Copies the very text that the row shows as its title, as both come from GetUserId.
    Engine::Clipboard::Set(GetUserId());
    Pipkin::Singleton()->ShowOverlay(New<Toast>()
                                         .WithSummary("User Id copied to clipboard.")
                                         .WithSurfaceStyle(SurfaceStyle::Primary)
                                         .WithClosureTimeout(1));
}

/// Quits, and the next start is that of a new player. The records are reset last, as the game uses them until the end.
void ResetAllProgress() {
    const auto reminders = Orvex::Notifications::NotificationService::Singleton();
    if (reminders->IsInitialized()) reminders->ClearAllNotifications();  // the device would still show them
    // Subscribed before Quit is called, so that the handler is in place when the last save comes.
    Engine::Application::LastSave().Subscribe([] {
        Engine::Preferences::RemoveAll();
        Engine::Preferences::Save();
        Orvex::PersistentData::PersistentDataLocker::Singleton()->UnlockAll();  // a tutorial may have locked all saving
        // Declared ahead of the loop and alive until the handler ends, so the writes of all the
        // providers fall within one transaction.
        const Engine::FileWriter::WriteTransaction reset;
        for (const auto& provider : Orvex::PersistentData::PersistentDataManager::Singleton()->Providers()) {
            // Each provider has a guard of its own, rather than one around the loop, so that a
            // failure in one doesn't keep the rest from being reset.
            Engine::Log::Guard([&] { provider->ResetData(); });
        }
    });
    Engine::Application::Quit();
}

// Nothing is changed until the popup is confirmed, as the reset runs only from its handler.
void AskForReset() {
    Pipkin::Singleton()->ShowOverlay(
        New<ConfirmPopup>()
            .WithTitle("Reset All Progress?")
            .WithText("All progress will be lost! You will not be able to UNDO this action.")
            .OnConfirmed(ResetAllProgress));
}

void ToggleWidgetsVisibility() {
    using namespace OverlayWidgetsExtensions;
    auto& console = *Pipkin::Singleton();
    auto* const home = GetPipkinOverlayWidget(console);
    // The home widget decides for all three, so they can't get out of step. At an opacity of 0.4
    // it counts as visible and everything goes to 0, and the next call sets everything to 1, not
    // back to 0.4. If it is missing, the others are shown.
    const float opacity = home && home->Opacity() > 0 ? 0 : 1;
    for (VisualControl* widget :
         std::initializer_list<VisualControl*>{GetConsoleOverlayWidget(console), home, GetFpsOverlayWidget(console)}) {
        // Any of the widgets may be missing.
        if (widget) widget->SetOpacity(opacity);
    }
    console.ClosePages();
}

Engine::Task<> CheckIntegrationAsync() {
    // Shown before the wait, as the result may take a while to arrive.
    ShowToast("Nuvra Integration Check");
    const auto result = co_await Sdk::Nuvra::Instance().CheckIntegrationAsync();
    // The time down to the second goes into the file name, so a later check doesn't overwrite the
    // file of an earlier one.
    const auto time = Engine::DeviceTime::Now().ToText("yyyyMMdd_HHmmss");
    const auto file = Engine::Application::DataFolder() / ("Nuvra_Integration_" + time + ".txt");
    Engine::WriteWholeFile(file, result.CheckResult);
    const auto status = Format("Nuvra Integration Status: {0}", result.CheckStatus);
    Engine::Log::Message(status);
    Engine::Log::Message("Nuvra Integration File: " + file.string());
    Pipkin::Singleton()->ShowOverlay(
        New<AlertPopup>()
            .WithTitle(status)
            .WithText("You can check the result of the integration in the file:\n" + file.string() + ".")
            .WithAdaptiveIcon(PipkinIcons::IconReceipt));
}

}  // namespace

DebugPage::DebugPage() {
    SetTitle("Debug");
    AddControl(New<TitleControl>().WithText("Info"));
    // The getters are passed as functions and not called here, so the rows aren't tied to the
    // values at the time the page is built.
    AddControl(New<PreferenceControl>()
                   .WithTitle(GetUserId)
                   .WithSummary("Authorization User Id")
                   .WithAdaptiveIcon(PipkinIcons::IconAccountCircle)
                   .OnClicked(CopyUserId));
    AddControl(New<PreferenceControl>()
                   .WithTitle(GetAverageBill)
                   .WithSummary("Average Bill (30 days)")
                   .WithAdaptiveIcon(PipkinIcons::IconMonetizationOn));
    AddControl(New<PreferenceControl>()
                   .WithTitle(GetTimeSinceFirstLaunch)
                   .WithSummary("Time since first launch (Cheated)")
                   .WithAdaptiveIcon(PipkinIcons::IconRocketLaunch));
    AddControl(New<TitleControl>().WithText("Actions"));
    AddControl(New<PreferenceControl>()
                   .WithTitle("Reset All Progress")
                   .WithTitleTextStyle(TextStyle::Error)
                   .WithAdaptiveIcon(PipkinIcons::IconDeleteForever)
                   .OnClicked(AskForReset));
    AddControl(New<PreferenceControl>()
                   .WithTitle("Show/Hide cheat widgets")
                   .WithTitleTextStyle(TextStyle::Warning)
                   .WithAdaptiveIcon(PipkinIcons::IconContrast)
                   .OnClicked(ToggleWidgetsVisibility));
    AddControl(New<PreferenceControl>()
                   .WithTitle("Nuvra Integration Check")
                   .WithAdaptiveIcon(PipkinIcons::IconReceipt)
                   .OnClicked([] { CheckIntegrationAsync().Forget(); }));
}

}  // namespace Contexts::Kernel::PipkinControls
