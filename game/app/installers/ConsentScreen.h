#pragma once

#include "engine/objects/Signal.h"

namespace Contexts::Kernel::Screens {

/// Interface of the form in which new players accept the terms. `FormManager::FindScreen` finds it.
class IConsent {
public:
    virtual ~IConsent() = default;

    Engine::Signal<> PlayButtonClicked;
    Engine::Signal<> PrivacyClicked;
    Engine::Signal<> TermsClicked;
};

}  // namespace Contexts::Kernel::Screens
