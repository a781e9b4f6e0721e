#pragma once

#include "engine/drawing/WorldGraphic.h"
#include "engine/scene/Transform.h"
#include "framework/core/CompositeDisposable.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Applies the arena's skin to the battle's scene.
class ArenaSkinLoader final : public Engine::Component {
protected:
    void OnCreated() override;
    void OnDestroyed() override { disposables.Dispose(); }

private:
    void OnGameInstalled();

    Engine::Ref<Engine::SpriteRenderer> back;
    Engine::Ref<Engine::SpriteRenderer> lowbar;
    Engine::Ref<Engine::Transform> animParent;  // parent of the skin's animations

    Orvex::Core::CompositeDisposable disposables;

    BOOST_DESCRIBE_CLASS(ArenaSkinLoader, (Engine::Component), (), (), (back, lowbar, animParent))
};

}  // namespace Contexts::Game
