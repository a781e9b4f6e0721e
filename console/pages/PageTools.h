#pragma once

#include "console/controls/New.h"
#include "console/controls/PreferenceControl.h"
#include "console/shell/Pipkin.h"
#include "engine/values/TimeSpan.h"
#include "framework/core/IInitializableInstance.h"

#include <functional>
#include <string>

/// What several pages need.
namespace Orvex::PipkinConsole {

/// Makes a row lead to pages of that class: a new one with each click, so that it shows what is true then.
template <class TPage>
void LeadTo(PreferenceControl& row, std::string title, std::string summary, IconPicture icon) {
    row.SetTitle(std::move(title));
    row.SetSummary(std::move(summary));
    row.SetAdaptiveIcon(icon);
    row.SetDisplayChevron(true);
    row.SubscribeClicked([] { Pipkin::Singleton()->PushPage(New<TPage>()); });
}

/// Says for a second what has been done.
void ShowToast(std::string title);
void ShowToast(std::string summary, IconPicture icon);

/// A popup for a whole number; nothing happens when it is declined.
void AskForNumber(ReactiveText title, int value, std::function<void(int)> confirm);

/// Fills a page about a service: at once, or when that has started, with a notice until then.
void FillWhenReady(Page& page, Core::IInitializableInstance& service, std::string notice, std::function<void()> fill);

/// Buttons for some hours each.
Engine::Own<VisualControl> CreateAddTimeControls(std::function<void(Engine::TimeSpan)> add);

}  // namespace Orvex::PipkinConsole
