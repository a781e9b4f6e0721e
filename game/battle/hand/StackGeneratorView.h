#pragma once

#include "engine/scene/Component.h"
#include "framework/core/CompositeDisposable.h"
#include "game/battle/events/HandEvents.h"
#include "game/battle/events/TurnEvents.h"

#include <map>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec3.hpp>

namespace Contexts::Game {

class StackView;

/// Shows the hand: a row of slots into which dealt stacks slide. A slot with a stack has the identity ("GameHUD",
/// "StackSlot", slot number).
class StackGeneratorView final : public Engine::Component {
protected:
    void OnCreated() override;

private:
    void OnStacksGenerated(const GameEvents::StacksGeneratedEvent& generated);
    void OnStackRemoved(const GameEvents::GeneratedStackRemovedEvent& removed);
    void OnTurnStarted(const GameEvents::TurnStartedEvent& turn);
    void OnTurnEnded(const GameEvents::TurnEndedEvent& turn);

    void ClearStacks();
    void Remove(int slot, Engine::Ref<StackView> view);
    void GeneratePlaceholders(int count);
    void SetStacksEnabled(bool on);

    Engine::Ref<StackView> stackTemplate;
    glm::vec3 localSpawnPosition{0};
    float defaultSpacing = 4.5f;
    float maxWidth = 9;
    glm::vec3 placeholdersAxis{1, 0, 0};

    std::vector<Engine::Ref<Engine::GameObject>> placeholders;  // one for each slot
    std::map<int, Engine::Ref<StackView>> stacks;               // by slot
    bool playerTurnEnded = false;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        StackGeneratorView, (Engine::Component), (), (),
        (stackTemplate, localSpawnPosition, defaultSpacing, maxWidth, placeholdersAxis))
};

}  // namespace Contexts::Game
