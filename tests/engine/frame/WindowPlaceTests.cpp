#include "engine/frame/SingleInstance.h"
#include "engine/frame/WindowPlace.h"
#include "tests/engine/files/TestFolder.h"

#include <cerrno>
#include <csignal>

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Engine {
namespace {

TEST(WindowPlace, FitsTheScreenAndReturnsToWhereItWasLeft) {
    constexpr glm::ivec2 Shape{540, 1110};
    constexpr int TitleBar = 37;
    for (const DesktopArea area :
         {DesktopArea{{0, 27}, {1366, 741}}, {{0, 0}, {1920, 1080}}, {{1920, 0}, {400, 1400}}}) {
        const auto place = FillHeight(Shape, area);
        EXPECT_TRUE(place.size.y > area.size.y * 9 / 10 || place.size.x == area.size.x);
        EXPECT_NEAR(float(place.size.x) / place.size.y, 540.0f / 1110, 0.01f);
        EXPECT_GE(place.corner.x, area.corner.x);
        EXPECT_GE(place.corner.y, area.corner.y);
        EXPECT_LE(place.corner.y + TitleBar + place.size.y, area.corner.y + area.size.y);
        EXPECT_EQ(RestorePlace(place, area), place);
    }
    const DesktopArea small{{0, 0}, {1366, 768}};
    const auto shrunk = RestorePlace({.corner = {800, 10}, .size = {700, 1400}}, small);
    ASSERT_TRUE(shrunk);
    EXPECT_LE(shrunk->corner.y + TitleBar + shrunk->size.y, 768);
    EXPECT_FALSE(RestorePlace({.corner = {3000, 10}, .size = {540, 700}}, small)) << "that screen is gone";
    EXPECT_FALSE(RestorePlace({.corner = {0, 0}, .size = {0, -5}}, small));

    const WindowPlace place{{-5, 30}, {540, 700}, true};
    EXPECT_EQ(WindowPlace::Parse(place.ToString()), place);
    for (const auto* broken : {"", "1 2 3 4", "a b c d e", "99999999999 1 1 1 1"}) {
        EXPECT_FALSE(WindowPlace::Parse(broken)) << broken;
    }
}

TEST(SingleInstance, ASecondCopyCallsTheFirst) {
    const TestFolder folder;
    folder.Write("Saves/Wallet.json.17-1.new", "half of");
    const SingleInstance first(folder.path);
    EXPECT_TRUE(first.IsFirst());
    EXPECT_FALSE(std::filesystem::exists(folder.path / "Saves/Wallet.json.17-1.new"));
    EXPECT_FALSE(SingleInstance::TakeActivationRequest());
    const auto child = ::fork();
    if (child == 0) ::_exit(SingleInstance(folder.path).IsFirst() ? 1 : 0);
    int result = 1;
    while (::waitpid(child, &result, 0) < 0 && errno == EINTR)
        continue;  // the call is a signal, which may interrupt the wait
    EXPECT_EQ(result, 0);
    EXPECT_TRUE(SingleInstance::TakeActivationRequest());
    EXPECT_FALSE(SingleInstance::TakeActivationRequest());
}

}  // namespace
}  // namespace Engine
