#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Tween.h"
#include "engine/scene/RectTransform.h"
#include "engine/words/LocalizedString.h"

#include <string>
#include <vector>

#include <boost/describe.hpp>

namespace Tutorials {

/// A character who says a few words in a speech bubble.
class Talker final : public Engine::Component {
public:
    enum class Portrait { None = 0, Trainer = 1 };

    /// An empty `speech` hides the bubble.
    void Setup(const std::string& speech, Portrait portrait, bool flipPortrait, bool showTapToContinue);
    // Times are in real seconds.
    void Show(float appearDelay, float appearDuration);
    void Hide(float dissapearDuration);

private:
    struct PortraitData {
        Portrait id = Portrait::None;
        Engine::OptionalRef<Engine::GameObject> portraitGo;
        Engine::OptionalRef<Engine::Sprite> bg;
        Engine::LocalizedString name;

        BOOST_DESCRIBE_CLASS(PortraitData, (), (id, portraitGo, bg, name), (), ())
    };

    void SetupPortrait(Portrait p, bool flipPortrait);
    void ChangeSpeech(const std::string& text);

    std::vector<PortraitData> portraits;
    Engine::Ref<Engine::CanvasGroup> portrait;
    Engine::Ref<Engine::Text> nameLabel;
    Engine::Ref<Engine::Text> speech;
    Engine::Ref<Engine::Image> triangle;
    Engine::Ref<Engine::Image> background;
    Engine::Ref<Engine::RectTransform> barkBubble;
    Engine::Ref<Engine::GameObject> tapToContinue;

    Engine::Tween seq;

    BOOST_DESCRIBE_CLASS(
        Talker, (Engine::Component), (), (),
        (portraits, portrait, nameLabel, speech, triangle, background, barkBubble, tapToContinue))
};
BOOST_DESCRIBE_ENUM(Talker::Portrait, None, Trainer)

}  // namespace Tutorials
