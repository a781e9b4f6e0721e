#pragma once

#include "engine/motion/Animator.h"
#include "game/combat/visuals/AbilityVisual.h"

#include <memory>
#include <utility>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// An impact that plays like a little scene. Its animation calls `Impact` when it strikes.
class AnimatedVisual final : public Engine::Component {
public:
    void Init(std::shared_ptr<AbilityVisual> newParent) { parent = std::move(newParent); }
    Engine::Ref<Engine::Animator> Animator() const { return GetComponent<Engine::Animator>(); }
    void Impact() {
        if (parent) parent->Impact();
    }

private:
    std::shared_ptr<AbilityVisual> parent;

    BOOST_DESCRIBE_CLASS(AnimatedVisual, (Engine::Component), (Impact), (), ())
};

}  // namespace Contexts::Game
