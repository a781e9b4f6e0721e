#pragma once

#include "engine/motion/ParticleEffect.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// Lets an effect's particles come from its object. An effect of several kinds has one of these for each, on its object
/// and below: what is done to the top one is done to all.
class ParticleSystem : public Component {
public:
    /// From the beginning; one that emits already goes on.
    void Play();
    /// No new ones come but the last burst; those that are there finish their life.
    void Stop();
    /// Stops at once and removes those that are there.
    void Clear();

    /// Emits, or has particles left, here or below.
    bool IsPlaying() const;

    /// The colour that all of its particles' colours are multiplied by, also of those that are there.
    glm::vec4 Tint() const { return tint; }
    void SetTint(glm::vec4 color);

    /// Lets so many times as many come on the way of its object.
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
    void PlayHere();
    bool WorksHere() const { return !particles.IsOver(); }

    Ref<ParticleEffect> effect;
    glm::vec4 tint{1};
    bool playsWhenEnabled = false;
    bool endsItsObject = false;  // when the last particle is gone, here and below

    Particles particles;
    bool hasPlayed = false;

    BOOST_DESCRIBE_CLASS(ParticleSystem, (Component), (), (), (effect, tint, playsWhenEnabled, endsItsObject))
};

}  // namespace Engine
