#pragma once

#include "engine/values/OrderedMap.h"
#include "framework/core/CompositeDisposable.h"
#include "ui/battle/UIAbilityItem.h"
#include "ui/battle/UIStaffIcon.h"

#include <string>
#include <string_view>

#include <glm/vec3.hpp>

namespace Contexts::Game {
class Player;
}

namespace UI {

/// One side's spells and its staff: how far they are charged, and when they are cast.
class UIAbilitiesPanel final : public Engine::Component {
public:
    void Init(Engine::Ref<Contexts::Game::Player> player);
    void Dispose();

    /// Where in the world consumed chips of this colour fly to, to meet the spell that they charge. The world's middle
    /// when there is none.
    glm::vec3 IconPositionByID(std::string_view chipId) const;

private:
    void Subscribe();
    void LoadAbilities();
    void ClearAbilities();
    Engine::Ref<UIAbilityItem> FindItem(
        Contexts::Game::Controllers::PlayerType side, const std::string& abilityId) const;
    bool IsOwner(Contexts::Game::Controllers::PlayerType side) const;
    void ResetPoints() const;
    void AskForInfo(const UIAbilityItem& item) const;

    Engine::OrderedMap<std::string, Engine::Ref<UIAbilityItem>> slots;  // by the chips that charge them
    Engine::OptionalRef<UIStaffIcon> staffIcon;

    Engine::Ref<Contexts::Game::Player> owner;
    Orvex::Core::CompositeDisposable disposables;
    Engine::OrderedMap<std::string, Engine::Ref<UIAbilityItem>> items;  // those in use, by their abilities

    BOOST_DESCRIBE_CLASS(UIAbilitiesPanel, (Engine::Component), (), (), (slots, staffIcon))
};

}  // namespace UI
