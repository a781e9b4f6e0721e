#include "engine/frame/MainThread.h"
#include "engine/objects/Own.h"
#include "engine/tasks/Waits.h"
#include "tests/engine/TestFrame.h"

namespace Engine {
namespace {

using Strings = std::vector<std::string>;
Strings output;

class Tasks : public testing::Test {
protected:
    void SetUp() override { output.clear(); }
    void TearDown() override {
        EndAllTasks();
        ReleaseGoneObjects();
    }
};

Task<int> Ready(int value) { co_return value; }

Task<> Say(std::string word, Task<> after) {
    co_await after;
    output.push_back(word);
}

Task<> SayUnlessCancelled(std::string word, Task<> after) {
    try {
        co_await after;
        output.push_back(word);
    } catch (const std::exception&) {
        output.push_back(word + " failed");  // a cancellation isn't a std::exception
        throw;
    } catch (const Cancelled&) {
        output.push_back(word + " cancelled");
        throw;
    }
}

TEST_F(Tasks, StartAtOnceAndContinueWithoutDelay) {
    struct Local {
        static Task<std::string> Chain() {
            output.push_back("begin");
            const int sum = co_await Ready(1) + co_await Ready(2);
            co_return std::to_string(sum);
        }
        static Task<> Outer(Completion<> gate) {
            output.push_back(co_await Chain());
            co_await gate.GetTask();
            output.push_back("after gate");
        }
    };
    const Completion<> gate;
    const auto task = Local::Outer(gate);
    EXPECT_EQ(output, (Strings{"begin", "3"}));
    Say("waiter", task).Forget();
    gate.Set();
    EXPECT_EQ(output, (Strings{"begin", "3", "after gate", "waiter"}));
    EXPECT_TRUE(task.IsEnded());
    Say("late waiter", task).Forget();
    EXPECT_EQ(output.back(), "late waiter");
}

TEST_F(Tasks, WaitsDueTogetherEndInTheOrderTheyBegan) {
    int tested = 0;
    Say("delay 30", Delay(30)).Forget();
    Say("delay 0", Delay(0)).Forget();
    Say("real 30", RealDelay(30)).Forget();
    Say("until", Until([&] { return ++tested > 1; })).Forget();
    Say("end of frame", NextStep(TaskStep::EndOfFrame)).Forget();
    Say("late", NextStep(TaskStep::LateUpdate)).Forget();
    Say("next frame", NextFrame()).Forget();
    EXPECT_TRUE(output.empty());
    RunFrame(0.02);
    EXPECT_EQ(output, (Strings{"next frame", "delay 0", "until", "late", "end of frame"}));
    output.clear();
    RunFrame(0.02);
    EXPECT_EQ(output, (Strings{"delay 30", "real 30"}));
}

TEST_F(Tasks, WaitsBegunDuringAFrameDoNotEndInIt) {
    struct Local {
        static Task<> Run() {
            for (int i = 0; i < 3; ++i) {
                co_await NextFrame();
                co_await Delay(0);
                co_await NextStep(TaskStep::LateUpdate);
                output.push_back(std::to_string(Time::Frame()));
            }
        }
    };
    const int start = Time::Frame();
    Local::Run().Forget();
    for (int i = 0; i < 6; ++i) RunFrame();
    EXPECT_EQ(output, (Strings{std::to_string(start + 2), std::to_string(start + 4), std::to_string(start + 6)}));
}

TEST_F(Tasks, TimeScaleStretchesGameTimeOnly) {
    Time::SetScale(0);
    Say("game", Delay(10)).Forget();
    Say("real", RealDelay(10)).Forget();
    for (int i = 0; i < 3; ++i) RunFrame(0.1);
    EXPECT_EQ(output, Strings{"real"});
    Time::SetScale(2);
    RunFrame(0.005);
    EXPECT_EQ(output.size(), 2u);
    Time::SetScale(1);
}

TEST_F(Tasks, CancellingEndsAWaitInTheNextStepForGood) {
    CancellationSource source;
    const Completion<> work;
    SayUnlessCancelled("later", Delay(5000, source.Token())).Forget();
    SayUnlessCancelled("work", work.GetTask().With(source.Token())).Forget();
    SayUnlessCancelled("free", work.GetTask()).Forget();
    source.Cancel();
    EXPECT_TRUE(output.empty());
    work.Set();
    EXPECT_EQ(output, Strings{"free"});
    RunFrame();
    EXPECT_EQ(output, (Strings{"free", "later cancelled", "work cancelled"}));
    SayUnlessCancelled("too late", NextFrame(source.Token())).Forget();
    EXPECT_EQ(output.back(), "too late cancelled");
}

TEST_F(Tasks, CancellingFromAResumedTaskTakesEffectInTheNextStep) {
    struct Local {
        static Task<> CancelThen(CancellationSource source) {
            co_await NextFrame();
            source.Cancel();
            output.push_back("cancelled it");
        }
    };
    CancellationSource source;
    Local::CancelThen(source).Forget();
    SayUnlessCancelled("same step", NextFrame(source.Token())).Forget();
    RunFrame();
    EXPECT_EQ(output, (Strings{"cancelled it", "same step cancelled"}));
}

class Worker : public Object {
public:
    Task<int> Work(Task<> after) {
        co_await after;
        output.push_back("worked " + std::to_string(value));
        co_return value;
    }
    Task<> DropItself(Task<> after) {
        co_await after;
        self.Reset();
        output.push_back("dropped " + std::to_string(value));  // its memory is still valid
        co_await Ready(1);
        output.push_back("after something finished");
        co_await NextFrame();
        output.push_back("never");
    }
    Own<Worker> self;

private:
    int value = 42;
};

Task<> SayResult(Task<int> work) {
    try {
        output.push_back("got " + std::to_string(co_await work));
    } catch (const GoneError& error) {
        output.push_back(error.what());
    }
}

TEST_F(Tasks, UnwindWithTheirObject) {
    const LogCapture log;
    auto worker = Make<Worker>();
    SayResult(worker->Work(Delay(1000))).Forget();
    worker->Work(Delay(1000)).Forget();
    worker.Reset();
    EXPECT_TRUE(output.empty());
    RunFrame();
    ASSERT_EQ(output.size(), 1u);
    EXPECT_THAT(output[0], testing::HasSubstr("Worker is gone"));
    EXPECT_TRUE(log.entries.empty());

    output.clear();
    auto own = Make<Worker>();
    auto& object = *own;
    object.self = std::move(own);
    object.DropItself(NextFrame()).Forget();
    for (int i = 0; i < 3; ++i) RunFrame();
    EXPECT_EQ(output, (Strings{"dropped 42", "after something finished"}));
}

Task<> Fail(std::string why, Task<> after) {
    co_await after;
    throw std::runtime_error(why);
}

TEST_F(Tasks, ConditionsAreNotTestedForAnObjectThatIsGone) {
    struct Watcher final : Object {
        int* tested = nullptr;

        Task<> Watch(int waitKind, CancellationToken token) {
            const auto condition = [this] { return ++*tested < 0; };
            if (waitKind == 0) co_await Until(condition);
            if (waitKind == 1) co_await Until(condition, token);
            if (waitKind == 2) co_await IgnoreCancellation(Until(condition, token));
            if (waitKind == 3) co_await WhenAll(Until(condition), Delay(1e6));
            if (waitKind == 4) co_await WhenAny(Until(condition), Delay(1e6));
            if (waitKind == 5) co_await EndsWithin(1e6, Until(condition));
        }
    };
    const CancellationSource source;
    for (int waitKind = 0; waitKind < 6; ++waitKind) {
        int tested = 0;
        auto watcher = Make<Watcher>();
        watcher->tested = &tested;
        watcher->Watch(waitKind, source.Token()).Forget();
        RunFrame();
        EXPECT_EQ(tested, 2) << waitKind;
        watcher.Reset();
        RunFrame();
        RunFrame();
        EXPECT_EQ(tested, 2) << waitKind;
    }
}

TEST_F(Tasks, FailuresReachAwaitingTasksOrTheLog) {
    const LogCapture log;
    Fail("forgotten", {}).Forget();
    {
        auto dropped = Fail("dropped", NextFrame());
    }
    const auto task = Fail("awaited", {});
    struct Local {
        static Task<> Await(Task<> task) {
            try {
                co_await task;
            } catch (const std::exception& error) {
                output.push_back(error.what());
            }
        }
        static Task<> AwaitEnd(Task<> task) { co_await task.Ended(); }
    };
    Local::Await(task).Forget();
    Local::Await(task).Forget();
    EXPECT_EQ(output, (Strings{"awaited", "awaited"}));
    const auto ignored = Fail("ignored", NextFrame()), caught = Fail("caught", NextFrame());
    Local::AwaitEnd(ignored).Forget();
    Local::Await(caught).Forget();
    Local::AwaitEnd(caught).Forget();
    RunFrame();
    Local::AwaitEnd(ignored).Forget();  // already logged
    RunFrame();
    EXPECT_EQ(log.Texts(), (Strings{"forgotten", "dropped", "ignored"}));
}

TEST_F(Tasks, CombinedWaits) {
    const LogCapture log;
    const Completion<> slow;
    SayUnlessCancelled("all", WhenAll(Fail("first", slow.GetTask()), Fail("second", {}), Ready(1))).Forget();
    EXPECT_TRUE(output.empty());
    slow.Set();
    EXPECT_EQ(output, Strings{"all failed"});

    struct Local {
        static Task<> Race(Task<> slow, Task<> fast) {
            output.push_back(std::to_string(co_await WhenAny(slow, fast)));
            output.push_back(co_await EndsWithin(50, slow) ? "in time" : "capped");
        }
        static Task<> AwaitNext(std::shared_ptr<Signal<int, std::string>> signal) {
            const auto [number, word] = co_await Next(*signal);
            output.push_back(word + std::to_string(number));
        }
    };
    output.clear();
    Local::Race(Delay(200), Delay(10)).Forget();
    for (int i = 0; i < 20; ++i) RunFrame();
    EXPECT_EQ(output, (Strings{"1", "capped"}));

    output.clear();
    const auto signal = std::make_shared<Signal<int, std::string>>();
    Local::AwaitNext(signal).Forget();
    (*signal)(3, "x");
    (*signal)(4, "y");
    EXPECT_EQ(output, Strings{"x3"});

    CancellationSource source;
    const auto call = Next(*signal, source.Token());
    EXPECT_FALSE(signal->IsEmpty());
    source.Cancel();
    EXPECT_TRUE(signal->IsEmpty()) << "a cancelled wait unsubscribes";
}

TEST_F(Tasks, BackgroundWorkContinuesOnTheMainThread) {
    struct Local {
        static Task<> Run() {
            const auto main = std::this_thread::get_id();
            const auto other = co_await InBackground([] { return std::this_thread::get_id(); });
            output.push_back(main != other && main == std::this_thread::get_id() ? "ok" : "wrong thread");
            try {
                co_await InBackground([] { throw std::runtime_error("from afar"); });
            } catch (const std::exception& error) {
                output.push_back(error.what());
            }
        }
    };
    const auto task = Local::Run();
    while (!task.IsEnded()) RunFrame();
    EXPECT_EQ(output, (Strings{"ok", "from afar"}));
}

TEST_F(Tasks, EndWithTheProgramEvenIfTheyCatchCancellation) {
    struct Local {
        static Task<> CatchCancellation() {
            for (int i = 0; i < 3; ++i) {
                try {
                    co_await Delay(1e13);
                } catch (const Cancelled&) {
                    output.push_back("again");
                }
            }
        }
    };
    const auto task = Local::CatchCancellation();
    RunFrame();  // even the longest delay goes on
    EndAllTasks();
    EXPECT_TRUE(task.IsEnded());
    EXPECT_EQ(output.size(), 3u);
}

}  // namespace
}  // namespace Engine
