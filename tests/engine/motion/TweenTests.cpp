/*
 * Checks tweens and sequences by running frames of chosen lengths and comparing the object's
 * transform, or a list of recorded words, with values worked out by hand. The fixture gives each
 * test a scene with one object and the list; helpers build linear moves along x, callbacks that
 * add a word, and tasks that add a word once a tween has ended. Running motions and tasks are
 * shared by the whole process, so the fixture clears them after each test.
 */
#include "engine/motion/Motion.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Scene.h"
#include "tests/engine/TestFrame.h"

namespace Engine {
namespace {

using Strings = std::vector<std::string>;

constexpr float Near = 1e-4f;

class Motions : public testing::Test {
protected:
    void SetUp() override {
        Scenes::Create("Test");
        object = GameObject::Create("thing");
    }
    // Running motions and waiting tasks hold callbacks that point into this fixture. They must be
    // dropped here, before the fixture is destroyed, or a frame of a later test could write into a
    // list that no longer exists.
    void TearDown() override {
        Scenes::UnloadAll();
        Detail::RunningMotions::Reset();
        EndAllTasks();
        ReleaseGoneObjects();
    }

    Transform& ObjectTransform() { return object->GetTransform(); }
    float X() { return ObjectTransform().LocalPosition().x; }
    // The word is copied into the callback, which often runs long after this call, while the list
    // is reached through the fixture.
    std::function<void()> Record(std::string word) {
        return [this, word] { calls.push_back(word); };
    }
    // Linear, so the place at a given time can be worked out: a move from 0 to 10 in one second is
    // at 5 after half of it.
    Tween MoveX(float to, float seconds) {
        return Tweens::LocalPositionAxis(object, 0, to, seconds).SetEase(Ease::Linear);
    }

    // A static coroutine with parameters by value: they are kept in its frame while it waits. A
    // coroutine lambda with captures would lose them as soon as the lambda itself was gone.
    static Task<> Await(Task<> end, std::function<void()> then) {
        co_await end;
        then();
    }
    // Records the word when the tween ends in whatever way, by running out, being completed or
    // being killed.
    void RecordEnd(const Tween& tween, std::string word) { Await(tween.Ended(), Record(std::move(word))).Forget(); }

    Ref<GameObject> object;
    Strings calls;
};

TEST_F(Motions, EasesAndCurvesReachTheirEndValues) {
    // Runs over the described enumerators, so an easing added to the enum is tested without a
    // change here.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<Ease>>([](auto ease) {
        EXPECT_NEAR(Eased(ease.value, 0), 0, Near) << ease.name;
        EXPECT_NEAR(Eased(ease.value, 1), 1, Near) << ease.name;
        if (std::string_view(ease.name).starts_with("InOut")) EXPECT_NEAR(Eased(ease.value, 0.5f), 0.5f, Near);
        for (float t = 0; t < 1; t += 0.01f) {
            // Neighbouring samples must stay within 0.2 of each other, which catches a jump
            // between the pieces of an easing that is put together from several formulas.
            EXPECT_LT(std::abs(Eased(ease.value, t + 0.01f) - Eased(ease.value, t)), 0.2f) << ease.name << " at " << t;
        }
    });
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuad, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(Eased(Ease::InCubic, 0.5f), 0.125f);
    // This easing shoots past its target before settling, so values above 1 are expected and must
    // not be clamped.
    EXPECT_GT(Eased(Ease::OutBack, 0.7f), 1.05f);

    EXPECT_EQ(Curve().Evaluate(3), 0);
    EXPECT_EQ(Curve::Constant(4).Evaluate(-3), 4);
    // A quarter of the way from time 1 to 3, hence a quarter of the way from 10 to 20.
    EXPECT_FLOAT_EQ(Curve::Line(1, 10, 3, 20).Evaluate(1.5f), 12.5f);
    // Two keys at time 1 make a sudden jump from 2 to 5. At exactly that time the later key
    // counts, and after the last key its value holds.
    const Curve hill({{0, 0}, {1, 2}, {1, 5}, {2, 5}});
    EXPECT_FLOAT_EQ(hill.Evaluate(0.5f), 1);
    // Between plain keys the curve is smooth, 3t² - 2t³. At t = 0.25 that is 0.15625 of the height
    // 2, so 0.3125.
    EXPECT_FLOAT_EQ(hill.Evaluate(0.25f), 2 * (3 * 0.0625f - 2 * 0.015625f));
    EXPECT_EQ(hill.Evaluate(1), 5);
    EXPECT_EQ(hill.Evaluate(9), 5);
}

TEST_F(Motions, ReadTheirStartValueWhenTheyFirstRun) {
    const auto late = MoveX(10, 1).SetDelay(0.5f);
    ObjectTransform().SetLocalPosition({4, 0, 0});
    // This frame uses up the delay and reads the start value 4. The jump to 100 comes too late to
    // count, so half a second later x is 4 + 6 / 2 = 7.
    RunFrame(0.5);
    ObjectTransform().SetLocalPosition({100, 0, 0});
    RunFrame(0.5);
    EXPECT_NEAR(X(), 7, Near);
    RunFrame(0.5);
    EXPECT_EQ(X(), 10);
    EXPECT_FALSE(late.IsPlaying());

    // The object is put at 0 at once, without waiting for a frame, and the place it held before,
    // 10, becomes the end value.
    const auto from = MoveX(0, 1).From();
    EXPECT_EQ(X(), 0);
    RunFrame(0.25);
    EXPECT_NEAR(X(), 2.5f, Near);
    from.Complete();
    EXPECT_EQ(X(), 10);
}

TEST_F(Motions, StartInTheSameFrameAndAdvanceFromTheNext) {
    Tweens::Call(0.1f, [&] {
        calls.push_back("called");
        Tweens::Scale(object, 0, 0);  // must not be seen at its old size
    });
    RunFrame(0.1);
    EXPECT_EQ(calls, Strings{"called"});
    EXPECT_EQ(ObjectTransform().LocalScale(), glm::vec3(0));
}

TEST_F(Motions, FollowGameTimeUnlessUnscaled) {
    // The time scale belongs to the whole program, so it is set back to 1 before the game's call
    // can be expected to come.
    Time::SetScale(0);
    const auto game = Tweens::Call(0.1f, Record("game"));
    Tweens::Call(0.1f, Record("player")).SetUnscaled();
    RunFrame(0.2);
    Time::SetScale(1);
    EXPECT_EQ(calls, Strings{"player"});
    RunFrame(0.2);
    EXPECT_EQ(calls.back(), "game");
}

TEST_F(Motions, EndlessSequencesRepeatTheirCalls) {
    Sequence clock;
    clock.Append(Tweens::Call(0.5f, Record("tick")));
    clock.SetEndless();
    // One long frame holds four full rounds of half a second, and the call must come once for each
    // instead of once per frame.
    RunFrame(2.2);
    EXPECT_EQ(calls.size(), 4u);
}

TEST_F(Motions, SequencesKeepTheirOrderWhateverTheFrameLength) {
    // The steps range from 80 small frames to a single one longer than the whole sequence; the
    // record has to be identical each time.
    for (const double step : {0.01, 0.07, 0.3, 0.35, 5.0}) {
        calls.clear();
        ObjectTransform().SetLocalPosition({0, 0, 0});
        const auto record = [this](std::string word) {
            // Notes x in hundredths at the moment of the call. This shows that the moves are
            // brought to the time of the call before it runs, even when one frame covers
            // everything.
            return [this, word] { calls.push_back(word + " " + std::to_string(std::lround(X() * 100))); };
        };
        Sequence inner;
        inner.AppendInterval(0.1f);
        inner.Append(record("inner"));
        inner.AppendInterval(0.2f);

        Sequence sequence(this);
        sequence.Append(MoveX(1, 0.35f).OnComplete(record("there")));
        sequence.Join(record("joined"));
        sequence.Append(record("appended"));
        sequence.Append(MoveX(3, 0.25f));
        sequence.Insert(0.6f, record("inserted"));
        // Starts the inner sequence at 0.4, so its call comes at 0.5. The second move runs from
        // 0.35 to 0.6 and is then at 1 + 2 * 0.6 = 2.2, recorded as 220.
        sequence.Insert(0.4f, inner);
        // Appending continues from the latest end so far, 0.7, where the inner sequence finishes,
        // and not from the last appended move at 0.6. Hence the total of 0.8.
        sequence.AppendInterval(0.1f);
        sequence.Append(record("last"));
        sequence.OnComplete(record("complete"));
        RecordEnd(sequence, "released");
        EXPECT_FLOAT_EQ(sequence.Length(), 0.8f);

        int frames = 0;
        while (sequence.IsPlaying() && ++frames < 1000) RunFrame(step);
        // For example 0.8 / 0.3 needs 3 frames. The small subtraction keeps a quotient such as
        // 80.0000000001 from being rounded up to 81.
        EXPECT_EQ(frames, static_cast<int>(std::ceil(0.8 / step - 1e-9)));
        EXPECT_EQ(
            calls, (Strings{
                       "joined 0", "there 100", "appended 100", "inner 220", "inserted 300", "last 300", "complete 300",
                       "released"}))
            << "in steps of " << step;
    }
}

TEST_F(Motions, EndlessSequencesRepeatExactly) {
    ObjectTransform().SetLocalPosition({5, 0, 0});
    Sequence loop(object);
    loop.Append(MoveX(1, 0.5f));
    loop.Append(MoveX(2, 0.5f));
    loop.Append(Tweens::AddLocalPosition(object, {0, 8, 0}, 0.5f).SetEase(Ease::Linear));
    loop.Append(Record("round"));
    loop.SetEndless();
    RecordEnd(loop, "released");
    // Each round lasts 1.5 seconds. A quarter second in, x is halfway from 5 to 1 and y is 0
    // again, so a new round restores the values of the first start instead of going on from x = 2
    // and y = 8.
    for (int round = 0; round < 3; ++round) {
        RunFrame(0.25);
        EXPECT_NEAR(X(), 3, Near);
        EXPECT_NEAR(ObjectTransform().LocalPosition().y, 0, Near);
        RunFrame(1.0);
        EXPECT_NEAR(ObjectTransform().LocalPosition().y, 4, Near);
        RunFrame(0.25);
        EXPECT_NEAR(ObjectTransform().LocalPosition().y, 8, Near);
    }
    EXPECT_EQ(calls, (Strings{"round", "round", "round"}));
    // Two whole rounds and another quarter second in one frame: two more calls, and x at 3 as in
    // the rounds before.
    RunFrame(3.25);
    EXPECT_EQ(calls.size(), 5u);
    EXPECT_NEAR(X(), 3, Near);

    // The object was given to the sequence as its key. Completing an endless sequence plays the
    // current round to its end and then stops: one more "round" and the release make seven.
    Tween::Complete(object);
    EXPECT_EQ(X(), 2);
    EXPECT_EQ(calls.size(), 7u);
    EXPECT_EQ(calls.back(), "released");
    EXPECT_FALSE(loop.IsPlaying());
}

TEST_F(Motions, KillingOrCompletingReleasesAwaitingTasks) {
    const TweenTag tag;
    // The expected words hold for the moment right after the ending, half a second into a move of
    // one second. Killing leaves x at 5 and skips "late" and "complete"; completing jumps to 10
    // and runs both. The end callback and the tasks waiting for the sequence or its inner move are
    // served either way.
    struct Case {
        const char* name;
        std::function<void(const Sequence&)> end;
        float x;
        Strings expected;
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
        calls.clear();
        ObjectTransform().SetLocalPosition({0, 0, 0});
        Sequence sequence(tag);
        const auto move = MoveX(10, 1);
        sequence.Append(move);
        sequence.Insert(0.5f, Record("middle"));
        sequence.Insert(0.75f, Record("late"));
        sequence.OnComplete(Record("complete"));
        sequence.OnEnd(Record("end"));
        RecordEnd(move, "part");
        RecordEnd(sequence, "whole");
        RunFrame(0.5);
        test.end(sequence);
        EXPECT_NEAR(X(), test.x, Near) << test.name;
        // The order among callbacks and waiting tasks is left open; what counts is that each word
        // comes exactly once.
        EXPECT_THAT(calls, testing::UnorderedElementsAreArray(test.expected)) << test.name;
        RunFrame(0.1);
        // The case with another key leaves its sequence running, so it is ended here before the
        // next case starts moving the same object.
        sequence.Kill();
    }
}

TEST_F(Motions, MayBeEndedInTheirOwnCallbacks) {
    const auto kill = [](const Sequence& s) { s.Kill(); };
    const auto complete = [](const Sequence& s) { s.Complete(); };
    struct Case {
        std::function<void(const Sequence&)> end;
        bool endless;
        Strings expected;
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
        calls.clear();
        Sequence sequence(key);
        sequence.AppendInterval(0.1f);
        // The callback ends the sequence it is part of, while that sequence is being stepped. It
        // refers to the local variable, which lives until both long frames are over.
        sequence.Append([&] {
            calls.push_back("first");
            test.end(sequence);
        });
        sequence.Append(Record("second"));
        sequence.OnComplete(Record("complete"));
        if (test.endless) sequence.SetEndless();
        RecordEnd(sequence, "released");
        // Seven seconds hold 70 rounds of the endless cases, so a sequence that ignored its ending
        // would repeat "first". The second frame shows that it doesn't come back.
        RunFrame(7);
        RunFrame(7);
        EXPECT_EQ(calls, test.expected);
    }
}

TEST_F(Motions, StillTakeTheirTimeWhenTheirTargetIsGone) {
    const LogCapture log;
    Sequence sequence;
    sequence.Append(MoveX(10, 1));
    sequence.Append(Record("after"));
    RecordEnd(sequence, "released");
    const auto endless = Tweens::Scale(object, 2, 1).SetEndless();
    RecordEnd(endless, "endless released");
    // With the object as its key, this sequence ends along with it and its calls must not run, not
    // even the nested one. The first sequence has no key, so it only loses the effect of its move
    // and still reaches "after" on time.
    Sequence owned(object);
    owned.AppendInterval(1);
    owned.Append(Record("never"));
    owned.Insert(0, Tweens::Call(0.9f, Record("never")));
    RecordEnd(owned, "owned released");

    RunFrame(0.5);
    Destroy(object);
    // Nothing is released yet in the first frame after Destroy; the waiting tasks are served in
    // the next one.
    RunFrame(0.25);
    EXPECT_TRUE(calls.empty());
    RunFrame(0.5);
    EXPECT_THAT(calls, testing::UnorderedElementsAre("after", "released", "endless released", "owned released"));
    // A target that goes away is an ordinary event, so it must not be logged as an error.
    EXPECT_TRUE(log.entries.empty());
}

TEST_F(Motions, RelativeMovesAddUp) {
    // Runs at the same time as the hops on the same position. Each tween adds just its own change
    // since the last frame, so neither overwrites the other.
    Tweens::AddLocalPosition(object, {4, 0, 0}, 1).SetEase(Ease::InOutQuart);
    Sequence hop;
    hop.Append(Tweens::AddLocalPosition(object, {0, 2, 0}, 0.5f).SetEase(Ease::OutSine));
    hop.Append(Tweens::AddLocalPosition(object, {0, -1.5f, 0}, 0.5f).SetEase(Ease::InSine));
    RunFrame(0.5);
    EXPECT_NEAR(X(), 2, Near);
    EXPECT_NEAR(ObjectTransform().LocalPosition().y, 2, Near);
    // These frames overshoot the end by 0.06 seconds, and the sums must still come out exact: 4 in
    // x, and 2 - 1.5 = 0.5 in y.
    for (int i = 0; i < 7; ++i) RunFrame(0.08);
    EXPECT_NEAR(X(), 4, Near);
    EXPECT_NEAR(ObjectTransform().LocalPosition().y, 0.5f, Near);
}

TEST_F(Motions, FollowPathsAtAnEvenSpeedAndFaceTheEnd) {
    const auto arc = Tweens::Arc({0, 0, 0}, {8, 0, 0}, 3);
    const auto flight = Tweens::Path(object, arc, 1, 1.0f).SetEase(Ease::Linear);
    RunFrame(0);
    float longest = 0, shortest = 100, highest = 0;
    for (int i = 0; i < 20; ++i) {
        const auto before = ObjectTransform().Position();
        RunFrame(0.05);
        const float distance = glm::distance(before, ObjectTransform().Position());
        longest = std::max(longest, distance);
        shortest = std::min(shortest, distance);
        highest = std::max(highest, ObjectTransform().Position().y);
        if (i == 10) {
            // The object's z axis points straight at the end of the path, not along the curve.
            const auto expected = glm::normalize(glm::vec3(8, 0, 0) - ObjectTransform().Position());
            EXPECT_GT(glm::dot(ObjectTransform().TransformDirection({0, 0, 1}), expected), 0.999f);
        }
    }
    // Stepping evenly through the curve's own parameter would cover longer stretches where it is
    // steep; the distances per frame may differ by less than a tenth.
    EXPECT_LT(longest / shortest, 1.1f);
    EXPECT_NEAR(highest, 3, 0.05f);
    EXPECT_NEAR(X(), 8, Near);
    EXPECT_FALSE(flight.IsPlaying());
}

TEST_F(Motions, RotateByExactlyTheGivenAngle) {
    // Start, target and expected turn. From -10 to 0 is a turn of 10, although the start may be
    // read as 350, while 0 to 360 and 0 to 720 are full turns and must not shrink to nothing. The
    // start just below zero checks that a rounding error does not swallow the turn.
    const std::tuple<float, float, float> cases[] = {
        {10, -10, -20}, {-10, 0, 10},   {0, 360, 360},   {0, -360, -360}, {-0.0001f, 360, 360},
        {0, 720, 720},  {270, 360, 90}, {190, 170, -20}, {180, 360, 180}, {180, 0, -180},
    };
    for (const auto& [from, to, expected] : cases) {
        ObjectTransform().SetLocalEulerAngles({0, 0, from});
        Tweens::LocalEulerAngles(object, {0, 0, to}, 1).SetEase(Ease::Linear);
        float turned = 0, before = from;
        for (int i = 0; i <= 10; ++i) {
            RunFrame(0.1);
            const float now = ObjectTransform().LocalEulerAngles().z;
            // Angles are read modulo 360, so each difference is brought into -180 to 180 before it
            // is added: 324 to 0 counts as 36. The fastest case turns 72 per frame, well inside
            // that range.
            turned += std::remainder(now - std::exchange(before, now), 360.0f);
        }
        EXPECT_NEAR(turned, expected, 0.01f) << "from " << from << " to " << to;
    }
}

TEST_F(Motions, SwingBackAfterAPunch) {
    // Starting at 20 leaves room below for the swing, as a reading under 0 would wrap to nearly
    // 360 and spoil the lowest value.
    ObjectTransform().SetLocalEulerAngles({0, 0, 20});
    Tweens::PunchRotation(object, {0, 0, 15}, 0.75f);
    float highest = 0, lowest = 360;
    for (int i = 0; i < 80; ++i) {
        RunFrame(0.01);
        highest = std::max(highest, ObjectTransform().LocalEulerAngles().z);
        lowest = std::min(lowest, ObjectTransform().LocalEulerAngles().z);
    }
    EXPECT_GT(highest, 30);
    EXPECT_LT(lowest, 10);
    EXPECT_NEAR(ObjectTransform().LocalEulerAngles().z, 20, 0.01f);
}

TEST_F(Motions, CanBeSteppedManually) {
    Sequence sequence;
    sequence.Append(MoveX(1, 0.5f));
    sequence.Append(Record("end"));
    double time = 0.25;
    // Step takes its time by reference and leaves in it what it did not use. Once stepped by hand
    // the sequence no longer follows frames, so the ten seconds below don't move it.
    sequence.Step(time);
    RunFrame(10);
    EXPECT_NEAR(X(), 0.5f, Near);
    EXPECT_EQ(time, 0);
    time = 1;
    sequence.Step(time);
    // Only 0.25 of the second was needed to finish. The numbers are exact in binary, so plain
    // equality works.
    EXPECT_EQ(time, 0.75);
    EXPECT_EQ(calls, Strings{"end"});
    // A sequence can't be extended once it has begun.
    EXPECT_THROW(sequence.AppendInterval(1), std::logic_error);
}

TEST_F(Motions, StepThroughWholeNumbersAndLogExceptions) {
    std::vector<int> shown;
    Tweens::FromTo(object, 0, 5, [&](GameObject&, int value) { shown.push_back(value); }, 0.25f).SetEase(Ease::Linear);
    for (int i = 0; i < 6; ++i) RunFrame(0.05);
    EXPECT_EQ(shown, (std::vector{1, 2, 3, 4, 5}));
    // Going down in unsigned numbers: 4 - 10 would wrap around if it were computed in the type
    // itself.
    EXPECT_EQ(Interpolate(10u, 4u, 0.5f), 7u);
    // Adding the difference to the start would give 0.125 here, because a float near a million has
    // steps of 0.0625. At 1 the end value must come out exactly.
    EXPECT_EQ(Interpolate(1e6f, 0.1f, 1), 0.1f);

    const LogCapture log;
    Sequence sequence;
    sequence.Append([] { throw std::runtime_error("broken call"); });
    sequence.Append(Record("next"));
    const auto broken = Tweens::To(
        object, [](GameObject&) -> float { throw std::runtime_error("broken value"); }, [](GameObject&, float) {}, 1.0f,
        1);
    RecordEnd(broken, "released");
    RunFrame();
    // A failing call is logged and the sequence goes on to the next one. A tween whose value can't
    // be read is logged once and ended, which releases the task waiting for it.
    EXPECT_EQ(log.Texts(), (Strings{"broken call", "broken value"}));
    EXPECT_EQ(calls, (Strings{"next", "released"}));
}

}  // namespace
}  // namespace Engine
