#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LinearLayout.h"
#include "engine/scene/Scene.h"
#include "game/shared/Layouts.h"

namespace {

using Engine::GameObject;
using Engine::Ref;

class Layouts : public testing::Test {
protected:
    ~Layouts() override { Engine::Scenes::UnloadAll(); }

    const Ref<GameObject> canvas = &Engine::Canvas::Create("canvas")->GetGameObject();
};

TEST_F(Layouts, GridsTakeTheSizeOfTheirCells) {
    const auto grid = GameObject::Create("grid", canvas)->AddComponent<Engine::GridLayout>();
    auto& object = grid->GetGameObject();
    for (int i = 0; i < 7; ++i) GameObject::Create("cell", &object);
    object.Children()[0]->SetActive(false);
    object.Children()[1]->AddComponent<Engine::LayoutElement>()->SetIgnoreLayout(true);
    EXPECT_EQ(GameUtils::GetChildLayoutIgnorersCount(object), 2);

    grid->SetCellSize({10, 20});
    grid->SetSpacing({1, 2});
    grid->SetPadding({.left = 3, .right = 4, .top = 5, .bottom = 6});
    const auto size = [&](Engine::GridConstraint constraint, int count) {
        grid->SetConstraint(constraint, count);
        GameUtils::SetSizeDeltaByInnerContent(*grid);
        return grid->GetRect().SizeDelta();
    };
    EXPECT_EQ(size(Engine::GridConstraint::Flexible, 0), glm::vec2(3 * 10 + 2 + 7, 2 * 20 + 2 + 11));
    EXPECT_EQ(size(Engine::GridConstraint::FixedColumnCount, 2), glm::vec2(2 * 10 + 1 + 7, 3 * 20 + 4 + 11));
    EXPECT_EQ(size(Engine::GridConstraint::FixedRowCount, 1), glm::vec2(5 * 10 + 4 + 7, 1 * 20 + 11));
}

TEST_F(Layouts, NestedOnesAreRebuiltFromTheInsideOut) {
    const auto column = [](Ref<GameObject> parent) {
        const auto made = GameObject::Create("column", parent);
        made->AddComponent<Engine::VerticalLayout>();
        made->AddComponent<Engine::SizeFitter>()->SetFits(Engine::Fit::None, Engine::Fit::Preferred);
        return made;
    };
    const auto outer = column(canvas);
    const auto inner = column(outer);
    GameObject::Create("item", inner)->GetRect()->SetSize({10, 70});
    GameObject::Create("item", outer)->GetRect()->SetSize({10, 30});
    GameUtils::ForceRebuildLayouts(*outer);
    EXPECT_EQ(inner->GetRect()->Size().y, 70);
    EXPECT_EQ(outer->GetRect()->Size().y, 100);
}

TEST_F(Layouts, ParentGroupsDecideWhatIsInteractable) {
    const auto panel = GameObject::Create("panel", canvas);
    const auto button = GameObject::Create("button", panel);
    EXPECT_TRUE(GameUtils::IsInteractableInHierarchy(*button));
    const auto group = panel->AddComponent<Engine::CanvasGroup>();
    group->SetAlpha(0);
    EXPECT_FALSE(GameUtils::IsInteractableInHierarchy(*button));
    const auto ownGroup = button->AddComponent<Engine::CanvasGroup>();
    ownGroup->SetIgnoresParentGroups(true);
    EXPECT_TRUE(GameUtils::IsInteractableInHierarchy(*button));
    ownGroup->SetInteractable(false);
    EXPECT_FALSE(GameUtils::IsInteractableInHierarchy(*button));
    ownGroup->SetEnabled(false);
    group->SetEnabled(false);
    EXPECT_TRUE(GameUtils::IsInteractableInHierarchy(*button));
}

}  // namespace
