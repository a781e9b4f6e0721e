#pragma once

#include "engine/scene/RectTransform.h"
#include "engine/values/OrderedMap.h"
#include "framework/core/CompositeDisposable.h"
#include "game/battle/PlayerType.h"
#include "ui/deck/UICardIcon.h"

#include <optional>
#include <string>

namespace Contexts::Game {
class Player;
}

namespace UI {

/// The slot for one colour's spell.
class UIDeckSlot final : public Engine::Component {
public:
    Engine::RectTransform& Root() const { return GetRect(); }

    BOOST_DESCRIBE_CLASS(UIDeckSlot, (Engine::Component), (), (), ())
};

/// A player's spells, one for each colour, and the staff. In a battle these are the ones brought into it, otherwise the
/// player's own deck. A tap opens the card, or the deck's tab if the slot is empty.
class UIDeckSlotsPanel final : public Engine::Component {
public:
    using PlayerType = Contexts::Game::Controllers::PlayerType;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    /// Returns null outside battles.
    Engine::Ref<Contexts::Game::Player> FindBattlePlayer() const;
    Engine::OrderedMap<std::string, std::string> Deck() const;
    void AddCardToSlot(const std::string& chipId, const std::string& abilityId);
    void SetupStaff();
    void ClearAll();
    static void OnClickStaff(const UICardIcon& icon);

    PlayerType playerType = PlayerType::LocalPlayer;
    Engine::OrderedMap<std::string, Engine::Ref<UIDeckSlot>> slots;
    Engine::Ref<UICardIcon> cardTemplate;
    Engine::OptionalRef<UICardIcon> staffCard;
    float cardScale = 0.75f;

    Engine::OrderedMap<std::string, Engine::Ref<UICardIcon>> cards;
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        UIDeckSlotsPanel, (Engine::Component), (), (), (playerType, slots, cardTemplate, staffCard, cardScale))
};

}  // namespace UI
