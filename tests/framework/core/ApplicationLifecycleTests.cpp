#include "framework/core/ApplicationLifecycle.h"
#include "tests/engine/TestFrame.h"

namespace Orvex::Core::ApplicationLifecycle {
namespace {

struct Saving {};
struct SaveStep {};
struct OtherStep {};
struct Unknown {};
using Engine::PlayerLoop::PostLateUpdate;

TEST(ApplicationLifecycle, AddsAndRemovesStepsOfTheFrame) {
    std::string ran;
    const auto frame = [&] {
        Engine::RunFrame();
        return std::exchange(ran, {});
    };
    EXPECT_FALSE((AddSubSystem<Saving, Unknown>()));
    EXPECT_FALSE((AddChildSubSystem<SaveStep, Saving>()));
    EXPECT_FALSE(IsSubSystemExists<Saving>());

    EXPECT_TRUE((AddSubSystem<Saving, PostLateUpdate>([&] { ran += "phase "; })));
    EXPECT_TRUE((AddChildSubSystem<SaveStep, Saving>([&] { ran += "save "; })));
    EXPECT_TRUE((AddChildSubSystem<OtherStep, Saving>([&] { ran += "other "; })));
    EXPECT_TRUE((AddChildSubSystem<SaveStep, Saving>([&] { ran += "again "; })));
    EXPECT_EQ(frame(), "phase save other again ");

    EXPECT_FALSE(IsSubSystemExists<SaveStep>());
    EXPECT_FALSE((IsChildSubSystemExists<Saving, SaveStep>()));
    EXPECT_TRUE((RemoveChildSubSystem<SaveStep, Saving>()));
    EXPECT_TRUE((IsChildSubSystemExists<SaveStep, Saving>()));
    EXPECT_EQ(frame(), "phase other again ");
    EXPECT_TRUE(RemoveSubSystem<Saving>());
    EXPECT_FALSE(RemoveSubSystem<Saving>());
    EXPECT_EQ(frame(), "");
}

}  // namespace
}  // namespace Orvex::Core::ApplicationLifecycle
