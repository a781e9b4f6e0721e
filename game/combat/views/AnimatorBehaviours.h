#pragma once

#include "engine/motion/AnimatorStates.h"
#include "engine/values/OrderedMap.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec2.hpp>

// What a figure's states do in code. Files name them in a state's "behaviours".

/// Draws a number on entering the state.
class IntRandomizerBehaviour final : public Engine::AnimatorBehaviour {
public:
    void OnEntered(Engine::Animator& animator) override;

private:
    std::string randomizedParam;
    glm::ivec2 randomRange{0, 1};  // both may come

    BOOST_DESCRIBE_CLASS(IntRandomizerBehaviour, (Engine::AnimatorBehaviour), (), (), (randomizedParam, randomRange))
};

/// Sets a number on entering the state.
class IntSetterBehaviour final : public Engine::AnimatorBehaviour {
public:
    void OnEntered(Engine::Animator& animator) override;

private:
    std::string param;
    int value = 0;

    BOOST_DESCRIBE_CLASS(IntSetterBehaviour, (Engine::AnimatorBehaviour), (), (), (param, value))
};

/// Forgets what was asked of the figure before or while the state began: a cast isn't ended by the blow that came just
/// before it.
class ResetTriggerWhilePlayingBehaviour final : public Engine::AnimatorBehaviour {
public:
    void OnEntered(Engine::Animator& animator) override { OnFrame(animator); }
    void OnFrame(Engine::Animator& animator) override;

private:
    std::vector<std::string> resettableKeys;

    BOOST_DESCRIBE_CLASS(ResetTriggerWhilePlayingBehaviour, (Engine::AnimatorBehaviour), (), (), (resettableKeys))
};

/// Now and then sets one of several triggers on entering the state, so that a figure at rest doesn't look like a clock.
class WeightedAnimSwitchBehaviour final : public Engine::AnimatorBehaviour {
public:
    void OnEntered(Engine::Animator& animator) override;

private:
    Engine::OrderedMap<std::string, float> idlesWeights;
    float extraWeight = 0;  // for none of them

    BOOST_DESCRIBE_CLASS(WeightedAnimSwitchBehaviour, (Engine::AnimatorBehaviour), (), (), (idlesWeights, extraWeight))
};
