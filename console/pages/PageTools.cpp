/*
 * Holds the helpers that console pages share for toasts, number input, delayed filling and hour
 * buttons. They take what to do as callbacks and know nothing of the pages' data.
 */
#include "console/pages/PageTools.h"

#include "console/icons/PipkinIcons.h"
#include "console/overlays/InputFieldPopup.h"
#include "engine/values/Format.h"

namespace Orvex::PipkinConsole {

void ShowToast(std::string title) {
    Pipkin::Singleton()->ShowOverlay(New<Toast>().WithTitle(std::move(title)).WithClosureTimeout(1));
}

void ShowToast(std::string summary, IconPicture icon) {
    Pipkin::Singleton()->ShowOverlay(New<Toast>().WithSummary(std::move(summary)).WithIcon(icon).WithClosureTimeout(1));
}

void AskForNumber(ReactiveText title, int value, std::function<void(int)> confirm) {
    // The value is read from the popup on confirmation, so `confirm` gets the edited number and
    // not the initial one.
    Pipkin::Singleton()->ShowOverlay(
        New<IntegerFieldPopup>()
            .WithTitle(std::move(title))
            .WithValue(value)
            .OnConfirmed([confirm = std::move(confirm)](IntegerFieldPopup& popup) { confirm(popup.Value()); }));
}

void FillWhenReady(Page& page, Core::IInitializableInstance& service, std::string notice, std::function<void()> fill) {
    // With a ready service, `fill` runs within this call, so whatever it uses must be set up
    // before.
    if (service.IsInitialized()) return fill();
    auto& label = page.AddControl(New<LabelControl>().WithText(std::move(notice)).WithTextStyle(TextStyle::Error));
    service.InitializationSucceeded().Subscribe(&page, [&page, &label, fill = std::move(fill)] {
        // Removes the notice before the real rows come. Until success is reported, the notice
        // stays.
        page.RemoveControl(label);
        fill();
    });
}

Engine::Own<VisualControl> CreateAddTimeControls(std::function<void(Engine::TimeSpan)> add) {
    auto row = New<HorizontalLayoutControl>();
    for (const int hours : {1, 2, 4, 6, 12, 24}) {
        // Each button needs its own copy of `add`. Moving it would leave the later buttons with an
        // empty function.
        row->AddControl(New<ButtonControl>()
                            .WithText(Engine::Format("+{0}h", hours))
                            .WithButtonStyle(ButtonStyle::Outline)
                            .OnClicked([add, hours] {
                                add(Engine::TimeSpan(hours, 0, 0));
                                ShowToast(Engine::Format("Added {0}h.", hours), PipkinIcons::IconEventNote);
                            }));
    }
    return row;
}

}  // namespace Orvex::PipkinConsole
