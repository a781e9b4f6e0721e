/*
 * Lists the game's features with their status and buttons that force each one on or off. The rows
 * live in a container of their own, which UpdateSlots empties and fills again after each switch.
 * The constructor therefore has to create the container before its first call to UpdateSlots.
 */
#include "console/pages/FeaturesPage.h"

#include "console/icons/PipkinIcons.h"
#include "console/pages/PageTools.h"
#include "engine/values/Format.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "game/app/FeaturesDataProvider.h"

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Configs::Features::FeatureId;
using Configs::Features::FeatureStatus;
using Controllers::FeaturesController;

namespace {

PipkinIcon GetSlotStateIcon(FeatureStatus status) {
    switch (status) {
        case FeatureStatus::Pending:
            return PipkinIcons::IconAlarm;
        case FeatureStatus::Enabled:
            return PipkinIcons::IconCheck;
        case FeatureStatus::ForceEnabled:
            return PipkinIcons::IconDoneAll;
        case FeatureStatus::ForceDisabled:
            return PipkinIcons::IconRemoveDone;
    }
    // Reached by a status outside the cases above. With no default label, compilers can warn when
    // a new status is left out of the switch.
    return PipkinIcons::IconDangerous;
}

FeatureStatus GetStatus(FeatureId id) { return ::Controllers::Get<FeaturesController>()->GetFeatureStatus(id); }

}  // namespace

FeaturesPage::FeaturesPage() {
    SetTitle("Features");
    slotsContainer = &AddControl(New<VisualControl>());
    UpdateSlots();
}

void FeaturesPage::UpdateSlots() {
    // Without this, each update would add a second set of rows below the old one.
    slotsContainer->ClearControls();
    const auto provider = DataProviders::DataProvidersLocator::Singleton()->Get<DataProviders::FeaturesDataProvider>();
    for (const auto& trigger : provider->AllFeatures()) {
        const auto id = trigger->Id();
        const auto button = [&](std::string text, bool isEnabled) {
            return New<ButtonControl>().WithText(std::move(text)).OnClicked([this, id, isEnabled] {
                ::Controllers::Get<FeaturesController>()->ForceSetFeatureEnabled(id, isEnabled);
                // Has to follow the switch, as the new rows read the status while they are built.
                // It also removes the row that this handler belongs to, so keep it last and don't
                // use the captures after it.
                UpdateSlots();
            });
        };
        slotsContainer->AddControl(New<PreferenceControl>()
                                       .WithTitle(Engine::Format("{0}", id))
                                       .WithSummary([id] { return Engine::Format("{0}", GetStatus(id)); })
                                       .WithAdaptiveIcon(GetSlotStateIcon(GetStatus(id)))
                                       .WithAction(button("On", true))
                                       .WithAction(button("Off", false)));
    }
}

}  // namespace Contexts::Kernel::PipkinControls
