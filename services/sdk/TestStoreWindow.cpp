/*
 * Asks the player whether to buy a product and returns the choice. AskAsync builds a canvas with
 * the window on it, fills in the labels and waits for the answer, which comes from either button
 * or the Escape key. It then removes the canvas along with the window.
 */
#include "services/sdk/TestStoreWindow.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"

namespace Sdk {

Engine::Task<bool> TestStoreWindow::AskAsync(std::string title, std::string price) {
    constexpr int AboveTheGame = 950;
    const auto canvas = Engine::Canvas::Create("store", AboveTheGame);
    // A change of scene mustn't take the window away, or the purchase would never get its answer.
    Engine::Scenes::KeepAfterUnload(&canvas->GetGameObject());
    const auto windowTemplate = Engine::Assets::Load<Engine::Template>("Desktop/TestStore");
    const auto window = windowTemplate->Instantiate(&canvas->GetGameObject())->GetComponent<TestStoreWindow>();
    window->titleLabel->SetText(std::move(title));
    window->priceLabel->SetText(std::move(price));
    // Kept in a local, because the window that holds the answer is destroyed next.
    const bool buys = co_await window->answer.GetTask();
    Engine::Destroy(Engine::Ref(&canvas->GetGameObject()));
    co_return buys;
}

void TestStoreWindow::OnCreated() {
    Engine::Input::AddLayer(Engine::Ref<Engine::IInputLayer>(this));
    buyButton->Clicked().Subscribe(this, [this] { answer.Set(true); });
    cancelButton->Clicked().Subscribe(this, [this] { answer.Set(false); });
    // Opens by growing from 80% to full size in a quarter of a second.
    window->GetTransform().SetLocalScale(0.8f);
    Engine::Tweens::Scale(window, 1, 0.25f).SetEase(Engine::Ease::OutBack);
}

// Escape counts as cancelling and is reported as handled; other events return false.
bool TestStoreWindow::HandleInput(const Engine::InputEvent& event) {
    const auto* key = std::get_if<Engine::KeyPressed>(&event);
    if (!key || key->key != Engine::KeyCode::Escape) return false;
    answer.Set(false);
    return true;
}

}  // namespace Sdk
