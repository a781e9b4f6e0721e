#pragma once

#include <string_view>

namespace Orvex::TutorialSystem {

/// Whoever keeps the player's tutorials answers for them here.
class ITutorialProgress {
public:
    virtual ~ITutorialProgress() = default;
    virtual bool IsTutorialExists(std::string_view tutorialId) const = 0;
    virtual bool IsTutorialCompleted(std::string_view tutorialId) const = 0;
};

}  // namespace Orvex::TutorialSystem
