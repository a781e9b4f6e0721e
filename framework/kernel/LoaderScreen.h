#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

#include <functional>

namespace Orvex::Kernel {

/// Covers the screen while something is being loaded.
class LoaderScreen : public Engine::Component {
public:
    virtual Engine::Task<> ShowAsync() = 0;
    virtual Engine::Task<> HideAsync() = 0;

    /// Tells the player that loading failed, on a shown screen. `again` tries once more; without it there is no button.
    virtual void ShowFailure(std::function<void()> again) = 0;
};

}  // namespace Orvex::Kernel
