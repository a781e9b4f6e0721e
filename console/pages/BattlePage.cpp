/*
 * Builds rows that act on the running duel through its controllers: the health of either side, the
 * charge of the staffs and the stacks. The page can outlive the duel, so its click actions are
 * wrapped in InBattle, which looks for the battle at the time of the click. The helpers that
 * change something don't check for themselves, so a new action needs the same wrapper.
 */
#include "console/pages/BattlePage.h"

#include "console/pages/PageTools.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/hand/StacksGeneratorController.h"

namespace Contexts::Kernel::PipkinControls {

using namespace Orvex::PipkinConsole;
using Game::Controllers::GameController;
using Game::Controllers::PlayerType;
using Game::Controllers::StacksGeneratorController;

namespace {

constexpr auto Self = PlayerType::LocalPlayer, Bot = PlayerType::RemotePlayer;

// Expects a running battle, so callers check IsInBattle first or are called through InBattle.
Engine::Ref<Game::Player> GetPlayer(PlayerType playerType) {
    return ::Controllers::Get<GameController>()->GetPlayer(playerType);
}

int GetHealth(PlayerType playerType) { return GetPlayer(playerType)->HealthComponent()->CurrentHealth(); }

/// Also closes the console, so that the effect can be seen.
void SetHealth(PlayerType playerType, int value) {
    GetPlayer(playerType)->HealthComponent()->ForceSetHealth(value);
    Pipkin::Singleton()->ClosePages();
}
void SetMaxHealth(PlayerType playerType) {
    SetHealth(playerType, GetPlayer(playerType)->HealthComponent()->MaxHealth());
}
void AddHealth(PlayerType playerType, int value) {
    // Summed in 64 bits, as the total may not fit an int: 2147483000 + 1000 is above the limit of
    // 2147483647 and gets clamped. Unlike SetHealth, this leaves the console open, so the button
    // can be pressed again.
    const auto health = std::int64_t{GetHealth(playerType)} + value;
    GetPlayer(playerType)->HealthComponent()->ForceSetHealth(Engine::ClampToInt(health));
}

void ChargeStaff(PlayerType playerType) {
    GetPlayer(playerType)->StaffComponent()->ForceChargeStaff();
    Pipkin::Singleton()->ClosePages();
}

void RefreshStacks() {
    ::Controllers::Get<StacksGeneratorController>()->GenerateStacks();
    Pipkin::Singleton()->ClosePages();
}

bool IsInBattle() {
    return static_cast<bool>(::Controllers::ControllersLocator::Singleton()->TryGet<GameController>());
}

/// Makes an action a no-op outside of battles, as the page can still be open when the battle is over.
auto InBattle(auto action, auto... arguments) {
    // The action and its arguments are copied, as the click comes long after this call has
    // returned. The check is made at each click, not when the button is built.
    return [=] {
        if (IsInBattle()) action(arguments...);
    };
}

Engine::Own<VisualControl> Button(std::string text, auto action, auto... arguments) {
    return New<ButtonControl>().WithText(std::move(text)).OnClicked(InBattle(action, arguments...));
}

Engine::Own<PreferenceControl> CreateHealthControl(PlayerType playerType, const std::string& label) {
    // Shows 0 until a battle has been seen.
    const auto title = [playerType, label, health = 0]() mutable {  // keeps the last value when the battle is over
        if (IsInBattle()) health = GetHealth(playerType);
        return Engine::Format("{0}'s health {1}", label, health);
    };
    return New<PreferenceControl>()
        .WithTitle(title)
        .WithAction(Button("Max", SetMaxHealth, playerType))
        .WithAction(Button("10", SetHealth, playerType, 10))
        .WithAction(Button("+1K", AddHealth, playerType, 1000))
        .WithAction(Button("-1K", AddHealth, playerType, -1000))
        .OnClicked(InBattle([=] {
            // The battle may end while the number is being typed, so the answer goes through the
            // check again. The trailing () runs the wrapped action at once.
            AskForNumber(label, GetHealth(playerType), [=](int value) { InBattle(SetHealth, playerType, value)(); });
        }));
}

}  // namespace

BattlePage::BattlePage() {
    SetTitle("Battle");
    // Both outcomes are forced by setting the health of one side to 0: the bot's to win, the
    // player's own to lose.
    AddControl(New<PreferenceControl>()
                   .WithTitle("Win")
                   .WithSummary("Force win battle")
                   .OnClicked(InBattle(SetHealth, Bot, 0)));
    AddControl(New<PreferenceControl>()
                   .WithTitle("Lose")
                   .WithSummary("Force lose battle")
                   .OnClicked(InBattle(SetHealth, Self, 0)));
    AddControl(CreateHealthControl(Self, "Self"));
    AddControl(CreateHealthControl(Bot, "Bot"));
    AddControl(New<PreferenceControl>()
                   .WithTitle("Charge Stuff")
                   .WithAction(Button("Self", ChargeStaff, Self))
                   .WithAction(Button("Bot", ChargeStaff, Bot)));
    AddControl(New<PreferenceControl>().WithTitle("Refresh stacks").OnClicked(InBattle(RefreshStacks)));
}

}  // namespace Contexts::Kernel::PipkinControls
