#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/input/PointerHandlers.h"
#include "ui/kit/UIMeshGraphic.h"

#include <string>

namespace UI::ArenaProgress {

/// A reward's picture and amount. A tap on a card opens its window.
class UIRewardCountIcon final : public Engine::Component, public Engine::IClickHandler {
public:
    void SetCardId(std::string id) { cardId = std::move(id); }
    void SetIcon(Engine::Ref<Engine::Sprite> sprite);
    void SetFrame(Engine::Ref<Engine::Sprite> sprite);
    void SetCount(int count);

    void OnClick(const Engine::PointerEvent&) override;

private:
    Engine::OptionalRef<Engine::Image> icon;
    Engine::OptionalRef<Orvex::Visuals::UI::UIMeshGraphic> iconMesh;
    Engine::OptionalRef<Engine::Image> optionalFrame;
    Engine::OptionalRef<Engine::Text> countLabel;

    std::string cardId;

    BOOST_DESCRIBE_CLASS(UIRewardCountIcon, (Engine::Component), (), (), (icon, iconMesh, optionalFrame, countLabel))
};

}  // namespace UI::ArenaProgress
