/*
 * Gathers the statistics of a battle by listening to its events. Initialization creates an entry
 * for the staff and each ability of both players; the handlers then find these entries by id and
 * add casts, damage and healing to them. Totals are updated before the source is looked up, so
 * they also include amounts that no entry accounts for. `SaveReport` writes whatever has been
 * gathered so far.
 */
#include "game/battle/simulation/SimulationReportController.h"

#include "engine/files/WholeFile.h"
#include "engine/frame/Application.h"
#include "engine/frame/Log.h"
#include "framework/events/EventRouter.h"
#include "framework/persistence/JsonDataSerializer.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/AbilityEvents.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/configs/AbilityData.h"
#include "game/combat/configs/IImpactionTypeInfo.h"

#include <algorithm>

namespace Contexts::Game::Controllers {

using Configs::SimulationAbilityInfo;
using Configs::SimulationPlayerInfo;

Engine::Task<> SimulationReportController::InitializeAsync() {
    const auto game = ::Controllers::Get<GameController>();
    // Starts from an empty report and fills in the players before subscribing, so that events find
    // their entries.
    Report = {};
    Report.Player1Info = MakePlayerInfo(*game->LocalPlayer());
    Report.Player2Info = MakePlayerInfo(*game->RemotePlayer());
    auto& router = *Orvex::EventRouting::EventRouter::Singleton();
    router.Subscribe<GameEvents::PlayerTakenDamageEvent>(this, &SimulationReportController::OnDamage, disposables);
    router.Subscribe<GameEvents::PlayerHealedEvent>(this, &SimulationReportController::OnHeal, disposables);
    router.Subscribe<GameEvents::TurnChangedEvent>(this, [this] { ++Report.MovesCount; }, disposables);
    // Both events carry an owner and an ability id, so one generic handler serves spells and
    // staffs. Ids without an entry are not counted.
    const auto countCast = [this](const auto& event) {
        if (auto* ability = FindAbility(InfoOf(event.OwnerType), event.AbilityId)) ++ability->Count;
    };
    router.Subscribe<GameEvents::AbilityConsumedEvent>(this, countCast, disposables);
    router.Subscribe<GameEvents::StaffConsumedEvent>(this, countCast, disposables);
    return {};
}

SimulationPlayerInfo SimulationReportController::MakePlayerInfo(const Player& player) {
    SimulationPlayerInfo info;
    info.Name = player.PlayerName();
    // `Special` starts with one element, so index 0 exists. Without a staff it keeps its default
    // id.
    if (const auto staff = player.StaffComponent()->Ability()) info.Special[0].Id = staff->Id();
    // Removes the default placeholders, so that the deck has exactly one entry for each ability.
    info.Deck.clear();
    for (const auto& [ability, grade] : player.AbilitiesComponent()->Abilities()) info.Deck.push_back({ability->Id()});
    return info;
}

// The deck is searched first, so it wins if an id is in both lists. The pointer refers to an
// element of the list and is valid until that list changes.
SimulationAbilityInfo* SimulationReportController::FindAbility(SimulationPlayerInfo& info, const std::string& id) {
    for (auto* list : {&info.Deck, &info.Special}) {
        const auto found = std::ranges::find(*list, id, &SimulationAbilityInfo::Id);
        if (found != list->end()) return &*found;
    }
    return nullptr;
}

// Damage is credited to the attacker, and damage without one is left out entirely. A hit of 30 by
// a deck spell adds 30 to the total and to that spell; without a source ability, the 30 go to the
// total and to `ChipDamage`. If the ability has no entry, just the total grows.
void SimulationReportController::OnDamage(const GameEvents::PlayerTakenDamageEvent& event) {
    if (!event.Attacker) return;
    auto& info = InfoOf(event.Attacker->PlayerType());
    const auto damage = static_cast<float>(event.Damage);
    info.TotalDamage += damage;
    if (!event.DamageTypeInfo) return Engine::Log::Error("Unknown damage source!");
    if (const auto source = event.DamageTypeInfo->SourceAbility()) {
        if (auto* ability = FindAbility(info, source->Id())) ability->Value += damage;
    } else {
        info.ChipDamage += damage;
    }
}

// Healing is credited to the player named by the event, and the ability is looked up among that
// player's own entries. Without an ability, the amount still counts towards the total.
void SimulationReportController::OnHeal(const GameEvents::PlayerHealedEvent& event) {
    auto& info = InfoOf(event.Player);
    const auto amount = static_cast<float>(event.HealAmount);
    info.TotalHeal += amount;
    if (!event.Ability) return Engine::Log::Error("Unknown heal source!");
    if (auto* ability = FindAbility(info, event.Ability->Id())) ability->Value += amount;
}

void SimulationReportController::SaveReport() const {
    const Orvex::PersistentData::Serialization::JsonDataSerializer json(false);
    // The report is serialized before the file is written, so a failure to serialize leaves the
    // previous report in place.
    Engine::WriteWholeFile(Engine::Application::DataFolder() / REPORT_NAME, json.Serialize(Report));
}

}  // namespace Contexts::Game::Controllers
