#pragma once

#include "engine/canvas/Image.h"

#include <string>

namespace UI {

/// A card as big as in the collection: picture and frame; grey while it hasn't been found.
class UICardInfo final : public Engine::Component {
public:
    /// `forceShowUnlocked` shows it in its colours even so.
    void Init(const std::string& cardId, bool needShowEquippedMark, bool forceShowUnlocked);

    const std::string& CardId() const { return cardId; }

private:
    Engine::Ref<Engine::Image> iconImage;
    Engine::Ref<Engine::Image> iconGrayscaleImage;
    Engine::Ref<Engine::Image> frameImage;

    std::string cardId;

    BOOST_DESCRIBE_CLASS(UICardInfo, (Engine::Component), (), (), (iconImage, iconGrayscaleImage, frameImage))
};

}  // namespace UI
