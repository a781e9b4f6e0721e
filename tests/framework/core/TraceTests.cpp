#include "framework/core/Trace.h"
#include "tests/engine/TestFrame.h"

namespace Orvex::Core::Logging {
namespace {

using Strings = std::vector<std::string>;

struct Melodane {};

class Levels : public testing::Test {
protected:
    ~Levels() override { Trace::SetMinimumLogLevel(initialLevel); }

    const LogLevel initialLevel = Trace::MinimumLogLevel();
    const Engine::LogCapture log;
};

TEST_F(Levels, DecideWhatIsLoggedAndAsWhichKind) {
    const auto writeAll = [this] {
        Trace::Verbose("a");
        Trace::Debug("b");
        Trace::Info("c");
        Trace::Warning("d");
        Trace::Fatal("e");
        Trace::Log(LogLevel::Warning, "f");
        Trace::LogException(std::runtime_error("g"));
        std::string kinds;
        for (const auto& entry : log.entries) kinds += entry.text + "ea.mx"[static_cast<int>(entry.kind)] + ' ';
        const_cast<Engine::LogCapture&>(log).entries.clear();
        return kinds;
    };
    EXPECT_EQ(initialLevel, LogLevel::Info);
    EXPECT_EQ(writeAll(), "cm d. ee f. gx ");
    Trace::SetMinimumLogLevel(LogLevel::Verbose);
    EXPECT_EQ(writeAll(), "am bm cm d. ee f. gx ");
    Trace::SetMinimumLogLevel(static_cast<LogLevel>(5));
    EXPECT_EQ(writeAll(), "gx ");
}

TEST_F(Levels, TagsAndValuesBecomeText) {
    Trace::Info("EventRouter", "Initialized.");
    Trace::Info<Melodane>(1.5f);
    Trace::Fatal(std::string_view(), std::runtime_error("no tag"));
    Trace::Info(static_cast<const char*>(nullptr));
    EXPECT_EQ(log.Texts(), (Strings{"EventRouter: Initialized.", "Melodane: 1.5", ": no tag", "Null"}));
    EXPECT_THAT(log.entries[1].origin, testing::HasSubstr("TraceTests.cpp"));

    EXPECT_EQ(GetColoredMessage("a\n", "red", "[", "]"), "[<color=red>a</color>]\n[<color=red></color>]");
}

}  // namespace
}  // namespace Orvex::Core::Logging
