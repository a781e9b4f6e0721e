#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"

namespace Contexts::Kernel::PipkinControls {

/// The console's first page: everything else is opened from here. What has no sense at the place where the player is
/// just then isn't offered.
class MainPage final : public Orvex::PipkinConsole::Page {
public:
    MainPage();

protected:
    void AttachToPanel() override;

private:
    using Row = Engine::Ref<Orvex::PipkinConsole::VisualControl>;

    Row horlanControl, treasureRacePage, cardsControl;  // in the lobby
    Row abilitiesControl, battleControl;                // in battles
};

}  // namespace Contexts::Kernel::PipkinControls
