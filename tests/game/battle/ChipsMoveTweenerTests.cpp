#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "game/battle/look/ChipsMoveTweener.h"
#include "tests/engine/TestFrame.h"

#include <gtest/gtest.h>

TEST(ChipsMoveTweener, PoursAStackUpsideDown) {
    Engine::Scenes::Create("pour");
    ChipsMoveTweener::Chips chips;
    for (int i = 0; i < 3; ++i) {
        chips.push_back(Engine::GameObject::Create("chip"));
        chips.back()->GetTransform().SetPosition({0, 0.2f * static_cast<float>(i), 0});
    }
    const auto tweener = Engine::GameObject::Create("pourer")->AddComponent<ChipsMoveTweener>();
    tweener->MoveStack(chips, {3, 1, 2});
    for (int i = 0; i < 400; ++i) Engine::RunFrame(0.02);
    for (int i = 0; i < 3; ++i) {
        const auto position = chips[static_cast<std::size_t>(2 - i)]->GetTransform().Position();
        EXPECT_LT(glm::distance(position, glm::vec3(3, 1 + 0.2f * static_cast<float>(i), 2)), 1e-4f) << i;
    }
    Engine::Scenes::UnloadAll();
    Engine::RunFrame();
}
