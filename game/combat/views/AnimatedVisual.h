#pragma once

#include "engine/motion/Animator.h"
#include "game/combat/visuals/AbilityVisual.h"

#include <memory>
#include <utility>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// The animated impact of a cast. Its animation calls `Impact` at the moment of the hit.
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
