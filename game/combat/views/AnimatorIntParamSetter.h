#pragma once

#include "engine/motion/Animator.h"

#include <string>

#include <boost/describe/class.hpp>

namespace Contexts::Game {

/// Base of components that set one parameter of their object's animator.
class BaseAnimatorParamSetter : public Engine::Component {
protected:
    void OnCreated() override;
    void OnEnabled() override;

    Engine::Ref<Engine::Animator> owner;
    int paramId = 0;

private:
    std::string paramName;

    BOOST_DESCRIBE_CLASS(BaseAnimatorParamSetter, (Engine::Component), (), (), (paramName))
};

/// Selects the variant of an effect.
class AnimatorIntParamSetter final : public BaseAnimatorParamSetter {
public:
    void SetParam(int value) { owner->SetInteger(paramId, value); }

private:
    BOOST_DESCRIBE_CLASS(AnimatorIntParamSetter, (BaseAnimatorParamSetter), (SetParam), (), ())
};

}  // namespace Contexts::Game
