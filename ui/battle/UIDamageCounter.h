#pragma once

#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Sequence.h"

#include <vector>

#include <glm/vec3.hpp>

namespace UI {

/// Adds up damage in an animated number, which grows at certain thresholds.
class UIDamageCounter final : public Engine::Component {
public:
    /// Resets the counter to 0.
    void Init();
    void AddDamage(int damage);
    /// Draws back a little, flies to the position and fades out.
    Engine::Sequence FlyToTarget(glm::vec3 worldPosition);

    /// The counter's look from `DamageThreshold` points on.
    struct CounterVisualSetting {
        int DamageThreshold = 0;
        float baseScale = 1;
        float snapScale = 1;   // for a moment, when the threshold is reached
        float pulseScale = 1;  // afterwards, in alternation with `baseScale`
        Engine::OptionalRef<Engine::ParticleSystem> switchParticles;
        Engine::OptionalRef<Engine::ParticleSystem> idleParticles;

        BOOST_DESCRIBE_CLASS(
            CounterVisualSetting, (),
            (DamageThreshold, baseScale, snapScale, pulseScale, switchParticles, idleParticles), (), ())
    };

protected:
    void OnDestroyed() override;

private:
    void SortStages();
    void ShowCount(float count);
    void SwitchTo(int stage);
    void Pulse(const CounterVisualSetting& setting);
    void StopIdleParticles() const;

    Engine::Ref<Engine::Text> counterText;
    float damageCountSpeed = 200;  // points a second
    float maxDamageCountTime = 0.75f;
    std::vector<CounterVisualSetting> thresholdSettings;

    int currentThresholdIndex = -1;  // -1: none yet
    int currentDamage = 0;           // the number shown
    int targetDamage = 0;            // the sum of all damage
    Engine::Tween countSequence;
    Engine::Tween scaleSequence;

    BOOST_DESCRIBE_CLASS(
        UIDamageCounter, (Engine::Component), (), (),
        (counterText, damageCountSpeed, maxDamageCountTime, thresholdSettings))
};

}  // namespace UI
