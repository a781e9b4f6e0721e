#pragma once

#include "engine/motion/Animator.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// What is seen on a figure while something lasts. Its animation calls `OnAnmationEnded` when it has faded away.
class StatusVisual final : public Engine::Component {
public:
    void Activate() { animator->SetTrigger("start"); }
    /// It ends by itself after that.
    void Deactivate() { animator->SetTrigger("stop"); }
    void OnAnmationEnded() { Engine::Destroy(&GetGameObject()); }

protected:
    void OnCreated() override { animator = GetComponent<Engine::Animator>(); }

private:
    Engine::Ref<Engine::Animator> animator;

    BOOST_DESCRIBE_CLASS(StatusVisual, (Engine::Component), (OnAnmationEnded), (), ())
};

}  // namespace Contexts::Game
