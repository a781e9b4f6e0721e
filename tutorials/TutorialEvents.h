#pragma once

#include "engine/assets/Asset.h"
#include "engine/objects/Ref.h"

#include <string_view>

namespace Orvex::TutorialSystem {

/// A tutorial has begun.
struct TutorialStartedEvent {
    Engine::Ref<Engine::Asset> Tutorial;
};
/// It has come to its end, and that is saved.
struct TutorialCompletedEvent {
    Engine::Ref<Engine::Asset> Tutorial;
};

/// Whoever keeps the player's tutorials answers for them here.
class ITutorialProgress {
public:
    virtual ~ITutorialProgress() = default;
    virtual bool IsTutorialExists(std::string_view tutorialId) const = 0;
    virtual bool IsTutorialCompleted(std::string_view tutorialId) const = 0;
};

}  // namespace Orvex::TutorialSystem
