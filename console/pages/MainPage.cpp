/*
 * Builds the console's first page as rows that open other pages, and fits the rows to the loaded
 * scene. The constructor creates the rows once and keeps references to the five that depend on the
 * scene. `AttachToPanel` then switches the display of those five without creating or removing a
 * row. The scene is read there and not in the constructor, so one page can serve different scenes.
 */
#include "console/pages/MainPage.h"

#include "console/icons/PipkinIcons.h"
#include "console/pages/AbilitiesPage.h"
#include "console/pages/BattlePage.h"
#include "console/pages/CardsPage.h"
#include "console/pages/CharactersPage.h"
#include "console/pages/ChestsPage.h"
#include "console/pages/DebugPage.h"
#include "console/pages/FeaturesPage.h"
#include "console/pages/HorlanPage.h"
#include "console/pages/LiveOpsPage.h"
#include "console/pages/NotificationsPage.h"
#include "console/pages/PageTools.h"
#include "console/pages/ResourcesPage.h"
#include "console/pages/TreasureRacePage.h"
#include "console/widgets/ActionWidgets.h"
#include "engine/frame/Application.h"
#include "engine/scene/GameObject.h"
#include "engine/scene/Scene.h"
#include "framework/kernel/KernelApplication.h"

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Orvex::HorlanLoop::HorlanControl;
using Orvex::HorlanLoop::LiveOps::LiveOpsControl;
using Orvex::Notifications::NotificationsControl;

namespace {

// Makes a row for pages that have no row class of their own, such as `HorlanControl`. `TPage`
// needs a constructor without arguments, as `LinkToPage` creates it on each click.
template <class TPage>
Engine::Own<PreferenceControl> CreatePageLink(std::string title, std::string summary, PipkinIcon icon) {
    auto entry = New<PreferenceControl>();
    LinkToPage<TPage>(*entry, std::move(title), std::move(summary), icon);
    return entry;
}

}  // namespace

MainPage::MainPage() {
    SetTitle("Tessaril v" + std::string(Engine::Application::Version()));
    Header()->AddAction(New<SwitchThemeActionWidget>());
    Header()->AddAction(New<OpenConsoleActionWidget>());

    AddControl(CreatePageLink<ResourcesPage>(
        "Resources", "Coins, Gems and other game resources", PipkinIcons::IconAccountBalanceWallet));
    // `AddControl` returns the added row, whose address is kept for `AttachToPanel`. Rows added
    // without keeping it, like the next two, don't depend on the scene.
    horlanControl = &AddControl(New<HorlanControl>());
    AddControl(New<LiveOpsControl>());
    AddControl(New<NotificationsControl>());
    abilitiesControl = &AddControl(
        CreatePageLink<AbilitiesPage>("Abilities", "Debug launch abilities/staffs", PipkinIcons::IconAutoFixHigh));
    battleControl = &AddControl(CreatePageLink<BattlePage>(
        "Battle", "Force win or lose battle, add health, etc..", PipkinIcons::IconSportsKabaddi));
    AddControl(CreatePageLink<ChestsPage>(
        "Chests", "Any chest from current arena!. Do you need other? Go to Resouces/Cups tab",
        PipkinIcons::IconAddBox));
    AddControl(CreatePageLink<FeaturesPage>("Features", "", PipkinIcons::IconChecklist));
    treasureRacePage = &AddControl(CreatePageLink<TreasureRacePage>("Treasure Race", "", PipkinIcons::IconSportsScore));
    cardsControl = &AddControl(
        CreatePageLink<CardsPage>("Cards", "Everything! That you want to upgrade/downgrade!", PipkinIcons::IconStyle));
    AddControl(CreatePageLink<DebugPage>("Debug", "System Settings for Developers", PipkinIcons::IconBugReport));
    AddControl(CreatePageLink<CharactersPage>("Characters", "", PipkinIcons::IconFace));
}

void MainPage::AttachToPanel() {
    const auto context = Orvex::Kernel::KernelApplication::CurrentContext();
    // Without a context there is no scene to ask, so the rows keep the display they had.
    if (!context) return;
    const auto& sceneName = context->GetGameObject().GetScene()->Name();
    // In "Lobby" these three rows show and the two battle rows hide. In "Game" or "Game_PvE" it is
    // the other way round, and in other scenes all five are hidden. The names must match exactly,
    // so a renamed scene would hide its rows without an error.
    for (const auto& row : {horlanControl, treasureRacePage, cardsControl}) row->SetDisplay(sceneName == "Lobby");
    const bool isBattle = sceneName == "Game" || sceneName == "Game_PvE";
    for (const auto& row : {abilitiesControl, battleControl}) row->SetDisplay(isBattle);
}

}  // namespace Contexts::Kernel::PipkinControls
