#pragma once

#include "engine/motion/Animator.h"

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// The visual of a lasting effect on a figure. Its animation calls `OnAnmationEnded` when it has faded out.
class StatusVisual final : public Engine::Component {
public:
    void Activate() { animator->SetTrigger("start"); }
    /// Fades out; the object destroys itself afterwards.
    void Deactivate() { animator->SetTrigger("stop"); }
    void OnAnmationEnded() { Engine::Destroy(&GetGameObject()); }

protected:
    void OnCreated() override { animator = GetComponent<Engine::Animator>(); }

private:
    Engine::Ref<Engine::Animator> animator;

    BOOST_DESCRIBE_CLASS(StatusVisual, (Engine::Component), (OnAnmationEnded), (), ())
};

}  // namespace Contexts::Game
