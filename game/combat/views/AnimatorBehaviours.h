#pragma once

#include "engine/motion/AnimatorStates.h"
#include "engine/values/OrderedMap.h"

#include <string>
#include <vector>

#include <boost/describe/class.hpp>
#include <glm/vec2.hpp>

// Code that runs in the states of a figure's animator. Files list it in a state's "behaviours".

/// Sets a parameter to a random number on entering the state.
class IntRandomizerBehaviour final : public Engine::AnimatorBehaviour {
public:
    void OnEntered(Engine::Animator& animator) override;

private:
    std::string randomizedParam;
    glm::ivec2 randomRange{0, 1};  // inclusive

    BOOST_DESCRIBE_CLASS(IntRandomizerBehaviour, (Engine::AnimatorBehaviour), (), (), (randomizedParam, randomRange))
};

/// Sets a parameter to a fixed number on entering the state.
class IntSetterBehaviour final : public Engine::AnimatorBehaviour {
public:
    void OnEntered(Engine::Animator& animator) override;

private:
    std::string param;
    int value = 0;

    BOOST_DESCRIBE_CLASS(IntSetterBehaviour, (Engine::AnimatorBehaviour), (), (), (param, value))
};

/// Keeps resetting some triggers while the state plays, so that a hit taken just before a cast doesn't interrupt it.
class ResetTriggerWhilePlayingBehaviour final : public Engine::AnimatorBehaviour {
public:
    void OnEntered(Engine::Animator& animator) override { OnFrame(animator); }
    void OnFrame(Engine::Animator& animator) override;

private:
    std::vector<std::string> resettableKeys;

    BOOST_DESCRIBE_CLASS(ResetTriggerWhilePlayingBehaviour, (Engine::AnimatorBehaviour), (), (), (resettableKeys))
};

/// Sets a random trigger, or none, on entering the state, so that an idle figure doesn't look mechanical.
class WeightedAnimSwitchBehaviour final : public Engine::AnimatorBehaviour {
public:
    void OnEntered(Engine::Animator& animator) override;

private:
    Engine::OrderedMap<std::string, float> idlesWeights;
    float extraWeight = 0;  // the weight of setting none

    BOOST_DESCRIBE_CLASS(WeightedAnimSwitchBehaviour, (Engine::AnimatorBehaviour), (), (), (idlesWeights, extraWeight))
};
