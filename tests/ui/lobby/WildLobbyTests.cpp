#include "engine/frame/DeviceTime.h"
#include "engine/input/PointerHandlers.h"
#include "engine/values/Random.h"
#include "game/app/ControllersLocator.h"
#include "game/meta/ArenasController.h"
#include "tests/game/WholeGameTest.h"

namespace UI {
namespace {

using testing::HasSubstr;

/// Clicks anything that can be clicked, at random.
class WildLobbyTest : public Tessaril::WholeGameTest {
protected:
    WildLobbyTest() {
        Engine::DeviceTime::SetSource([this] { return clock; });
        RestartGame();
    }
    ~WildLobbyTest() override { Engine::DeviceTime::SetSource({}); }

    void PressAnything() {
        std::vector<const Engine::GameObject*> objects;
        for (const auto& scene : Engine::Scenes::Loaded()) {
            for (const auto& root : scene->Roots()) {
                if (!root->IsActiveInHierarchy()) continue;
                for (const auto& handler : root->GetComponentsInChildren<Engine::IClickHandler>()) {
                    objects.push_back(&dynamic_cast<const Engine::Component&>(*handler).GetGameObject());
                }
            }
        }
        if (!objects.empty()) Engine::TestPointer::Click(*objects[Below(objects.size())]);
        Wait(0.3);
    }
    void DoAnything() {
        const auto chosen = Below(40);
        if (chosen == 0) {
            Launch();
            return Wait(3);
        }
        if (chosen == 1) return GetCups();
        if (chosen < 4) clock = clock.AddHours(chance.Range(-20, 60));
        if (chosen < 7) return PressEscape();
        PressAnything();
    }
    std::size_t Below(std::size_t count) { return static_cast<std::size_t>(chance.Range(0, static_cast<int>(count))); }

private:
    void GetCups() {
        const auto arenas = ::Controllers::Get<Contexts::Kernel::Controllers::ArenasController>();
        if (Context() != "Lobby") return;
        arenas->SetCups(arenas->GetCupsCount() + chance.Range(0, 300));
        arenas->CheckArenaChanged();
    }

    Engine::DateTime clock = Engine::DateTime(2026, 3, 20, 12, 0, 0);
    Engine::Random chance{7};
};

TEST_F(WildLobbyTest, NothingBreaks) {
    for (int i = 0; i < 500; ++i) DoAnything();
    EXPECT_THAT(LoggedProblems(), testing::Each(testing::AnyOf(HasSubstr("Not enough '"), HasSubstr("UserCancelled"))));
}

}  // namespace
}  // namespace UI
