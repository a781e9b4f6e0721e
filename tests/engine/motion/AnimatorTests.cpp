#include "engine/EngineClasses.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/fields/ClassInfo.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/tasks/TaskSteps.h"
#include "tests/engine/SetField.h"
#include "tests/engine/TestFrame.h"

#include <cmath>

namespace Engine {
namespace {

constexpr float Near = 1e-3f;

std::vector<std::string> calls;

class Speaker : public Component {
public:
    void Say(std::string word) { calls.push_back(word); }
    void Shout() { calls.push_back("shout"); }

    BOOST_DESCRIBE_CLASS(Speaker, (Component), (Say, Shout), (), ())
};

class Behaviour : public AnimatorBehaviour {
public:
    std::string word;
    std::string trigger, frameTrigger;

    void OnEntered(Animator& animator) override {
        calls.push_back(word);
        if (!trigger.empty()) animator.SetTrigger(trigger);
    }
    void OnFrame(Animator& animator) override {
        calls.push_back(word + " frame");
        if (!frameTrigger.empty()) animator.SetTrigger(frameTrigger);
    }

    BOOST_DESCRIBE_CLASS(Behaviour, (AnimatorBehaviour), (word, trigger, frameTrigger), (), ())
};

class Leave : public AnimatorBehaviour {
public:
    void OnEntered(Animator& animator) override { animator.GetGameObject().SetActive(false); }

    BOOST_DESCRIBE_CLASS(Leave, (AnimatorBehaviour), (), (), ())
};

class Animators : public testing::Test {
protected:
    void SetUp() override {
        RegisterEngineClasses();
        Classes::Add<Speaker, Behaviour>();
        calls.clear();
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
            {.name = "drag", .length = 0, .loop = true, .tracks = {Rise("", 0)}},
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

TEST_F(Animators, LoopAdvanceAndCrossFade) {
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

TEST_F(Animators, AdvanceWhenAFrameEndsWithTheirState) {
    states->states = {{.name = "rise", .length = 0.3f, .next = "stay", .tracks = {Rise("hand", 2)}}, {.name = "stay"}};
    states->transitions = {};
    Start();
    for (int i = 0; i < 10; ++i) {
        RunFrame(0.05);  // six frames are a hair longer than the state
        EXPECT_TRUE(std::isfinite(Height())) << i;
    }
    EXPECT_EQ(animator->State(), "stay");
}

TEST_F(Animators, MayStartPartWayThroughTheirFirstState) {
    states->states[0].events = {{.time = 0.2f, .call = "Say", .argument = "passed"}};
    body->AddComponent<Speaker>();
    animator = body->AddComponent<Animator>();
    SetField(*animator, "startsAt", 0.5f);
    animator->SetStates(states);
    EXPECT_NEAR(Height(), 1, Near);
    RunFrame(0.4);
    EXPECT_NEAR(Height(), 1.8f, Near);
    EXPECT_TRUE(calls.empty());
    RunFrame(0.35);
    EXPECT_NEAR(Height(), 0.5f, Near) << "the loop restarts from its beginning";
    EXPECT_EQ(calls.size(), 1);
}

TEST_F(Animators, ConsumeTriggersOnceAndKeepOnlyThoseThatWait) {
    Start();
    animator->SetTrigger("hit");
    animator->SetTrigger("cast");
    RunFrame(0.1);
    EXPECT_EQ(animator->State(), "hit");
    RunFrame(0.4);
    animator->SetTrigger("hit");
    RunFrame(0.05);
    EXPECT_EQ(animator->State(), "hit") << "the state restarts";
    RunFrame(0.48);
    EXPECT_EQ(animator->State(), "hit");
    RunFrame(0.05);
    EXPECT_EQ(animator->State(), "cast") << "the trigger has waited";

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

TEST_F(Animators, FollowBoolsAndStopWritingOnceStill) {
    Start();
    RunFrame(0.5);
    animator->SetBool("drag", true);
    RunFrame(0);
    EXPECT_EQ(animator->State(), "drag");
    EXPECT_EQ(Height(), 0);
    hand->GetTransform().SetLocalPosition({5, 3, 0});
    RunFrame(1);
    EXPECT_EQ(Height(), 3) << "a state that stands still leaves its objects to other code";
    animator->SetBool("drag", false);
    RunFrame(0);
    EXPECT_EQ(animator->State(), "idle");
}

TEST_F(Animators, RestartWhenEnabled) {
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

TEST_F(Animators, KeepParametersSetBeforeTheyWereEnabled) {
    body->SetActive(false);
    animator = body->AddComponent<Animator>();
    SetField(*animator, "states", Ref(states));
    EXPECT_EQ(animator->Integer("mood"), 2);
    animator->SetBool("drag", true);
    body->SetActive(true);
    RunFrame(0);
    EXPECT_EQ(animator->State(), "drag");
}

TEST_F(Animators, FadeTintAndChangePictures) {
    const auto sprite = Assets::Load<Sprite>("Icons/coin");
    body = &Canvas::Create("screen")->GetGameObject();
    hand = GameObject::Create("hand", body);
    const auto image = GameObject::Create("image", body)->AddComponent<Image>();
    image->SetColor({0.5f, 1, 1, 0.5f});
    const auto group = hand->AddComponent<CanvasGroup>();
    states->states = {
        {.name = "shine",
         .length = 1,
         .tracks =
             {{.object = "image",
               .alpha = {{0, 1, Ease::Linear}, {1, 0, Ease::Linear}},
               .color = {{0, {1, 0.5f, 1, 1}}},
               .sprite = {{0, {}}, {0.5f, sprite}}},
              {.object = "hand", .alpha = {{0, 0.25f}}}}},
        {.name = "rest"}};
    states->transitions = {{.to = "rest", .on = "hit"}};
    Start();
    RunFrame(0.25);
    EXPECT_FALSE(image->GetSprite());
    RunFrame(0.25);
    EXPECT_EQ(image->GetColor(), glm::vec4(0.5f, 0.5f, 1, 0.25f));
    EXPECT_EQ(image->GetSprite(), sprite);
    EXPECT_EQ(group->Alpha(), 0.25f);
    animator->SetTrigger("hit");
    RunFrame();
    EXPECT_EQ(image->GetColor(), glm::vec4(0.5f, 1, 1, 0.5f));
    EXPECT_FALSE(image->GetSprite());
    EXPECT_EQ(group->Alpha(), 1);
}

TEST_F(Animators, CallEventsInOrderWhateverTheFrameLength) {
    const auto choose = Make<Behaviour>();
    choose->word = "choose";
    choose->trigger = "hit";
    const auto hit = Make<Behaviour>();
    hit->word = "hit";
    states->states = {
        {.name = "loop",
         .length = 0.5f,
         .next = "choose",
         .events = {{0, "Say", "a"}, {0.3f, "Shout"}, {0.5f, "Say", "b"}}},
        {.name = "choose", .length = 0, .behaviours = {choose}},
        {.name = "hit", .length = 0.25f, .next = "rest", .events = {{0.1f, "Say", "c"}}, .behaviours = {hit}},
        {.name = "rest", .length = 0},
    };
    states->transitions = {{.from = "choose", .to = "hit", .on = "hit"}};
    body->AddComponent<Speaker>();
    for (const double step : {0.05, 0.35, 4.0}) {
        calls.clear();
        Start();
        for (int i = 0; i < 30; ++i) RunFrame(step);
        EXPECT_EQ(animator->State(), "rest");
        std::erase(calls, "hit frame");
        EXPECT_EQ(calls, (std::vector<std::string>{"a", "shout", "b", "choose", "hit", "c"})) << "in steps of " << step;
        Destroy(Ref<Component>(animator));
        RunFrame();
    }
}

TEST_F(Animators, FollowTriggersOfTheirBehaviours) {
    const auto choose = Make<Behaviour>(), watch = Make<Behaviour>();
    choose->trigger = watch->frameTrigger = "hit";
    states->states = {
        {.name = "choose", .length = 0, .next = "rest", .behaviours = {choose}},
        {.name = "watch", .behaviours = {watch}},
        {.name = "rest"},
        {.name = "alarm"}};
    states->transitions = {
        {.from = "choose", .to = "watch", .on = "hit"}, {.from = "watch", .to = "alarm", .on = "hit"}};
    Start();
    RunFrame();
    EXPECT_EQ(animator->State(), "watch");
    RunFrame();
    EXPECT_EQ(animator->State(), "alarm");
}

TEST_F(Animators, MaySwitchTheirOwnObjectOff) {
    states->states = {{.name = "leave", .length = 1, .tracks = {{.active = {{0, true}, {0.5f, false}}}}}};
    Start();
    RunFrame(0.6);
    EXPECT_FALSE(body->IsActive());
    RunFrame(0.6);
    body->SetActive(true);
    EXPECT_EQ(animator->State(), "leave");

    const auto leave = Make<Leave>();
    states->states[0].behaviours = {leave};
    body->SetActive(false);
    body->SetActive(true);
    EXPECT_FALSE(body->IsActive());
}

TEST_F(Animators, LogWhatTheyCannotCallOrFind) {
    states->states[0].events = {{0, "Whisper"}};
    states->states[1].tracks = {Rise("tail", 1)};
    const LogCapture log;
    Start();
    RunFrame();
    animator->SetTrigger("dance");
    using testing::HasSubstr;
    EXPECT_THAT(log.Texts(), testing::ElementsAre(HasSubstr("tail"), HasSubstr("Whisper"), HasSubstr("dance")));
}

}  // namespace
}  // namespace Engine
