#include "engine/motion/Animator.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/TaskSteps.h"
#include "tests/engine/TestFrame.h"

namespace Engine {
namespace {

constexpr float Near = 1e-3f;

class Animators : public testing::Test {
protected:
    void SetUp() override {
        Scenes::Create("Test");
        body = GameObject::Create("body");
        hand = GameObject::Create("hand", body);
        hand->GetTransform().SetLocalPosition({5, 0, 0});
        states = Make<AnimatorStates>();
        states->parameters = {
            {.name = "hit"},
            {.name = "cast", .waits = true},
            {.name = "drag", .kind = AnimatorParameterKind::Bool},
            {.name = "mood", .kind = AnimatorParameterKind::Int, .value = 2},
        };
        states->states = {
            {.name = "idle", .length = 1, .loop = true, .tracks = {Rise("hand", 2)}},
            {.name = "hit", .length = 0.5f, .next = "idle"},
            {.name = "cast", .length = 2, .next = "idle", .fade = 0.5f, .tracks = {Rise("hand", 8)}},
            {.name = "drag", .length = 0, .tracks = {Rise("", 0)}},
        };
        states->transitions = {
            {.to = "hit", .on = "hit"},
            {.from = "idle", .to = "cast", .on = "cast", .when = {{"mood", AnimatorComparison::Above, 1}}},
            {.to = "drag", .when = {{"drag"}}},
            {.from = "drag", .to = "idle", .when = {{"drag", AnimatorComparison::Is, 0}}},
        };
    }
    void TearDown() override {
        Scenes::UnloadAll();
        EndAllTasks();
        states.Reset();
        ReleaseGoneObjects();
    }

    static AnimatorTrack Rise(std::string object, float height) {
        return {
            .object = object,
            .position = {{0, {0, 0, 0}, Ease::Linear}, {1, {0, height, 0}, Ease::Linear}},
            .active = {{0, true}}};
    }
    void Start() {
        animator = body->AddComponent<Animator>();
        animator->SetStates(states);
    }
    float Height() { return hand->GetTransform().LocalPosition().y; }

    Ref<GameObject> body, hand;
    Own<AnimatorStates> states;
    Ref<Animator> animator;
};

TEST_F(Animators, LoopFollowAndFade) {
    Start();
    RunFrame(0.25);
    EXPECT_NEAR(Height(), 0.5f, Near);
    EXPECT_EQ(hand->GetTransform().LocalPosition().x, 5);
    RunFrame(10.5);
    EXPECT_NEAR(Height(), 1.5f, Near);

    animator->SetTrigger("cast");
    RunFrame(0);
    EXPECT_EQ(animator->State(), "cast");
    EXPECT_NEAR(Height(), 1.5f, Near);
    RunFrame(0.25);
    EXPECT_NEAR(Height(), (1.5f + 2) / 2, Near);
    RunFrame(0.75);
    EXPECT_NEAR(Height(), 8, Near);
    RunFrame(1.5);
    EXPECT_EQ(animator->State(), "idle");
    EXPECT_NEAR(Height(), 1, Near);
}

TEST_F(Animators, TakeTriggersOnceAndKeepOnlyThoseThatWait) {
    Start();
    animator->SetTrigger("hit");
    animator->SetTrigger("cast");
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "hit");
    RunFrame(0.4);
    animator->SetTrigger("hit");
    RunFrame(0.05);
    EXPECT_EQ(animator->State(), "hit") << "begins again";
    RunFrame(0.48);
    EXPECT_EQ(animator->State(), "hit");
    RunFrame(0.05);
    EXPECT_EQ(animator->State(), "cast") << "has waited";

    animator->SetInteger("mood", 0);
    RunFrame(3);
    animator->SetTrigger("cast");
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "idle");
    animator->ResetTrigger("cast");
    animator->SetInteger(Animator::ParameterId("mood"), 5);
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "idle");
}

TEST_F(Animators, FollowBoolsAndRestWithoutTracks) {
    Start();
    RunFrame(0.5);
    animator->SetBool("drag", true);
    RunFrame(0);
    EXPECT_EQ(animator->State(), "drag");
    EXPECT_EQ(Height(), 0);
    hand->GetTransform().SetLocalPosition({5, 3, 0});
    RunFrame(1);
    EXPECT_EQ(Height(), 3) << "a state that stands still leaves things to others";
    animator->SetBool("drag", false);
    RunFrame(0);
    EXPECT_EQ(animator->State(), "idle");
}

TEST_F(Animators, BeginAnewWhenEnabled) {
    Start();
    RunFrame(0.5);
    animator->SetTrigger("cast");
    RunFrame(0);
    body->SetActive(false);
    animator->SetTrigger("hit");
    EXPECT_EQ(animator->State(), "");
    body->SetActive(true);
    EXPECT_EQ(animator->State(), "idle");
    EXPECT_EQ(Height(), 0);
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "idle");

    body->SetActive(false);
    RunFrame(0.1);
    body->SetActive(true);
    animator->SetTrigger("hit");
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "hit");
}

}  // namespace
}  // namespace Engine
