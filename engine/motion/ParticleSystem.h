#pragma once

#include "engine/motion/ParticleEffect.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// Emits an effect's particles from its object. An effect with several kinds of particles has a system for each, on its
/// object and below: playing, stopping, clearing or tinting the top one does the same to all.
class ParticleSystem : public Component {
public:
    /// Starts from the beginning. A system that is already emitting goes on.
    void Play();
    /// Stops emitting, except for the last burst. Existing particles live on.
    void Stop();
    /// Stops at once and removes all particles.
    void Clear();

    /// Whether this system or one below is emitting or has particles left.
    bool IsPlaying() const;

    /// Multiplied with the colour of every particle, including existing ones.
    glm::vec4 Tint() const { return tint; }
    void SetTint(glm::vec4 color);

    /// Multiplies the number of particles that are emitted as the object moves.
    void MultiplyRateOverDistance(float factor) { particles.rateOverDistanceFactor *= factor; }

    const Particles& GetParticles() const { return particles; }
    Ref<ParticleEffect> Effect() const { return effect; }
    void SetEffect(Ref<ParticleEffect> value) { effect = value; }
    void SetEndsItsObject(bool on) { endsItsObject = on; }

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnLateUpdate() override;
    void OnDisabled() override;

private:
    void PlaySelf();
    bool IsSelfPlaying() const { return !particles.IsOver(); }

    Ref<ParticleEffect> effect;
    glm::vec4 tint{1};
    bool playsWhenEnabled = false;
    bool endsItsObject = false;  // destroys it when the last particle is gone, here and below

    Particles particles;
    bool hasPlayed = false;

    BOOST_DESCRIBE_CLASS(ParticleSystem, (Component), (), (), (effect, tint, playsWhenEnabled, endsItsObject))
};

}  // namespace Engine
