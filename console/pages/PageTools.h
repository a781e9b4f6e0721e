#pragma once

#include "console/controls/New.h"
#include "console/controls/PreferenceControl.h"
#include "console/shell/Pipkin.h"
#include "engine/values/TimeSpan.h"
#include "framework/core/IInitializableInstance.h"

#include <functional>
#include <string>

/// Helpers for pages.
namespace Orvex::PipkinConsole {

/// Makes a row open a `TPage`. Each click creates a new page, so that it shows the current state.
template <class TPage>
void LinkToPage(PreferenceControl& row, std::string title, std::string summary, IconPicture icon) {
    row.SetTitle(std::move(title));
    row.SetSummary(std::move(summary));
    row.SetAdaptiveIcon(icon);
    row.SetDisplayChevron(true);
    row.SubscribeClicked([] { Pipkin::Singleton()->PushPage(New<TPage>()); });
}

/// Shows a toast for one second.
void ShowToast(std::string title);
void ShowToast(std::string summary, IconPicture icon);

/// Asks for an integer in a popup, and calls `confirm` with it unless the popup is cancelled.
void AskForNumber(ReactiveText title, int value, std::function<void(int)> confirm);

/// Calls `fill` as soon as the service is initialised. Until then the page shows a notice.
void FillWhenReady(Page& page, Core::IInitializableInstance& service, std::string notice, std::function<void()> fill);

/// Creates a row of buttons that add between 1 and 24 hours.
Engine::Own<VisualControl> CreateAddTimeControls(std::function<void(Engine::TimeSpan)> add);

}  // namespace Orvex::PipkinConsole
