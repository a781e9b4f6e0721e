#pragma once

#include "engine/canvas/Image.h"
#include "engine/values/OrderedMap.h"
#include "game/combat/configs/CharacterVariant.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace UI {

/// The hat on a portrait. Its object is a child of the face's picture and is cut off at the frame.
class UIPortraitHat final : public Engine::Component {
public:
    /// Shows the hat among these cards, or else `defaultHat`. With neither, the face keeps the hat that it is drawn
    /// with.
    void Show(
        Configs::CharacterVariant charId, const std::vector<std::string>& wornCardIds,
        Engine::Ref<Engine::Sprite> defaultHat = {});

private:
    Engine::Ref<Engine::Image> picture;
    Engine::OrderedMap<Configs::CharacterVariant, Engine::Ref<Engine::Sprite>> bareHeads;

    BOOST_DESCRIBE_CLASS(UIPortraitHat, (Engine::Component), (), (), (picture, bareHeads))
};

/// Puts a hat on a portrait, if it has a `UIPortraitHat`.
void ShowHat(
    const Engine::Image& portrait, Configs::CharacterVariant charId, const std::vector<std::string>& wornCardIds,
    Engine::Ref<Engine::Sprite> defaultHat = {});
/// The same for the player's own hero.
void ShowOwnHat(const Engine::Image& portrait);

}  // namespace UI
