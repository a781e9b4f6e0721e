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
    Orvex::EventRouting::EventRouter::Singleton()->Subscribe<GameEvents::GameInstalledEvent>(
        this, [this] { Dress(); }, disposables);
}

const RivalRobe::Robe& RivalRobe::Worn() const {
    const auto& name = ::Controllers::Get<Controllers::GameController>()->RemotePlayer()->PlayerName();
    return robes.at(std::hash<std::string>()(name) % robes.size());
}

void RivalRobe::Dress() const {
    const auto& worn = Worn();
    const auto dress = [](const Engine::GameObject& figure, const char* part, const Engine::Ref<Engine::Mesh>& mesh) {
        if (const auto found = figure.Find(part)) found->GetComponent<Engine::MeshRenderer>()->SetMesh(mesh);
    };
    for (const auto* name : {"girl", "boy"}) {
        const auto figure = GetGameObject().Find(name);
        if (!figure) continue;
        dress(*figure, "robe", worn.Gown);
        dress(*figure, "free arm", worn.Arm);
        dress(*figure, "staff arm", worn.Arm);
        dress(*figure, "hat", worn.Hat);
    }
}

}  // namespace Contexts::Game
