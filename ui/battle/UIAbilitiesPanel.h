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

/// One player's spells and staff: shows how far they are charged, and when they are cast.
class UIAbilitiesPanel final : public Engine::Component {
public:
    void Init(Engine::Ref<Contexts::Game::Player> player);
    void Dispose();

    /// Returns where consumed chips fly to: the world position of the spell that they charge, or the world's origin if
    /// there is none.
    glm::vec3 IconPositionByID(std::string_view chipId) const;

private:
    void Subscribe();
    void LoadAbilities();
    void ClearAbilities();
    Engine::Ref<UIAbilityItem> FindItem(
        Contexts::Game::Controllers::PlayerType side, const std::string& abilityId) const;
    bool IsOwner(Contexts::Game::Controllers::PlayerType side) const;
    void ResetPoints() const;
    void RequestInfo(const UIAbilityItem& item) const;

    Engine::OrderedMap<std::string, Engine::Ref<UIAbilityItem>> slots;  // by the id of the chips that charge them
    Engine::OptionalRef<UIStaffIcon> staffIcon;

    Engine::Ref<Contexts::Game::Player> owner;
    Orvex::Core::CompositeDisposable disposables;
    Engine::OrderedMap<std::string, Engine::Ref<UIAbilityItem>> items;  // the slots in use, by ability id

    BOOST_DESCRIBE_CLASS(UIAbilitiesPanel, (Engine::Component), (), (), (slots, staffIcon))
};

}  // namespace UI
