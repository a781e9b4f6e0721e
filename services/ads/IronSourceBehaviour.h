#pragma once

#include "engine/scene/Component.h"
#include "framework/core/SingletonInstance.h"

#include <boost/describe/class.hpp>

namespace Orvex::Advertisement::IronSourcePlatform {

/// Tells the network when the game's window is minimised or restored.
class IronSourceBehaviour final : public Engine::Component, public Core::SceneSingletonOf<IronSourceBehaviour> {
public:
    /// Creates the only instance, which survives scene changes, unless it exists already.
    static void Initialize();

protected:
    void OnUpdate() override;

private:
    bool isPaused = false;

    BOOST_DESCRIBE_CLASS(IronSourceBehaviour, (Engine::Component), (), (), ())
};

}  // namespace Orvex::Advertisement::IronSourcePlatform
