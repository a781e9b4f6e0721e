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

    void ClickRandomObject() {
        std::vector<const Engine::GameObject*> objects;
        for (const auto& scene : Engine::Scenes::Loaded()) {
            for (const auto& root : scene->Roots()) {
                if (!root->IsActiveInHierarchy()) continue;
                for (const auto& handler : root->GetComponentsInChildren<Engine::IClickHandler>()) {
                    objects.push_back(&dynamic_cast<const Engine::Component&>(*handler).GetGameObject());
                }
            }
        }
        if (!objects.empty()) Engine::TestPointer::Click(*objects[RandomIndex(objects.size())]);
        Wait(0.3);
    }
    void DoRandomAction() {
        const auto action = RandomIndex(40);
        if (action == 0) {
            Launch();
            return Wait(3);
        }
        if (action == 1) return GetCups();
        if (action < 4) clock = clock.AddHours(random.Range(-20, 60));
        if (action < 7) return PressEscape();
        ClickRandomObject();
    }
    std::size_t RandomIndex(std::size_t count) {
        return static_cast<std::size_t>(random.Range(0, static_cast<int>(count)));
    }

private:
    void GetCups() {
        const auto arenas = ::Controllers::Get<Contexts::Kernel::Controllers::ArenasController>();
        if (Context() != "Lobby") return;
        arenas->SetCups(arenas->GetCupsCount() + random.Range(0, 300));
        arenas->CheckArenaChanged();
    }

    Engine::DateTime clock = Engine::DateTime(2026, 3, 20, 12, 0, 0);
    Engine::Random random{7};
};

TEST_F(WildLobbyTest, NothingBreaks) {
    for (int i = 0; i < 500; ++i) DoRandomAction();
    EXPECT_THAT(LoggedProblems(), testing::Each(testing::AnyOf(HasSubstr("Not enough '"), HasSubstr("UserCancelled"))));
}

}  // namespace
}  // namespace UI
