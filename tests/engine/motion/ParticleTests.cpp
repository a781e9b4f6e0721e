/*
 * Exercises the particle simulation at two levels. Most tests drive a bare Particles object by
 * hand: Play starts it, each Step passes a length of time and the emitter's matrix, and the living
 * particles are then counted or measured. The last test runs whole frames over a parent and a
 * child component in a scene. Expected counts follow from the settings by arithmetic, so the
 * lifetimes are chosen to outlast the steps wherever particles are counted.
 */
#include "engine/motion/ParticleSystem.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Scene.h"
#include "tests/engine/TestFrame.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

const glm::mat4 Identity(1);

glm::mat4 At(float x) { return glm::translate(Identity, {x, 0, 0}); }

TEST(Particles, AppearAtTheirRateWhateverTheFrameLength) {
    // Two seconds at 10 per second give 20, and the bursts add 5 and 3, so 28 in all. The steps
    // cover 3 seconds, past the end of emission but well within the life of 9. The tolerance of 1
    // allows for rounding at the ends.
    const ParticleSettings settings{.duration = 2, .rate = 10, .bursts = {{0, {5, 5}}, {0.5f, {3, 3}}}, .life = {9, 9}};
    for (const int steps : {1, 3, 7, 100}) {
        Particles particles;
        particles.Play(settings);
        for (int i = 0; i < steps; ++i) particles.Step(settings, 3.0f / static_cast<float>(steps), Identity);
        EXPECT_NEAR(static_cast<double>(particles.Living().size()), 28, 1) << steps;
        EXPECT_FALSE(particles.IsEmitting());
    }
}

TEST(Particles, RepeatTheirBurstsWhenEndlessAndStopWhenTold) {
    const ParticleSettings settings{.duration = 0.5f, .endless = true, .bursts = {{0.25f, {1, 1}}}, .life = {9, 9}};
    Particles particles;
    particles.Play(settings);
    // Ten steps reach 2.3 seconds. The burst comes 0.25 into each round of 0.5, at 0.25, 0.75,
    // 1.25, 1.75 and 2.25, which makes five. No step length divides the round, so bursts must be
    // found inside a step.
    for (int i = 0; i < 10; ++i) particles.Step(settings, 0.23f, Identity);
    EXPECT_EQ(particles.Living().size(), 5u);
    particles.Stop();
    particles.Step(settings, 1, Identity);
    EXPECT_EQ(particles.Living().size(), 5u);
    particles.Step(settings, 9, Identity);
    EXPECT_TRUE(particles.Living().empty());
    // Playing again starts a new round from zero, so 0.3 seconds pass the burst at 0.25 once.
    particles.Play(settings);
    particles.Step(settings, 0.3f, Identity);
    EXPECT_EQ(particles.Living().size(), 1u);
    particles.Clear();
    EXPECT_TRUE(particles.Living().empty());
}

TEST(Particles, BurstOnceMoreWhenTheyStop) {
    const ParticleSettings settings{.duration = 0.5f, .lastBurst = {7, 7}, .life = {9, 9}};
    for (const bool early : {false, true}) {
        Particles particles;
        particles.Play(settings);
        particles.Step(settings, 0.2f, At(2));
        EXPECT_TRUE(particles.Living().empty());
        if (early) particles.Stop();
        // Nothing is alive yet, but the last burst is still due, so the effect must not count as
        // over, even after an early Stop.
        EXPECT_FALSE(particles.IsOver());
        for (int i = 0; i < 3; ++i) particles.Step(settings, 0.2f, At(5));
        ASSERT_EQ(particles.Living().size(), 7u);
        // A second Stop must not release the last burst again, or particles would still be alive
        // after the 9 seconds that follow.
        particles.Stop();
        particles.Step(settings, 9, At(5));
        EXPECT_TRUE(particles.IsOver());
    }
}

TEST(Particles, CanFaceTheirDirectionOfMovement) {
    const Particle particle{.angle = 10};
    EXPECT_NEAR(Particles::RotationOf({}, particle, {1, 0}), glm::radians(10.0f), 1e-5f);
    // Upward movement is the zero direction, so only the particle's own 10 degrees remain.
    // Movement to the right turns it by -90, which gives -80.
    EXPECT_NEAR(Particles::RotationOf({.facesWay = true}, particle, {0, 3}), glm::radians(10.0f), 1e-5f);
    EXPECT_NEAR(Particles::RotationOf({.facesWay = true}, particle, {3, 0}), glm::radians(-80.0f), 1e-5f);
}

TEST(Particles, AreSpacedEvenlyAlongTheEmittersPath) {
    const ParticleSettings settings{.rateOverDistance = 2, .speed = {0, 0}};
    Particles particles;
    particles.Play(settings);
    particles.Step(settings, 0.1f, At(3));
    EXPECT_TRUE(particles.Living().empty());  // the first step only places the emitter
    // An emitter scaled to zero travels to -5 and back to 3. Those 16 units must neither emit nor
    // be saved up for the step after it.
    particles.Step(settings, 0.1f, glm::scale(At(-5), glm::vec3(0)));
    particles.Step(settings, 0.1f, glm::scale(At(3), glm::vec3(0)));
    EXPECT_TRUE(particles.Living().empty());
    particles.Step(settings, 0.1f, At(8));
    ASSERT_EQ(particles.Living().size(), 10u);
    for (std::size_t i = 0; i < 10; ++i) {
        // From 3 to 8 at 2 per unit makes 10 particles, 0.5 apart. The first sits half a gap in,
        // at 3.25, and the last at 7.75. The speed of zero keeps them where they appeared.
        EXPECT_NEAR(particles.Living()[i].position.x, 3.25f + 0.5f * static_cast<float>(i), 1e-4f);
    }
}

TEST(Particles, MoveFallAndFade) {
    const ParticleSettings settings{
        .bursts = {{0, {200, 200}}},
        .direction = {1, 0, 0},
        .spread = 60,
        .flat = true,
        .speed = {2, 4},
        .gravity = {0, -3, 0},
        .life = {1, 2},
        .size = {3, 3},
        .sizeOverLife = {{0, 1, Ease::Linear}, {1, 0, Ease::Linear}},
        .colors = {{1, 0, 0, 1}},
        .colorOverLife = {{0, glm::vec4(1), Ease::Linear}, {1, glm::vec4(1, 1, 1, 0), Ease::Linear}}};
    Particles particles;
    particles.Play(settings);
    particles.Step(settings, 0.001f, Identity);
    ASSERT_EQ(particles.Living().size(), 200u);
    for (const auto& particle : particles.Living()) {
        EXPECT_EQ(particle.velocity.z, 0);
        // The spread of 60 is the full angle, 30 to each side, so x is at least 1.732 times the
        // height of y. The 1.7 leaves room for the gravity of the first short step.
        EXPECT_GT(particle.velocity.x, std::abs(particle.velocity.y) * 1.7f);
        EXPECT_THAT(glm::length(particle.velocity), testing::AllOf(testing::Gt(1.9f), testing::Lt(4.1f)));
    }
    // Half a second passes, less than the shortest life of 1, so no particle has died and the
    // fading can be checked on all 200.
    for (int i = 0; i < 50; ++i) particles.Step(settings, 0.01f, Identity);
    for (const auto& particle : particles.Living()) {
        const float remaining = 1 - particle.age / particle.life;
        EXPECT_NEAR(Particles::SizeOf(settings, particle), 3 * remaining, 1e-4f);
        EXPECT_NEAR(Particles::ColorOf(settings, particle).a, remaining, 1e-4f);
        // At most 4 * sin(30) = 2 of upward speed at the start, less 3 * 0.5 = 1.5 lost to
        // gravity; the constants add a little slack to both.
        EXPECT_LT(particle.velocity.y, 4 * 0.51f - 1.49f);
    }
}

TEST(ParticleSystems, ControlTheirChildrenAndDestroyTheirObjectAtTheEnd) {
    Scenes::Create("Test");
    const auto effect = Make<ParticleEffect>();
    effect->bursts = {{0, {4, 4}}};
    effect->duration = 0.1f;
    const auto longer = Make<ParticleEffect>();
    longer->rate = 100;
    longer->endless = true;
    const auto top = GameObject::Create("top")->AddComponent<ParticleSystem>();
    const auto below = GameObject::Create("below", &top->GetGameObject())->AddComponent<ParticleSystem>();
    top->SetEffect(effect);
    top->SetEndsItsObject(true);
    below->SetEffect(longer);
    RunFrame();
    EXPECT_FALSE(top->IsPlaying());

    top->Play();
    // Play on the parent also starts the child: 0.2 seconds at 100 per second give its 20
    // particles, beside the parent's single burst of 4.
    RunFrame(0.2);
    EXPECT_EQ(top->GetParticles().Living().size(), 4u);
    EXPECT_EQ(below->GetParticles().Living().size(), 20u);
    top->Clear();
    EXPECT_FALSE(below->IsPlaying());

    top->Play();
    // The parent's own burst ends early in these 3 seconds. It still counts as playing because the
    // endless child does, which also keeps its object from being destroyed.
    for (int i = 0; i < 30; ++i) RunFrame(0.1);
    EXPECT_TRUE(top->IsPlaying());
    top->Stop();
    // After Stop the particles already alive live out their time. The object goes only when the
    // last of them, in parent and child, has ended.
    RunFrame(0.5);
    EXPECT_TRUE(top->IsPlaying());
    RunFrame(0.6);
    RunFrame(0.1);
    EXPECT_FALSE(top);
    Scenes::UnloadAll();
    ReleaseGoneObjects();
}

}  // namespace
}  // namespace Engine
