#pragma once

#include "engine/canvas/Image.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/values/OrderedMap.h"
#include "framework/core/CompositeDisposable.h"

#include <vector>

namespace UI {

/// Lets the place's scenery go on beside the screen in a wide window: every other piece is its mirror image, so the
/// horizon has no seam.
class UIWindowScenery final : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void Show();
    /// `height` is that of its middle above the screen's.
    void Show(const Engine::Ref<Engine::Sprite>& picture, float height);

    Engine::Ref<Engine::Image> left;  // the first piece of each side; more are copied from it
    Engine::Ref<Engine::Image> right;
    /// For sceneries with a sun or a moon: the same without it.
    Engine::OrderedMap<Engine::Ref<Engine::Sprite>, Engine::Ref<Engine::Sprite>> withoutSun;

    Engine::Ref<Engine::Sprite> welcome;  // until a place has shown its own
    float welcomeMiddle = 0;              // below the screen's upper edge

    bool isWelcome = true;
    Engine::Ref<const Engine::SpriteRenderer> scenery;
    std::vector<Engine::Ref<Engine::Image>> pieces;  // left and right by turns, from the screen outwards
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        UIWindowScenery, (Engine::Component), (), (), (left, right, withoutSun, welcome, welcomeMiddle))
};

}  // namespace UI
