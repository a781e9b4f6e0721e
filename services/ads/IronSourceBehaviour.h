#pragma once

#include "engine/scene/Component.h"
#include "framework/core/SingletonInstance.h"

#include <boost/describe/class.hpp>

namespace Orvex::Advertisement::IronSourcePlatform {

/// Tells the network when the game's window is minimised and when it comes back.
class IronSourceBehaviour final : public Engine::Component, public Core::SceneSingletonOf<IronSourceBehaviour> {
public:
    /// Puts the one into the scene that stays, unless it is there.
    static void Initialize();

protected:
    void OnUpdate() override;

private:
    bool isPaused = false;

    BOOST_DESCRIBE_CLASS(IronSourceBehaviour, (Engine::Component), (), (), ())
};

}  // namespace Orvex::Advertisement::IronSourcePlatform
