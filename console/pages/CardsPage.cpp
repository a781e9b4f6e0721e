/*
 * Lists the player's cards and changes their grades and fragments through CardsController. The
 * rows above the filter change many cards at once, while those below it act on one card each.
 * Summaries are functions that ask the controller again, so they can follow a change without the
 * list being rebuilt. Icons are looked up once, when the page is built.
 */
#include "console/pages/CardsPage.h"

#include "console/pages/PageTools.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "game/app/ControllersLocator.h"
#include "game/combat/configs/AbilitiesDataProvider.h"
#include "game/meta/CardsController.h"
#include "game/meta/EquipmentDataProvider.h"
#include "game/shared/Consts.h"

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Controllers::CardsController;
using DataProviders::DataProvidersLocator;

namespace {

Engine::Ref<CardsController> Cards() { return ::Controllers::Get<CardsController>(); }

/// Changes the grade of every card, or only of the locked ones.
void ForceChangeGrades(int diff, bool onlyLocked = false) {
    const auto cards = Cards();
    for (const auto& [id, card] : cards->AllCards()) {
        // With onlyLocked, unlocked cards keep their grade: "Unlock All" passes a diff of 1, which
        // moves just the locked ones up a step.
        if (!onlyLocked || cards->IsLocked(id)) cards->ForceChangeGrade(id, diff);
    }
}

std::string GetSummary(const std::string& id) {
    const auto cards = Cards();
    return Engine::Format("#{0} : {1}", cards->GetGrade(id), cards->GetFormattedFragmentsCount(id));
}

void AddFragments(const std::string& id, int value) {
    Cards()->AddCollectedFragments(id, value, Consts::Source::Cheats, "");
}

void AskForFragments(const std::string& id) {
    AskForNumber(id, Cards()->GetCollectedFragments(id), [id](int value) {
        // The number typed is the wanted total, but the controller takes a difference: with 30
        // fragments, typing 50 adds 20 and typing 10 adds -20. The count is read again here, as it
        // may have changed while the question was open. Subtracting in 64 bits keeps extreme input
        // from overflowing before the clamp.
        AddFragments(id, Engine::ClampToInt(std::int64_t{value} - Cards()->GetCollectedFragments(id)));
        ShowToast(GetSummary(id));
    });
}

IconPicture GetCardIcon(const std::string& id) {
    const auto providers = DataProvidersLocator::Singleton();
    const auto spells = providers->Get<DataProviders::AbilitiesDataProvider>();
    // An id may belong to an ability or to a piece of equipment, so both are tried in turn. An id
    // found in neither gets an empty picture.
    if (const auto* spell = spells->DeskAbilities().TryGet(id)) return (*spell)->Icon();
    const auto item = providers->Get<DataProviders::EquipmentDataProvider>()->TryGetEquipmentConfig(id);
    return item ? item->Icon() : IconPicture();
}

}  // namespace

CardsPage::CardsPage() {
    SetTitle("Cards");
    const auto addRow = [this](std::string title, auto action) {
        AddControl(New<PreferenceControl>().WithTitle(std::move(title)).OnClicked(action));
    };
    addRow("Unlock All", [] { ForceChangeGrades(1, true); });
    addRow("Upgrade All", [] { ForceChangeGrades(1); });
    addRow("Downgrade All", [] { ForceChangeGrades(-1); });
    AddFilter();
    for (const auto& [id, card] : Cards()->AllCards()) {
        // The reference to the id serves only while the row is built. The click handler copies the
        // id, as it outlives the loop.
        const auto button = [&id](std::string text, auto action) {
            return New<ButtonControl>().WithText(std::move(text)).OnClicked([id, action] { action(id); });
        };
        // The elements are passed as further names, so the filter finds a card by them as well as
        // by its id.
        AddToList(
            id,
            New<PreferenceControl>()
                .WithSummary([id] { return GetSummary(id); })
                .WithAdaptiveIcon(GetCardIcon(id))
                .WithAction(button("+10", [](const auto& card) { AddFragments(card, 10); }))
                .WithAction(button("-10", [](const auto& card) { AddFragments(card, -10); }))
                .WithAction(button("Dn", [](const auto& card) { Cards()->ForceChangeGrade(card, -1); }))
                .WithAction(button("Up", [](const auto& card) { Cards()->ForceChangeGrade(card, 1); }))
                .OnClicked([id] { AskForFragments(id); }),
            card->Elements());
    }
}

}  // namespace Contexts::Kernel::PipkinControls
