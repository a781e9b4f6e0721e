#include "tutorials/actions/MetaActions.h"

#include "engine/values/Format.h"
#include "framework/forms/FormManager.h"
#include "game/app/TimeController.h"
#include "game/features/defenders/DefenderChestController.h"
#include "game/meta/AnalyticsController.h"
#include "game/meta/CardsController.h"
#include "game/meta/rewards/ChestsController.h"
#include "game/meta/rewards/CurrencyController.h"
#include "game/shared/Consts.h"
#include "tutorials/FindController.h"
#include "tutorials/actions/PointerActions.h"
#include "ui/defenders/DefenderChestButton.h"
#include "ui/defenders/LobbyDefenderChestForm.h"

#include <algorithm>

namespace Tutorials::Game {

using namespace Contexts::Kernel::Controllers;
using Configs::Wallet::Currency;
namespace Trace = Orvex::Core::Logging::Trace;

namespace {

/// Returns the form, or null after logging an error that names `caller`.
template <class T>
Engine::Ref<T> FindForm(const Engine::Asset& caller) {
    if (const auto form = Orvex::FormManagement::FormManager::Singleton()->GetForm<T>()) return form;
    Trace::Fatal(caller.Name() + ": Failed to get " + std::string(Engine::NameOf<T>()));
    return {};
}

}  // namespace

void EnsureResourcesForCardUpgrade::Enter() {
    Ensure();
    Finish();
}

void EnsureResourcesForCardUpgrade::Ensure() const {
    const auto currencies = FindController<CurrencyController>(*this);
    const auto cards = currencies ? FindController<CardsController>(*this) : nullptr;
    if (!cards) return;
    const int grade = cards->GetGrade(cardId) + 1;
    const auto step = cards->TryGetCardGradeConfig(cardId, grade);
    if (!step) {
        return Trace::Fatal(Engine::Format("{0}: Card grade config not found for `{1}` #{2}", Name(), cardId, grade));
    }
    if (const int missing = step->SoftPrice() - currencies->GetCount(Currency::Soft); missing > 0) {
        currencies->AddCount(Currency::Soft, missing, Consts::Source::Tutorials, "");
        Trace::Info(Engine::Format(
            "{0}: Not enough Currency.Soft for upgrade `{1}` #{2}. Force add {3}", Name(), cardId, grade, missing));
    }
    if (const int missing = step->FragmentsRequired() - cards->GetCollectedFragments(cardId); missing > 0) {
        cards->AddCollectedFragments(cardId, missing, Consts::Source::Tutorials, "");
        Trace::Info(Engine::Format(
            "{0}: Not enough fragments for upgrade `{1}` #{2}. Force add {3}", Name(), cardId, grade, missing));
    }
}

void GoToIfSpellWasRaised::Enter() { HasUpgradedAnySpell(*this) ? GoTo::Enter() : Finish(); }

void SetChestReadyTimeAction::Enter() {
    const auto chests = FindController<ChestsController>(*this);
    const auto time = chests ? FindController<TimeController>(*this) : nullptr;
    if (time) {
        chests->ForceSetChestReadyTime(
            chestIndex, time->GetDateTime() + Engine::TimeSpan::FromSeconds(static_cast<double>(readyTimeSec)));
    }
    Finish();
}

void ShowDefenderChestScreen::Enter() {
    constexpr int Coins = 45, Keys = 8;
    Finish();
    const auto chest = FindController<DefenderChestController>(*this);
    const auto form = chest ? FindForm<UI::Forms::LobbyDefenderChestForm>(*this) : nullptr;
    if (!form) return;
    if (chest->CurrentKeys() == 0) {
        const int coins = std::max(Coins, chest->GetTotalCoin());
        chest->ResetState();
        chest->SetIsFirstShown(false);  // so that the screen greets the player again when it opens
        chest->AddCoins(coins);
        chest->AddKeys(Keys);
    }
    if (!form->IsOpen()) UI::Quests::DefenderChestButton::ForceShow();
}

void DefenderChestExitButtonAction::Enter() {
    if (const auto form = FindForm<UI::Forms::LobbyDefenderChestForm>(*this)) form->ChangeExitButtonState(state);
    Finish();
}

std::string TrackFirstSessionStepAction::FindProblem() const {
    const bool isBlank = std::ranges::all_of(stepId, [](char character) { return character == ' '; });
    return isBlank ? "Invalid stepId: `" + stepId + "`" : std::string();
}

void TrackFirstSessionStepAction::Enter() {
    if (const auto problem = FindProblem(); !problem.empty()) {
        Trace::Fatal(Name() + ": " + problem);
    } else if (const auto analytics = FindController<AnalyticsController>(*this)) {
        analytics->TrackFirstSessionStep(stepId, incStepsCounter);
    }
    Finish();
}

}  // namespace Tutorials::Game
