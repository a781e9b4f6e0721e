#pragma once

#include "console/controls/Page.h"
#include "console/controls/PreferenceControl.h"

namespace Contexts::Kernel::PipkinControls {

/// The console's first page, from which all others are opened. Rows that make no sense in the current scene are hidden.
class MainPage final : public Orvex::PipkinConsole::Page {
public:
    MainPage();

protected:
    void AttachToPanel() override;

private:
    using Row = Engine::Ref<Orvex::PipkinConsole::VisualControl>;

    Row horlanControl, treasureRacePage, cardsControl;  // only in the lobby
    Row abilitiesControl, battleControl;                // only in battles
};

}  // namespace Contexts::Kernel::PipkinControls
