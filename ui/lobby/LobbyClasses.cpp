#include "ui/lobby/LobbyClasses.h"

#include "engine/fields/ClassInfo.h"
#include "ui/intro/CharacterClickedEventPublisher.h"
#include "ui/intro/CharactersSelectorView.h"
#include "ui/intro/ChooseCharacterForm.h"
#include "ui/intro/GdprForm.h"
#include "ui/intro/IntroEntryPoint.h"
#include "ui/lobby/LobbyEntryPoint.h"
#include "ui/lobby/UISettingsButton.h"
#include "ui/lobby/forms/AdsNotAvailableForm.h"
#include "ui/lobby/forms/CurrencyCountForm.h"
#include "ui/lobby/forms/HeroStatsForm.h"
#include "ui/lobby/forms/LevelUpForm.h"
#include "ui/lobby/forms/LobbyPvPForm.h"
#include "ui/lobby/forms/LobbySettingsForm.h"
#include "ui/lobby/forms/LobbyTabsForm.h"
#include "ui/lobby/forms/MatchmakingForm.h"
#include "ui/lobby/forms/NewArenaForm.h"
#include "ui/lobby/forms/PlayerProfileForm.h"
#include "ui/lobby/forms/PopupTextForm.h"
#include "ui/lobby/forms/StaticForms.h"
#include "ui/lobby/reminders/DefenderChestReminder.h"
#include "ui/lobby/reminders/TreasureRaceReminders.h"
#include "ui/lobby/scene/LobbyCharacterEquipmentView.h"
#include "ui/lobby/scene/LobbySkinChanger.h"
#include "ui/lobby/scene/LobbyTabs3dContent.h"
#include "ui/lobby/scene/MainCameraScaler.h"
#include "ui/lobby/scene/TallScreenPlacer.h"
#include "ui/lobby/scene/UICharacterPlacer.h"

void RegisterLobbyClasses() {
    using Engine::Classes::Add;
    using namespace UI::Forms;
    Add<Contexts::Lobby::LobbyEntryPoint>();
    Add<Contexts::Intro::IntroEntryPoint, ChooseCharacterForm, CharacterClickedEventPublisher, CharactersSelectorView,
        GdprForm, UIGdprClickHandler>();
    Add<LobbyTabsForm, HeroStatsForm, CurrencyCountForm, LobbyPvPForm, MatchmakingForm, PlayerProfileForm,
        LobbySettingsForm, PopupTextForm, LevelUpForm, NewArenaForm, LobbyClansForm, LobbyLockedPvEForm,
        AdsNotAvailableForm>();
    Add<UI::UISettingsButton, UIAppVersionLabel>();
    Add<Contexts::Game::CharacterEquipmentSlot, LobbyCharacterEquipmentView>();
    Add<LobbySkinChanger, LobbyTabs3dContent, UICharacterPlacer, LobbyCharacterRotator, MainCameraScaler,
        TallScreenPlacer>();
    {
        using namespace Tessaril::Modules::TreasureRace::Notifications;
        Add<Configs::DefenderChestFullNotificationTrigger>();
        Add<TreasureRaceStart, TreasureRaceEnding, TreasureRaceProgress, TreasureRaceOvertaken>();
    }
}
