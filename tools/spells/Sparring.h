#pragma once

#include "engine/assets/Assets.h"
#include "game/combat/Player.h"
#include "game/combat/configs/AbilitiesDataProvider.h"
#include "game/combat/configs/HeroStatsLibrary.h"

namespace Contexts::Game {

/// A player outside a battle: without board or turns, and without a figure unless `SetView` provides one.
class Fighter final : public Player {
public:
    Fighter(const PlayerInitializeArgs& args, const Configs::HeroStatsLibrary& heroes) {
        CreateComponents(args, *heroes.Levels().at(static_cast<std::size_t>(args.HeroLevel)), 10);
    }

    void SetOpponent(Engine::Ref<Player> newOpponent) { opponent = newOpponent; }
    void SetView(Engine::Ref<PlayerView> view) { viewComponent = view; }

protected:
    Engine::Ref<Player> GetTargetPlayer() const override { return opponent; }

private:
    Engine::Ref<Player> opponent;
};

/// Two fighters who are each other's target.
struct Sparring {
    Sparring(PlayerInitializeArgs playerArgs, PlayerInitializeArgs rivalArgs, const Configs::HeroStatsLibrary& heroes) {
        using enum Controllers::PlayerType;
        playerArgs.PlayerType = rivalArgs.Target = LocalPlayer;
        rivalArgs.PlayerType = playerArgs.Target = RemotePlayer;
        player = Engine::Make<Fighter>(playerArgs, heroes);
        rival = Engine::Make<Fighter>(rivalArgs, heroes);
        player->SetOpponent(rival);
        rival->SetOpponent(player);
    }

    Engine::Own<Fighter> player;
    Engine::Own<Fighter> rival;
};

}  // namespace Contexts::Game
