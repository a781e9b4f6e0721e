#include "engine/motion/Motion.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Scene.h"
#include "tests/engine/TestFrame.h"

namespace Engine {
namespace {

using Words = std::vector<std::string>;

constexpr float Near = 1e-4f;

class Motions : public testing::Test {
protected:
    void SetUp() override {
        Scenes::Create("Test");
        thing = GameObject::Create("thing");
    }
    void TearDown() override {
        Scenes::UnloadAll();
        Detail::RunningMotions::Reset();
        EndAllTasks();
        ReleaseGoneObjects();
    }

    Transform& Place() { return thing->GetTransform(); }
    float X() { return Place().LocalPosition().x; }
    std::function<void()> Say(std::string word) {
        return [this, word] { said.push_back(word); };
    }
    Tween MoveX(float to, float seconds) {
        return Tweens::LocalPositionAxis(thing, 0, to, seconds).SetEase(Ease::Linear);
    }

    static Task<> Await(Task<> end, std::function<void()> then) {
        co_await end;
        then();
    }
    void Expect(const Tween& tween, std::string word) { Await(tween.Ended(), Say(std::move(word))).Forget(); }

    Ref<GameObject> thing;
    Words said;
};

TEST_F(Motions, EasesAndCurvesReachTheirEndValues) {
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<Ease>>([](auto ease) {
        EXPECT_NEAR(Eased(ease.value, 0), 0, Near) << ease.name;
        EXPECT_NEAR(Eased(ease.value, 1), 1, Near) << ease.name;
        if (std::string_view(ease.name).starts_with("InOut")) EXPECT_NEAR(Eased(ease.value, 0.5f), 0.5f, Near);
        for (float t = 0; t < 1; t += 0.01f) {
            EXPECT_LT(std::abs(Eased(ease.value, t + 0.01f) - Eased(ease.value, t)), 0.2f) << ease.name << " at " << t;
        }
    });
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuad, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(Eased(Ease::InCubic, 0.5f), 0.125f);
    EXPECT_GT(Eased(Ease::OutBack, 0.7f), 1.05f);

    EXPECT_EQ(Curve().Evaluate(3), 0);
    EXPECT_EQ(Curve::Constant(4).Evaluate(-3), 4);
    EXPECT_FLOAT_EQ(Curve::Line(1, 10, 3, 20).Evaluate(1.5f), 12.5f);
    const Curve hill({{0, 0}, {1, 2}, {1, 5}, {2, 5}});
    EXPECT_FLOAT_EQ(hill.Evaluate(0.5f), 1);
    EXPECT_FLOAT_EQ(hill.Evaluate(0.25f), 2 * (3 * 0.0625f - 2 * 0.015625f));
    EXPECT_EQ(hill.Evaluate(1), 5);
    EXPECT_EQ(hill.Evaluate(9), 5);
}

TEST_F(Motions, ReadTheirStartValueWhenTheyFirstRun) {
    const auto late = MoveX(10, 1).SetDelay(0.5f);
    Place().SetLocalPosition({4, 0, 0});
    RunFrame(0.5);
    Place().SetLocalPosition({100, 0, 0});
    RunFrame(0.5);
    EXPECT_NEAR(X(), 7, Near);
    RunFrame(0.5);
    EXPECT_EQ(X(), 10);
    EXPECT_FALSE(late.IsPlaying());

    const auto from = MoveX(0, 1).From();
    EXPECT_EQ(X(), 0);
    RunFrame(0.25);
    EXPECT_NEAR(X(), 2.5f, Near);
    from.Complete();
    EXPECT_EQ(X(), 10);
}

TEST_F(Motions, StartInTheSameFrameAndAdvanceFromTheNext) {
    Tweens::Call(0.1f, [&] {
        said.push_back("called");
        Tweens::Scale(thing, 0, 0);  // must not be seen at its old size
    });
    RunFrame(0.1);
    EXPECT_EQ(said, Words{"called"});
    EXPECT_EQ(Place().LocalScale(), glm::vec3(0));
}

TEST_F(Motions, FollowGameTimeUnlessUnscaled) {
    Time::SetScale(0);
    const auto game = Tweens::Call(0.1f, Say("game"));
    Tweens::Call(0.1f, Say("player")).SetUnscaled();
    RunFrame(0.2);
    Time::SetScale(1);
    EXPECT_EQ(said, Words{"player"});
    RunFrame(0.2);
    EXPECT_EQ(said.back(), "game");
}

TEST_F(Motions, EndlessSequencesRepeatTheirCalls) {
    Sequence clock;
    clock.Append(Tweens::Call(0.5f, Say("tick")));
    clock.SetEndless();
    RunFrame(2.2);
    EXPECT_EQ(said.size(), 4u);
}

TEST_F(Motions, SequencesKeepTheirOrderWhateverTheFrameLength) {
    for (const double step : {0.01, 0.07, 0.3, 0.35, 5.0}) {
        said.clear();
        Place().SetLocalPosition({0, 0, 0});
        const auto tell = [this](std::string word) {
            return [this, word] { said.push_back(word + " " + std::to_string(std::lround(X() * 100))); };
        };
        Sequence inner;
        inner.AppendInterval(0.1f);
        inner.Append(tell("inner"));
        inner.AppendInterval(0.2f);

        Sequence sequence(this);
        sequence.Append(MoveX(1, 0.35f).OnComplete(tell("there")));
        sequence.Join(tell("joined"));
        sequence.Append(tell("appended"));
        sequence.Append(MoveX(3, 0.25f));
        sequence.Insert(0.6f, tell("inserted"));
        sequence.Insert(0.4f, inner);
        sequence.AppendInterval(0.1f);
        sequence.Append(tell("last"));
        sequence.OnComplete(tell("complete"));
        Expect(sequence, "released");
        EXPECT_FLOAT_EQ(sequence.Length(), 0.8f);

        int frames = 0;
        while (sequence.IsPlaying() && ++frames < 1000) RunFrame(step);
        EXPECT_EQ(frames, static_cast<int>(std::ceil(0.8 / step - 1e-9)));
        EXPECT_EQ(
            said, (Words{
                      "joined 0", "there 100", "appended 100", "inner 220", "inserted 300", "last 300", "complete 300",
                      "released"}))
            << "in steps of " << step;
    }
}

TEST_F(Motions, EndlessSequencesRepeatExactly) {
    Place().SetLocalPosition({5, 0, 0});
    Sequence loop(thing);
    loop.Append(MoveX(1, 0.5f));
    loop.Append(MoveX(2, 0.5f));
    loop.Append(Tweens::AddLocalPosition(thing, {0, 8, 0}, 0.5f).SetEase(Ease::Linear));
    loop.Append(Say("round"));
    loop.SetEndless();
    Expect(loop, "released");
    for (int round = 0; round < 3; ++round) {
        RunFrame(0.25);
        EXPECT_NEAR(X(), 3, Near);
        EXPECT_NEAR(Place().LocalPosition().y, 0, Near);
        RunFrame(1.0);
        EXPECT_NEAR(Place().LocalPosition().y, 4, Near);
        RunFrame(0.25);
        EXPECT_NEAR(Place().LocalPosition().y, 8, Near);
    }
    EXPECT_EQ(said, (Words{"round", "round", "round"}));
    RunFrame(3.25);
    EXPECT_EQ(said.size(), 5u);
    EXPECT_NEAR(X(), 3, Near);

    Tween::Complete(thing);
    EXPECT_EQ(X(), 2);
    EXPECT_EQ(said.size(), 7u);
    EXPECT_EQ(said.back(), "released");
    EXPECT_FALSE(loop.IsPlaying());
}

TEST_F(Motions, KillingOrCompletingReleasesAwaitingTasks) {
    const TweenTag tag;
    struct Case {
        const char* name;
        std::function<void(const Sequence&)> end;
        float x;
        Words said;
    };
    const auto killTag = [&] { Tween::Kill(tag); };
    const auto completeTag = [&] { Tween::Complete(tag); };
    const Case cases[] = {
        {"kill", [](const Sequence& s) { s.Kill(); }, 5, {"middle", "end", "part", "whole"}},
        {"complete",
         [](const Sequence& s) { s.Complete(); },
         10,
         {"middle", "late", "part", "complete", "end", "whole"}},
        {"kill by key", [&](const Sequence&) { killTag(); }, 5, {"middle", "part", "end", "whole"}},
        {"complete by key",
         [&](const Sequence&) { completeTag(); },
         10,
         {"middle", "late", "part", "complete", "end", "whole"}},
        {"kill another key", [&](const Sequence&) { Tween::Kill(this); }, 5, {"middle"}},
    };
    for (const auto& test : cases) {
        said.clear();
        Place().SetLocalPosition({0, 0, 0});
        Sequence sequence(tag);
        const auto move = MoveX(10, 1);
        sequence.Append(move);
        sequence.Insert(0.5f, Say("middle"));
        sequence.Insert(0.75f, Say("late"));
        sequence.OnComplete(Say("complete"));
        sequence.OnEnd(Say("end"));
        Expect(move, "part");
        Expect(sequence, "whole");
        RunFrame(0.5);
        test.end(sequence);
        EXPECT_NEAR(X(), test.x, Near) << test.name;
        EXPECT_THAT(said, testing::UnorderedElementsAreArray(test.said)) << test.name;
        RunFrame(0.1);
        sequence.Kill();
    }
}

TEST_F(Motions, MayBeEndedInTheirOwnCallbacks) {
    const auto kill = [](const Sequence& s) { s.Kill(); };
    const auto complete = [](const Sequence& s) { s.Complete(); };
    struct Case {
        std::function<void(const Sequence&)> end;
        bool endless;
        Words said;
    };
    const char* key = "key";
    const Case cases[] = {
        {kill, false, {"first", "released"}},
        {kill, true, {"first", "released"}},
        {complete, false, {"first", "second", "complete", "released"}},
        {complete, true, {"first", "second", "complete", "released"}},
        {[&](const Sequence&) { Tween::Kill(key); }, true, {"first", "released"}},
        {[&](const Sequence&) { Tween::Complete(key); }, true, {"first", "second", "complete", "released"}},
    };
    for (const auto& test : cases) {
        said.clear();
        Sequence sequence(key);
        sequence.AppendInterval(0.1f);
        sequence.Append([&] {
            said.push_back("first");
            test.end(sequence);
        });
        sequence.Append(Say("second"));
        sequence.OnComplete(Say("complete"));
        if (test.endless) sequence.SetEndless();
        Expect(sequence, "released");
        RunFrame(7);
        RunFrame(7);
        EXPECT_EQ(said, test.said);
    }
}

TEST_F(Motions, StillTakeTheirTimeWhenTheirTargetIsGone) {
    const LogCapture log;
    Sequence sequence;
    sequence.Append(MoveX(10, 1));
    sequence.Append(Say("after"));
    Expect(sequence, "released");
    const auto endless = Tweens::Scale(thing, 2, 1).SetEndless();
    Expect(endless, "endless released");
    Sequence owned(thing);
    owned.AppendInterval(1);
    owned.Append(Say("never"));
    owned.Insert(0, Tweens::Call(0.9f, Say("never")));
    Expect(owned, "owned released");

    RunFrame(0.5);
    Destroy(thing);
    RunFrame(0.25);
    EXPECT_TRUE(said.empty());
    RunFrame(0.5);
    EXPECT_THAT(said, testing::UnorderedElementsAre("after", "released", "endless released", "owned released"));
    EXPECT_TRUE(log.entries.empty());
}

TEST_F(Motions, RelativeMovesAddUp) {
    Tweens::AddLocalPosition(thing, {4, 0, 0}, 1).SetEase(Ease::InOutQuart);
    Sequence hop;
    hop.Append(Tweens::AddLocalPosition(thing, {0, 2, 0}, 0.5f).SetEase(Ease::OutSine));
    hop.Append(Tweens::AddLocalPosition(thing, {0, -1.5f, 0}, 0.5f).SetEase(Ease::InSine));
    RunFrame(0.5);
    EXPECT_NEAR(X(), 2, Near);
    EXPECT_NEAR(Place().LocalPosition().y, 2, Near);
    for (int i = 0; i < 7; ++i) RunFrame(0.08);
    EXPECT_NEAR(X(), 4, Near);
    EXPECT_NEAR(Place().LocalPosition().y, 0.5f, Near);
}

TEST_F(Motions, FollowPathsAtAnEvenSpeedAndFaceTheEnd) {
    const auto arc = Tweens::Arc({0, 0, 0}, {8, 0, 0}, 3);
    const auto flight = Tweens::Path(thing, arc, 1, 1.0f).SetEase(Ease::Linear);
    RunFrame(0);
    float longest = 0, shortest = 100, highest = 0;
    for (int i = 0; i < 20; ++i) {
        const auto before = Place().Position();
        RunFrame(0.05);
        const float way = glm::distance(before, Place().Position());
        longest = std::max(longest, way);
        shortest = std::min(shortest, way);
        highest = std::max(highest, Place().Position().y);
        if (i == 10) {
            const auto wanted = glm::normalize(glm::vec3(8, 0, 0) - Place().Position());
            EXPECT_GT(glm::dot(Place().TransformDirection({0, 0, 1}), wanted), 0.999f);
        }
    }
    EXPECT_LT(longest / shortest, 1.1f);
    EXPECT_NEAR(highest, 3, 0.05f);
    EXPECT_NEAR(X(), 8, Near);
    EXPECT_FALSE(flight.IsPlaying());
}

TEST_F(Motions, RotateByExactlyTheGivenAngle) {
    const std::tuple<float, float, float> cases[] = {
        {10, -10, -20}, {-10, 0, 10},   {0, 360, 360},   {0, -360, -360}, {-0.0001f, 360, 360},
        {0, 720, 720},  {270, 360, 90}, {190, 170, -20}, {180, 360, 180}, {180, 0, -180},
    };
    for (const auto& [from, to, expected] : cases) {
        Place().SetLocalEulerAngles({0, 0, from});
        Tweens::LocalEulerAngles(thing, {0, 0, to}, 1).SetEase(Ease::Linear);
        float turned = 0, before = from;
        for (int i = 0; i <= 10; ++i) {
            RunFrame(0.1);
            const float now = Place().LocalEulerAngles().z;
            turned += std::remainder(now - std::exchange(before, now), 360.0f);
        }
        EXPECT_NEAR(turned, expected, 0.01f) << "from " << from << " to " << to;
    }
}

TEST_F(Motions, SwingBackAfterAPunch) {
    Place().SetLocalEulerAngles({0, 0, 20});
    Tweens::PunchRotation(thing, {0, 0, 15}, 0.75f);
    float most = 0, least = 360;
    for (int i = 0; i < 80; ++i) {
        RunFrame(0.01);
        most = std::max(most, Place().LocalEulerAngles().z);
        least = std::min(least, Place().LocalEulerAngles().z);
    }
    EXPECT_GT(most, 30);
    EXPECT_LT(least, 10);
    EXPECT_NEAR(Place().LocalEulerAngles().z, 20, 0.01f);
}

TEST_F(Motions, CanBeSteppedManually) {
    Sequence sequence;
    sequence.Append(MoveX(1, 0.5f));
    sequence.Append(Say("end"));
    double time = 0.25;
    sequence.Step(time);
    RunFrame(10);
    EXPECT_NEAR(X(), 0.5f, Near);
    EXPECT_EQ(time, 0);
    time = 1;
    sequence.Step(time);
    EXPECT_EQ(time, 0.75);
    EXPECT_EQ(said, Words{"end"});
    EXPECT_THROW(sequence.AppendInterval(1), std::logic_error);
}

TEST_F(Motions, StepThroughWholeNumbersAndLogExceptions) {
    std::vector<int> shown;
    Tweens::FromTo(thing, 0, 5, [&](GameObject&, int value) { shown.push_back(value); }, 0.25f).SetEase(Ease::Linear);
    for (int i = 0; i < 6; ++i) RunFrame(0.05);
    EXPECT_EQ(shown, (std::vector{1, 2, 3, 4, 5}));
    EXPECT_EQ(Between(10u, 4u, 0.5f), 7u);
    EXPECT_EQ(Between(1e6f, 0.1f, 1), 0.1f);

    const LogCapture log;
    Sequence sequence;
    sequence.Append([] { throw std::runtime_error("broken call"); });
    sequence.Append(Say("next"));
    const auto broken = Tweens::To(
        thing, [](GameObject&) -> float { throw std::runtime_error("broken value"); }, [](GameObject&, float) {}, 1.0f,
        1);
    Expect(broken, "released");
    RunFrame();
    EXPECT_EQ(log.Texts(), (Words{"broken call", "broken value"}));
    EXPECT_EQ(said, (Words{"next", "released"}));
}

}  // namespace
}  // namespace Engine
