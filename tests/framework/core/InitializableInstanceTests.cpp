#include "engine/objects/Own.h"
#include "engine/tasks/Waits.h"
#include "framework/core/InitializableInstance.h"
#include "tests/engine/TestFrame.h"

namespace Orvex::Core {
namespace {

using Strings = std::vector<std::string>;

class IPlatform : public virtual IInitializableInstance {};

class Wallet final : public InitializableInstance, public IPlatform {
public:
    explicit Wallet(Strings& events) {
        StateChanged().Subscribe([&](InitializationState state) { events.push_back(std::to_string(int(state))); });
        InitializationSucceeded().Subscribe([&] { events.push_back("succeeded"); });
        InitializationFailed().Subscribe([&] { events.push_back("failed"); });
    }

    Engine::Task<> InitializeAsync(int frames, bool fails) {
        return Initialize("Wallet", [this, frames, fails] { return Work(frames, fails); });
    }

private:
    Engine::Task<> Work(int frames, bool fails) {
        for (int frame = 0; frame < frames; ++frame) co_await Engine::NextFrame();
        if (fails) throw InitializationFailedException("No money.");
    }
};

std::string FailureOf(const Engine::Task<>& task) {
    try {
        task.GetState()->ThrowIfFailedOrCancelled();
        return task.IsEnded() ? "" : "open";
    } catch (const std::exception& failure) {
        return failure.what();
    }
}

class StartUps : public testing::Test {
protected:
    ~StartUps() override {
        wallet.Reset();
        Engine::ReleaseGoneObjects();
    }

    const Engine::LogCapture log;
    Strings events;
    Engine::Own<Wallet> wallet = Engine::Make<Wallet>(events);
};

TEST_F(StartUps, ReportTheirStateAndCanBeAwaited) {
    EXPECT_EQ(FailureOf(WaitInitializationAsync(wallet)), "Wallet is not initialized. State=NotInitialized");
    const auto start = wallet->InitializeAsync(3, false);
    const auto waiting = WaitInitializationAsync(Engine::Ref<IPlatform>(wallet));
    Engine::CancellationSource cancelled;
    cancelled.Cancel();
    EXPECT_EQ(
        FailureOf(WaitInitializationAsync(wallet, cancelled.Token())), "Wallet is not initialized. State=Initializing");
    EXPECT_EQ(FailureOf(wallet->InitializeAsync(0, false)), "Wallet is already in initialization state.");
    for (int frame = 0; frame < 3; ++frame) {
        EXPECT_FALSE(waiting.IsEnded());
        Engine::RunFrame();
    }
    EXPECT_EQ(FailureOf(waiting), "");
    EXPECT_EQ(FailureOf(start), "");
    EXPECT_EQ(events, (Strings{"1", "2", "succeeded"}));
    EXPECT_EQ(FailureOf(wallet->InitializeAsync(0, false)), "Wallet has already been initialized");
    EXPECT_TRUE(wallet->IsInitialized());
}

TEST_F(StartUps, MayBeTriedAgainAfterAFailure) {
    EXPECT_EQ(FailureOf(wallet->InitializeAsync(0, true)), "No money.");
    EXPECT_EQ(log.Texts(), Strings{"Wallet: Initialization is failed: No money."});
    EXPECT_EQ(FailureOf(WaitInitializationAsync(wallet)), "Wallet is not initialized. State=Failed");
    EXPECT_EQ(FailureOf(wallet->InitializeAsync(0, false)), "");
    EXPECT_EQ(events, (Strings{"1", "3", "failed", "1", "2", "succeeded"}));
}

}  // namespace
}  // namespace Orvex::Core
