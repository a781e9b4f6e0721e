#include "engine/values/Random.h"
#include "game/app/ControllersLocator.h"
#include "game/app/FeaturesController.h"
#include "tests/game/WholeGameTest.h"
#include "ui/lobby/forms/LobbyPvPForm.h"
#include "ui/lobby/forms/MatchmakingForm.h"

namespace UI::Forms {
namespace {

using testing::IsEmpty;
using namespace Engine::TestPointer;

class RoundsTest : public Tessaril::WholeGameTest {
protected:
    /// Presses and drags anywhere, with the back key in between, as a child with a tablet would.
    void PressRandomly(double seconds) {
        const auto randomPoint = [this] {
            return Engine::Screen::ReferenceSize * glm::vec2(random.Range(0.0f, 1.0f), random.Range(0.0f, 1.0f));
        };
        for (double time = 0; time < seconds; time += 0.1) {
            Press(randomPoint());
            if (random.Range(0, 5) == 0) Move(randomPoint());
            Release();
            if (random.Range(0, 20) == 0) PressEscape();
            Wait(0.04);
        }
    }
    /// Returns to the lobby from wherever that has led, as a player does who knows the game.
    void ReturnToLobby() {
        for (int step = 0; step < 10; ++step) {
            if (Find("context loader").IsActive()) {
                Wait(2);
            } else if (Context() == "Game") {
                LeaveDuel();
            } else {
                PressEscape();
            }
        }
        Wait();
    }

    Engine::Random random{7};
};

TEST_F(RoundsTest, TenTimesThroughLobbyAndDuel) {
    for (int round = 0; round < 10; ++round) {
        Click("battle button");
        WaitForContext("Game");
        EXPECT_FALSE(IsOpen<MatchmakingForm>());
        LeaveDuel();
        EXPECT_TRUE(IsOpen<LobbyPvPForm>());
    }
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

TEST_F(RoundsTest, NoScreenGetsStuckUnderRandomInput) {
    const auto features = ::Controllers::Get<Contexts::Kernel::Controllers::FeaturesController>();
    features->ForceSetFeatureEnabled(Configs::Features::FeatureId::DefenderChest, true);
    for (int round = 0; round < 10; ++round) {
        PressRandomly(8);
        ReturnToLobby();
        ASSERT_TRUE(IsOpen<LobbyPvPForm>()) << round;
        Click("battle button");
        EXPECT_TRUE(IsOpen<MatchmakingForm>()) << round;
        PressEscape();
    }
    EXPECT_THAT(LoggedProblems(), IsEmpty());
}

}  // namespace
}  // namespace UI::Forms
