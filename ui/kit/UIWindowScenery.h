#pragma once

#include "engine/canvas/Image.h"
#include "engine/drawing/WorldGraphic.h"
#include "engine/values/OrderedMap.h"
#include "framework/core/CompositeDisposable.h"

#include <vector>

namespace UI {

/// Continues the scenery on both sides of the screen in a wide window. Every other piece is mirrored, so that the
/// horizon has no seam.
class UIWindowScenery final : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void Show();
    /// `height` is how far the picture's centre lies above the screen's.
    void Show(const Engine::Ref<Engine::Sprite>& picture, float height);

    Engine::Ref<Engine::Image> left;  // the innermost piece on each side; the others are copies
    Engine::Ref<Engine::Image> right;
    /// Maps sceneries with a sun or a moon to the same picture without it.
    Engine::OrderedMap<Engine::Ref<Engine::Sprite>, Engine::Ref<Engine::Sprite>> withoutSun;

    Engine::Ref<Engine::Sprite> welcome;  // shown until the first `SceneryShownEvent`
    float welcomeMiddle = 0;              // distance of its centre from the screen's upper edge

    bool isWelcome = true;
    Engine::Ref<const Engine::SpriteRenderer> scenery;
    std::vector<Engine::Ref<Engine::Image>> pieces;  // alternately left and right, from the screen outwards
    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(
        UIWindowScenery, (Engine::Component), (), (), (left, right, withoutSun, welcome, welcomeMiddle))
};

}  // namespace UI
