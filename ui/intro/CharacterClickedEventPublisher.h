/*
 * Declares a click handler for a figure in the scene, which knows only its own character and
 * leaves the reaction to the event's subscribers.
 */
#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/scene/Component.h"
#include "game/combat/configs/CharacterVariant.h"

#include <boost/describe/class.hpp>

/// Lets the player choose a figure by tapping it.
class CharacterClickedEventPublisher final : public Engine::Component, public Engine::IClickHandler {
public:
    void OnClick(const Engine::PointerEvent& event) override;

private:
    // Sent with each click, so every figure needs its own value.
    Configs::CharacterVariant charId = Configs::CharacterVariant::CharFemale;

    BOOST_DESCRIBE_CLASS(CharacterClickedEventPublisher, (Engine::Component), (), (), (charId))
};
