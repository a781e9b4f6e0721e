#include "tutorials/TutorialClasses.h"

#include "engine/fields/ClassInfo.h"
#include "tutorials/actions/BattleActions.h"
#include "tutorials/actions/CommonActions.h"
#include "tutorials/actions/EventActions.h"
#include "tutorials/actions/HoleActions.h"
#include "tutorials/actions/MetaActions.h"
#include "tutorials/actions/PointerActions.h"
#include "tutorials/actions/SceneActions.h"
#include "tutorials/actions/TalkerActions.h"
#include "tutorials/actions/TimeActions.h"
#include "tutorials/triggers/Triggers.h"

void RegisterTutorialClasses() {
    using Engine::Classes::Add;
    using namespace Tutorials;
    using namespace Tutorials::Game;
    Add<Triggers::WaitIntro, Triggers::WaitBattle, Triggers::WaitBattleWin, Triggers::HasChestTrigger,
        Triggers::ChestInSightTrigger, Triggers::SpellCanBeRaisedTrigger, Triggers::WaitFormOpenedTrigger,
        Triggers::WaitFormOpeningTrigger, Triggers::WaitBankForm, Triggers::ArenaRewardTrigger,
        Triggers::AbilityConsumedTrigger, Triggers::CardUnlockTrigger, Triggers::BattlePassTrigger,
        Triggers::DefenderChestTrigger>();

    Add<TutorialScreen, GraphicRaycastsBlocker, TutorHoleView, TutorFingerView, TutorArrowView, Talker,
        TutorTapToContinueView>();
    Add<EnableBlocker, DisableBlocker, ShowFader, HideFader, ShowTalker, HideTalker, ShowTapToContinue,
        HideTapToContinue>();
    Add<ShowFinger, ShowFingerOnCardToRaise, HideFinger, MoveFinger, SetInvisibleFingerWhileStackDrag, ShowArrow,
        ShowArrowOnGridSpawn, HideArrow>();
    Add<ShowHole, ShowHoleOnGridSpawn, ShowHoleOnCardToRaise, ClearAllHoles>();

    Add<Common::GoTo, Common::Log, Common::Sleep, Common::Yield, WaitFrame, WaitTime, Tutorials::Game::Yield>();
    Add<WaitAbilityConsumedAction, WaitGridProccessingEndAction, WaitGridSpawnScheduledAction, WaitMoveChipsEvent,
        WaitTurnChangedEventAction, WaitTurnStartedAction>();
    Add<WaitAllScheduledFormsClosedAction, WaitCardGradeChangedAction, WaitChestStatusChangedAction,
        WaitDeckFormTabChangedAction, WaitDeckSlotChangedAction, WaitEquipSlotChangedAction>();
    Add<WaitBattlePassCollectRewardsAction, WaitDefenderChestBonusCollectAction, WaitDefenderChestCoinsCollectAction,
        WaitDefenderChestHideDoublePanelAction, WaitDefenderChestIsAtiveAction>();
    Add<WaitCharacterClickedAction, WaitFormClosingAction, WaitFormOpenedAction, WaitFormOpeningAction>();

    Add<SetNextGridStacks, SetNextHandStacks, SetNextDropCell, SetStacksGenerator, SetGeneratingStacksCount,
        SetGridRotatorActive, SetSinglePlayerMode, SetTimeScale>();
    Add<EnsureResourcesForCardUpgrade, GoToIfSpellWasRaised, SetChestReadyTimeAction, TrackFirstSessionStepAction>();
    Add<ShowDefenderChestScreen, DefenderChestExitButtonAction, DefenderChestAddCoinsAction>();
    Add<SetGameObjectActive, SetScrollRectEnabled, LoadSceneConext>();
}
