#pragma once

#include "engine/objects/Signal.h"

namespace Contexts::Kernel::Screens {

/// What the program's start asks of the window in which players agree. `FormManager::FindScreen` leads to it.
class IConsent {
public:
    virtual ~IConsent() = default;

    Engine::Signal<> PlayButtonClicked;
    Engine::Signal<> PrivacyClicked;
    Engine::Signal<> TermsClicked;
};

}  // namespace Contexts::Kernel::Screens
