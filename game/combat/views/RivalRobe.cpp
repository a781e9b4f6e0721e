/*
 * Picks a robe from the remote player's name once the battle is installed, and puts its meshes on
 * the figures below this object. The choice is computed anew on each call and not stored.
 */
#include "game/combat/views/RivalRobe.h"

#include "engine/drawing/MeshRenderer.h"
#include "engine/scene/GameObject.h"
#include "framework/events/EventRouter.h"
#include "game/app/ControllersLocator.h"
#include "game/battle/GameController.h"
#include "game/battle/events/TurnEvents.h"
#include "game/combat/Player.h"

#include <functional>
#include <string>

namespace Contexts::Game {

void RivalRobe::OnCreated() {
    // Waits for the event because the name comes from the game controller.
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<GameEvents::GameInstalledEvent>(
        this, [this] { ApplyRobe(); }, disposables);
}

const RivalRobe::Robe& RivalRobe::CurrentRobe() const {
    const auto& name = ::Controllers::Get<Controllers::GameController>()->RemotePlayer()->PlayerName();
    // The remainder maps the hash to an index: with 5 robes, a hash of 12 gives index 2, the third
    // robe. The list must not be empty, and changing its size can change a player's robe.
    return robes.at(std::hash<std::string>()(name) % robes.size());
}

void RivalRobe::ApplyRobe() const {
    const auto& robe = CurrentRobe();
    const auto setMesh = [](const Engine::GameObject& figure, const char* part, const Engine::Ref<Engine::Mesh>& mesh) {
        // A part that the figure lacks is skipped, but a part that is found must have a mesh
        // renderer.
        if (const auto found = figure.Find(part)) found->GetComponent<Engine::MeshRenderer>()->SetMesh(mesh);
    };
    for (const auto* name : {"girl", "boy"}) {
        const auto figure = GetGameObject().Find(name);
        if (!figure) continue;
        setMesh(*figure, "robe", robe.Gown);
        setMesh(*figure, "free arm", robe.Arm);
        setMesh(*figure, "staff arm", robe.Arm);
        setMesh(*figure, "hat", robe.Hat);
    }
}

}  // namespace Contexts::Game
